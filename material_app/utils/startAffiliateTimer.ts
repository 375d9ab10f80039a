/** In milliseconds. */
const timeBeforeOffer = 10_000

let startedFor: string | undefined

/** Offers the affiliate programme a while after this home page was first opened. */
export function startAffiliateTimer(homePageId: string): void {
  if (startedFor === homePageId) return
  startedFor = homePageId
  setTimeout(async () => {
    const { offerAffiliate } = await import('../views/components/Affiliate/offerAffiliate.tsx')
    await offerAffiliate(homePageId)
  }, timeBeforeOffer)
}

import type { HomeBloc } from 'material_app/blocs/lists/HomeBloc.ts'
import { pageStack } from 'material_app/router/navigation.ts'

/** In milliseconds. */
const timeBeforeOffer = 10_000

let startedFor: string | undefined

/** Offers the affiliate programme a while after this home page was first opened. */
export function startAffiliateTimer(home: HomeBloc, homePageId: string): void {
  // One that a link has laid over other pages leaves with the story, and would take the offer along.
  if (startedFor === homePageId || pageStack().pageBelow(homePageId)) return
  startedFor = homePageId
  const timer = setTimeout(async () => {
    const { offerAffiliate } = await import('../../components/Affiliate/offerAffiliate.tsx')
    await offerAffiliate(home, homePageId)
  }, timeBeforeOffer)
  // Whoever signs in next gets an offer of their own.
  pageStack().onLeave(homePageId, () => clearTimeout(timer))
}

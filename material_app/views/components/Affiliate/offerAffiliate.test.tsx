/*
 * Runs `offerAffiliate` in a real browser page against a faked data manager and a home list that
 * is filled by hand. It follows one offer from the first, fruitless look for the film to the
 * player page, and checks on the way when the offer begins to count as made.
 */
import { wasAffiliateOffered } from 'material_app/blocs/affiliate/affiliateOffer.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import type { Section } from 'shared/models/Section.ts'
import { clearStore } from 'shared/platform/deviceStores.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { offerAffiliate } from './offerAffiliate.tsx'

it('waits for home and for its film, and counts as made once it is seen', async () => {
  // An offer remembered from before would end `offerAffiliate` at its first check.
  await clearStore('AppSettingBox')
  await loadTexts('en')
  const answer = (data?: AffiliateStageTracker) => asCall(Promise.resolve({ status: data !== undefined, data }))
  const tracker = AffiliateStageTracker.fromJson({ affiliate_marketing_guide_video_url: 'https://films.test/1.mp4' })
  // The first answer has no data and the later ones carry the film, which forces a second round of
  // the loop.
  const getStageTracker = vi.fn(() => answer(tracker)).mockReturnValueOnce(answer())
  Bloc.mainDataManager = { getStageTracker } as never
  // Its own fetch never settles, so the items change only through `replace`.
  const home = new PagedList<Section>(() => new Promise(() => undefined) as never, { keyOf: ({ type }) => type ?? '' })
  const { stack } = await renderPages({ '/home': () => 'Home' })
  const sections = [{ type: 'moods', data: [] }] as unknown as readonly Section[]

  // Not awaited: it ends only after the dialog has been answered, which happens further down.
  void offerAffiliate(home, stack.top.id)
  home.replace(sections)
  await vi.waitFor(() => expect(getStageTracker).toHaveBeenCalledOnce())
  expect(await wasAffiliateOffered()).toBe(false)
  // A fresh array with the same content, because `offerAffiliate` tells new sections from old ones
  // by identity.
  home.replace([...sections])
  await expect.element(page.getByRole('dialog')).toBeVisible()
  expect(await wasAffiliateOffered()).toBe(true)

  await page.getByRole('button', { name: 'Play' }).click()
  await expect.poll(() => stack.top.address).toBe('/affiliatePlayer')
})

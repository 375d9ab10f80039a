/*
 * Reads the home page as numbered pages of sections, the longer media lists behind them, and two
 * help lists. Both media lists share the address `v3/more` and differ only in their query.
 */
import { Media } from '../../models/Media.ts'
import { NeedAHand } from '../../models/NeedAHand.ts'
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { listOf } from '../../models/ResponseEntity.ts'
import { sectionsPage } from '../../models/sectionsPage.ts'
import { area } from '../area.ts'

interface MoreMediaFilter {
  readonly section?: string
  readonly sub_section?: string
  readonly search?: string
  readonly categories?: readonly string[]
}

export const HomeClient = area('v1/home/', ({ get }) => ({
  /** All sections of the page, or only those of the given types. */
  getHomeSections: (page: number, sections?: readonly string[]) =>
    get('v3', sectionsPage, { query: { page, 'sections[]': sections }, endsSession: false }),
  // `categories` is taken out of the filter because it goes under a key of its own. `page` is
  // spread last, so its keys win over equal ones in the filter.
  getMoreMedia: (page: PageQuery, { categories, ...filter }: MoreMediaFilter) =>
    get('v3/more', pageOf(Media), { query: { ...filter, ...page, 'filters[categories][]': categories } }),
  getOnlyInTavikMore: (playlistId: number, page: PageQuery, search?: string) =>
    get('v3/more', pageOf(Media), {
      query: { section: 'only_in_tavik', 'filters[playlist_id]': playlistId, search, ...page },
    }),
  getNeedAHand: () => get('need-a-hand', listOf(NeedAHand, 'items')),
  getHowLeitnerWorks: () => get('how-leitner-works', listOf(NeedAHand, 'items')),
}))

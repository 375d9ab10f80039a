import { Media } from '../../models/Media.ts'
import { NeedAHand } from '../../models/NeedAHand.ts'
import { pageOf } from '../../models/PageAbleContent.ts'
import { listOf } from '../../models/ResponseEntity.ts'
import { sectionsPage } from '../../models/sectionsPage.ts'
import { area } from '../area.ts'

export const HomeClient = area('v1/home/', ({ get }) => ({
  /** All sections of the page, or only those of the given types. */
  getHomeSections: (page: number, sections?: readonly string[]) =>
    get('v3', sectionsPage, { query: { page, 'sections[]': sections } }),
  getMoreMedia: (
    section: string | undefined,
    sub_section: string | undefined,
    search: string | undefined,
    page: number,
    per_page: number,
    categories?: readonly string[],
  ) =>
    get('v3/more', pageOf(Media), {
      query: { section, sub_section, search, page, per_page, 'filters[categories][]': categories },
    }),
  getOnlyInTavikMore: (playlistId: number, search: string | undefined, page: number, per_page: number) =>
    get('v3/more', pageOf(Media), {
      query: { section: 'only_in_tavik', 'filters[playlist_id]': playlistId, search, page, per_page },
    }),
  getNeedAHand: () => get('need-a-hand', listOf(NeedAHand, 'items')),
  getHowLeitnerWorks: () => get('how-leitner-works', listOf(NeedAHand, 'items')),
}))

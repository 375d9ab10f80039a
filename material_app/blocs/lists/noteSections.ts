/*
 * Passes what section answers say about media and boxes on to the shared records, so that other
 * pages agree with them. A table keyed by section type reduces differently shaped data to media or
 * boxes, and `noteSections` hands these over with the time of asking.
 */
import type { Leitner } from 'shared/models/Leitner.ts'
import type { Media } from 'shared/models/Media.ts'
import type { Section, SectionData, SectionType } from 'shared/models/Section.ts'
import type { ShownMedia } from '../../models/ShownMedia.ts'
import { locator } from '../../start/locator.ts'

/** Media that carry marks of the user, or boxes. */
interface Shared {
  readonly media?: readonly ShownMedia[]
  readonly boxes?: readonly Leitner[]
}

interface Row {
  readonly items: readonly (Media | ShownMedia)[] | undefined
}

const asMedia = (media: readonly ShownMedia[]): Shared => ({ media })
/**
 * Rows are joined into one list: rows of 3 items, none and 2 give 5 media.
 */
const asRows = (rows: readonly Row[]): Shared => ({ media: rows.flatMap(({ items = [] }) => items) })
const asBoxes = (boxes: readonly Leitner[]): Shared => ({ boxes })

/** What other pages show too of each type of section. */
const sharedIn: { readonly [Type in SectionType]: ((data: SectionData<Type>) => Shared) | undefined } = {
  last_activity: asMedia,
  simple_slider: asMedia,
  watched_is_yet: asMedia,
  moods: moods => ({ media: moods.map(({ movie }) => movie) }),
  top_rated: asRows,
  watch_at_your_level: asRows,
  whats_new: asRows,
  trending_now: asRows,
  only_in_tavik: asRows,
  subscribed_content: asRows,
  leitner_last_activity: asBoxes,
  suggested_leitners: asBoxes,
  stories: undefined,
  social_media_v2: undefined,
  media_box: undefined,
  affiliate_marketing: undefined,
  top_new_arrivals: undefined,
  genres: undefined,
  watch_today: undefined,
  chat_tutorial: undefined,
  learn_by_youtube: undefined,
  none: undefined,
}

/** For each answer that brings sections of the home page, the search or the video tab. */
export function noteSections(sections: readonly Section[], askedAt: number): void {
  const { marks, boxes } = locator()
  for (const { type = 'none', data } of sections) {
    // A section without data, or whose type has no reader in the table, is skipped. The cast is
    // needed because TypeScript can't tell that `data` belongs to this very `type`.
    const shared = data && (sharedIn[type] as ((data: unknown) => Shared) | undefined)?.(data)
    if (shared?.media) marks.noteAnswer(shared.media, askedAt)
    if (shared?.boxes) boxes.noteAnswer(shared.boxes, askedAt)
  }
}

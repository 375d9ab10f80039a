import { type Answer, answerTo } from 'shared/blocs/bloc/Answer.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import type { Section, SlidersResponse } from 'shared/models/Section.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import type { ShownMedia } from '../../models/ShownMedia.ts'
import { locator } from '../../start/locator.ts'

function mediaIn({ type, data }: Section): readonly ShownMedia[] {
  if (!data) return []
  if (type === 'moods') return data.map(({ movie }) => movie)
  return type === 'simple_slider' || type === 'watched_is_yet' ? data : []
}

/** The sections of the search, of the video tab or of one of its lists. `keep` gives what is to be held of an answer. */
export const sectionsAnswer = (
  ask: () => Operation<ResponseEntity<SlidersResponse>>,
  keep = (box: SlidersResponse) => box,
): Answer<SlidersResponse> =>
  answerTo(ask, (box, askedAt) => {
    locator().marks.noteAnswer(box.sections.flatMap(mediaIn), askedAt)
    return keep(box)
  })

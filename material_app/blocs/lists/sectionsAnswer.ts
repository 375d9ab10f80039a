import { type Answer, answerTo } from 'shared/blocs/bloc/Answer.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import type { SlidersResponse } from 'shared/models/Section.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { noteSections } from './noteSections.ts'

/** The sections of the search, of the video tab or of one of its lists. `keep` gives what is to be held of an answer. */
export const sectionsAnswer = (
  ask: () => Operation<ResponseEntity<SlidersResponse>>,
  keep = (box: SlidersResponse) => box,
): Answer<SlidersResponse> =>
  answerTo(ask, (box, askedAt) => {
    noteSections(box.sections, askedAt)
    return keep(box)
  })

import { KnowledgeStatus } from 'shared/models/Word.ts'
import type { Input } from '../requests.ts'
import { recordingsOf } from '../world/boxTitles.ts'
import { headwordOf } from '../world/dictionary.ts'
import type { Box, BoxWord } from './Box.ts'
import type { Learning } from './Learning.ts'

/** A word and the box where it lies. */
export type Placed = readonly [box: Box, word: BoxWord]

const allOf = (boxes: readonly Box[]): readonly Placed[] =>
  boxes.flatMap(box => box.words.map(word => [box, word] as const))

/** The words of one box, or without a box of all that the user learns with. Id 0 is none. */
export const wordsOfBoxes = (learning: Learning, boxId: number | undefined): readonly Placed[] =>
  allOf(boxId ? [learning.box(boxId)] : learning.active)

/** What is heard in a film, an episode, a video, or anywhere in a series or channel. */
export const headwordsOf = (kind: string, id: number): ReadonlySet<string> =>
  new Set(recordingsOf(kind, id).flatMap(({ vocabulary }) => [...vocabulary]))

/** The user's words that are heard there. */
export function wordsOfTitle(learning: Learning, kind: string, id: number, boxId?: number): readonly Placed[] {
  const heard = headwordsOf(kind, id)
  return wordsOfBoxes(learning, boxId).filter(([, { word }]) => heard.has(headwordOf(word)))
}

/** What the filters of a word list leave. The name of the box only titles the list. */
export function wordsOfQuery(
  learning: Learning,
  query: Input,
  boxId = query.maybeInt('leitner_id'),
): readonly Placed[] {
  const { knowledge } = learning
  const categoryId = query.maybeInt('category_id')
  const level = query.maybeInt('learning_level') ?? query.maybeInt('level')
  const isDifficult = query.maybeFlag('is_difficult')
  const status = query.maybeOneOf('status', KnowledgeStatus.members)
  const type = query.maybeText('type')
  return wordsOfBoxes(learning, boxId).filter(
    ([, word]) =>
      (!categoryId || word.categoryIds.includes(categoryId)) &&
      (level === undefined || knowledge.isAtLevel(word, level)) &&
      (isDifficult === undefined || knowledge.isDifficult(word) === isDifficult) &&
      (!status || (status === 'difficult' ? knowledge.isDifficult(word) : knowledge.of(word).status === status)) &&
      (!type || word.type === type),
  )
}

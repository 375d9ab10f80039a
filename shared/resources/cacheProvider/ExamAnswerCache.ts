import { int, list, text } from '../../models/fields.ts'
import { type RecordOf, record } from '../../models/record.ts'
import { KnowledgeStatus } from '../../models/Word.ts'
import { recordStore, withSafeBox } from '../../platform/deviceStores.ts'

const KeptAnswer = record('KeptAnswer', { question_id: int.or(0), answer: text.or('') })

/** The right answers about one word, with what was known of the word when it was asked. */
export const WordAnswers = record('WordAnswers', {
  word_id: int.or(0),
  leitner_id: int.or(0),
  learning_level: int,
  knowledge_status: KnowledgeStatus,
  answers: list(KeptAnswer).or([]),
  /** When the backend broke on them for the first time, in milliseconds. */
  failed_at: int,
})
export type WordAnswers = RecordOf<typeof WordAnswers>

const store = recordStore('examAnswers', WordAnswers)
const ofUser = (userId: string | undefined) => `${userId ?? 0}/`

/** Answers that the backend may not have yet, under their user and their word. */
export const ExamAnswerCache = {
  keyOf: (userId: string | undefined, word: number) => `${ofUser(userId)}${word}`,
  isOf: (userId: string | undefined, key: string) => key.startsWith(ofUser(userId)),

  readAll: async (userId: string | undefined) =>
    [...(await withSafeBox(store, words => words.entries()))].filter(([key]) => ExamAnswerCache.isOf(userId, key)),

  has: async (key: string) => (await withSafeBox(store, words => words.get(key))) !== undefined,
  write: (key: string, answers: WordAnswers) => withSafeBox(store, words => words.put(key, answers)),
  delete: (key: string) => withSafeBox(store, words => words.delete(key)),

  async clear(userId: string | undefined): Promise<void> {
    for (const [key] of await ExamAnswerCache.readAll(userId)) await ExamAnswerCache.delete(key)
  },
}

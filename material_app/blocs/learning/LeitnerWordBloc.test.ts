/*
 * Runs `LeitnerWordBloc` together with the shared `words` and `categories` of the locator against
 * a small backend kept in `stored`. Changes are made through the locator, not through the list, so
 * the tests show that a list follows what happens elsewhere. Deleting or judging a word also
 * shrinks `stored`, which shifts the pages still to be read. Each test starts with fresh blocs and
 * 45 fresh words.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { Word } from 'shared/models/Word.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { LeitnerWordBloc } from './LeitnerWordBloc.ts'

/**
 * A timer fires after the promise callbacks that are already queued and those they queue in turn,
 * so answers from resolved promises have been dealt with by then.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))
const operation = <T>(answer: T) => asCall(Promise.resolve(answer))

/** The words of the backend's box, all of them in category 7. */
let stored: readonly Word[]
/**
 * `last_page` is worked out from `stored` at the time of the call: 45 words at 20 a page give 3
 * pages, and so do 44.
 */
const pageOf = vi.fn((page: number, per_page: number) => {
  const result = stored.slice((page - 1) * per_page, page * per_page)
  return { result, meta: { current_page: page, last_page: Math.ceil(stored.length / per_page), per_page } }
})
const asked = vi.fn()
/**
 * Notes the name and the filter of each question, but doesn't apply the filter: the answer is cut
 * from all of `stored`.
 */
const ask = (name: string) => (page: { page: number; per_page: number }, filter: object) => {
  asked(name, filter)
  return operation({ status: true, data: pageOf(page.page, page.per_page) })
}

beforeEach(() => {
  installTestBlocs()
  asked.mockClear()
  const categories = [LeitnerCategory.create({ id: 7 })]
  // The index starts at 0 and the ids at 1, so `stored[0]` is word 1.
  stored = Array.from({ length: 45 }, (_, id) => Word.create({ id: id + 1, leitner_id: 4, categories }))
  Bloc.mainDataManager = {
    // The category that `LeitnerWordBloc` passes as a third argument can be ignored, since each
    // stored word is in category 7.
    getLeitnerWords: (_: number, page: { page: number; per_page: number }) =>
      operation({ status: true, data: pageOf(page.page, page.per_page) }),
    deleteLeitnerWord: (_: number, id: number) => {
      stored = stored.filter(word => word.id !== id)
      return operation({ status: true })
    },
    // A judged word leaves `stored`, as a backend that filters by difficulty would no longer list
    // it.
    addKnowledgeBox: ({ word_id }: { word_id: number }) => {
      stored = stored.filter(word => word.id !== word_id)
      return operation({ status: true })
    },
    getWords: ask('words'),
    getReviewStatsWords: ask('review-stats/words'),
  } as never
})

const idsIn = ({ words }: LeitnerWordBloc) => words.items.map(({ id }) => id)

// After the deletion the backend's first 20 words end with 21, while the list holds 1 to 20
// without 3. Going straight on to page 2 would begin at 22 and lose 21.
it('loses a deleted word, and no other one on the way to the end', async () => {
  const bloc = new LeitnerWordBloc({ leitnerId: 4 })
  await settled()
  await locator().words.remove(Word.create({ id: 3, leitner_id: 4 }))
  await settled()
  expect(idsIn(bloc)).toHaveLength(19)
  while (!bloc.words.isComplete) await bloc.words.loadNext()
  expect(idsIn(bloc)).toEqual(stored.map(({ id }) => id))
})

// The list of the category has to drop the word in both cases, so without a record in the answer
// the new categories must come from the change itself.
it.each([
  ['names the word', Word.create({ id: 3, leitner_id: 4, categories: [] })],
  ['only says yes', undefined],
])('keeps a word that leaves a category in its box, but not in the category: the answer %s', async (_, data) => {
  Object.assign(Bloc.mainDataManager, { syncWordCategories: () => operation({ status: true, data }) })
  const box = new LeitnerWordBloc({ leitnerId: 4 })
  const category = new LeitnerWordBloc({ leitnerId: 4, categoryId: 7 })
  await settled()
  // The word handed over here names no categories. The list compares the word it holds itself,
  // which is in 7, with the latest state.
  await locator().words.move(Word.create({ id: 3, leitner_id: 4 }), [])
  await settled()
  expect([idsIn(box).includes(3), idsIn(category).includes(3)]).toEqual([true, false])
})

it('outdates nothing but categories when a word is sorted into others', async () => {
  Object.assign(Bloc.mainDataManager, { syncWordCategories: () => operation({ status: true }) })
  const { learningChanges, words } = locator()
  const { taken, takenOfMany } = learningChanges
  await words.move(stored[0] as Word, [7, 8])
  expect(learningChanges).toMatchObject({ taken, takenOfMany, moved: 1 })
  // Word 1 was in category 7 before, so it arrives in 8 alone.
  expect([7, 8].map(id => learningChanges.arrivedIn(id))).toEqual([0, 1])
})

it('finds out which of the categories is gone when a word can’t be sorted into them', async () => {
  const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  const { categories, words } = locator()
  // Both categories must be known first, so that the later answer, which lists 8 alone, can show
  // that 7 is gone.
  categories.noteAnswer([LeitnerCategory.create({ id: 7, name: 'Food' }), LeitnerCategory.create({ id: 8 })], moment())
  const gone = new CallFailure('status', 'not found', { status: 404, text: '' })
  const left = { result: [LeitnerCategory.create({ id: 8 })], meta: {} }
  Object.assign(Bloc.mainDataManager, {
    syncWordCategories: () => Promise.reject(gone),
    getLeitnerCategories: () => operation({ status: true, data: left }),
  })
  // The 404 doesn't say what is missing. Reading the categories again settles it, and the user
  // hears of it once.
  await words.move(stored[0] as Word, [7, 8])
  expect([7, 8].map(id => categories.has(id))).toEqual([false, true])
  expect(tellUser).toHaveBeenCalledExactlyOnceWith({ kind: 'refused', message: 'category_deleted', data: undefined })
})

it('misses none of the difficult words while some are marked as easy on the way', async () => {
  stored = stored.map(word => ({ ...word, is_difficult: true }))
  // Taken before the loop, because each judged word is removed from `stored`.
  const all = stored.map(({ id }) => id)
  const bloc = new LeitnerWordBloc({ filter: { is_difficult: true } })
  await settled()
  while (!bloc.words.isComplete) {
    // Marking 18, 19 and 20 as easy moves word 24 to the start of the backend's page 2, so 21 to
    // 23 would be skipped if the list counted these three as before. They stay in the list all the
    // same.
    for (const word of bloc.words.items.slice(-3)) await locator().words.judge(word, { is_difficult: false })
    await bloc.words.loadNext()
  }
  expect(idsIn(bloc)).toEqual(all)
})

it('asks for further pages as for the first one', async () => {
  const bloc = new LeitnerWordBloc({ filter: { is_difficult: true } })
  await settled()
  bloc.choose({ filter: { learning_level: 3, level: 3, is_review_state: true, show_word_type_filter: true } })
  await settled()
  await bloc.words.loadNext()
  // `show_word_type_filter` is not sent, and flags go out as numbers. The query also holds
  // `is_difficult: undefined`, which `toEqual` overlooks.
  const review = { learning_level: 3, level: 3, is_review_state: 1 }
  expect(asked.mock.calls).toEqual([
    ['words', { is_difficult: 1 }],
    ['review-stats/words', review],
    ['review-stats/words', review],
  ])
})

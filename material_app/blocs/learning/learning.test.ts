/*
 * Checks how boxes, words and categories look to the user before, during and after the backend's
 * answer, including refusals, lost answers and records that are gone. The backend is a proxy that
 * queues a call for whatever method is asked of it. A test starts a change, looks at the record at
 * once, then lets reply answer the oldest call of a name and looks again. Since reply also waits
 * until the answer has been digested, the expectations after it need no waiting of their own.
 * Queue, blocs and the Boxes under test are made anew for each test.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { Vocab } from 'shared/models/Vocab.ts'
import { Word } from 'shared/models/Word.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { UserRecordList } from '../lists/UserRecordList.ts'
import { Boxes } from './Boxes.ts'
import { Categories } from './Categories.ts'
import { Words } from './Words.ts'

const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)

/** The calls that wait for an answer, oldest first. */
let calls: { name: string; given: readonly unknown[]; answer(answer: object | Error): Promise<void> }[]
/**
 * A timer fires after the promise steps that are already queued, so code that goes from await to
 * await has come to rest by then.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

/** Answers the next call of this name, and tells what it was given. */
async function reply(name: string, answer: object | Error): Promise<readonly unknown[]> {
  // The code under test may need a few promise steps before it makes the call.
  await settled()
  const call = calls.find(call => call.name === name)
  if (!call) return expect.fail(`nobody calls ${name}, but ${calls.map(({ name }) => name)}`)
  // Taken out of the queue, so that the next reply of the same name finds a later call.
  calls.splice(calls.indexOf(call), 1)
  await call.answer(answer)
  return call.given
}

let boxes: Boxes

beforeEach(() => {
  vi.clearAllMocks()
  calls = []
  installTestBlocs()
  boxes = new Boxes()
  // Keeps the first two arguments of a call. A page number in the second becomes part of the name,
  // so "getLeitnerCategories 2" can be answered apart from page 1.
  const call = (name: string) => (id: unknown, about?: { page?: number }) => {
    const answer = new Promise((resolve, reject) => {
      calls.push({
        name: about?.page ? `${name} ${about.page}` : name,
        given: [id, about],
        // An Error rejects the call, and anything else resolves it, also a refusal with status
        // false.
        answer: async answer => {
          if (answer instanceof Error) reject(answer)
          else resolve(answer)
          // Lets the code under test work through the answer before reply returns.
          await settled()
        },
      })
    })
    return asCall(answer)
  }
  // Any property read yields a function that queues its call, so no list of backend methods has to
  // be kept. The functions don't depend on this, so they can also be destructured, as addTo does.
  Bloc.mainDataManager = new Proxy({}, { get: (_, name: string) => call(name) }) as DataManager
})

const box = Leitner.create({
  id: 5,
  type: 'user',
  name: 'Sea words',
  knowledge_box: Vocab.create({ vocab_count: 9, vocab_knew: 4, in_review_count: 2 }),
})
/**
 * A timeout leaves open whether the backend carried out the call, while the 404 below says that
 * there is no such record.
 */
const lost = new CallFailure('timeout', 'no answer')
const gone = new CallFailure('status', 'not found', { status: 404, text: '' })

it('knows a new name on every page, also from an answer that was asked for before the change', async () => {
  // Taken before the renaming, to stand for a list that was asked for earlier and arrives later.
  const askedAt = moment()
  const renamed = boxes.update(box, 'Ocean words')
  await reply('updateLeitner', { status: true, data: { ...box, name: 'Ocean words' } })
  expect((await renamed).kind).toBe('done')
  // This answer still has the old name. Being asked for before the change, it must not bring that
  // name back.
  boxes.noteAnswer([box], askedAt)
  // A copy of the box, as another page might hold one: the record isn't found by object identity.
  expect(boxes.of({ ...box })?.name).toBe('Ocean words')
})

// The list has three boxes of the same name, with the ids 5, 9 and 6. Expected is 9, the one above
// the id 7 that was known before.
it.each([
  ['is found', { status: true, data: { result: [box, { ...box, id: 9 }, { ...box, id: 6 }] } }, 9],
  ['counts as made, also where it can’t be looked for', lost, undefined],
])('a new box that the answer does not name %s', async (_, answer, id) => {
  boxes.noteAnswer([{ ...box, id: 7 }], moment())
  const made = boxes.create('Sea words')
  // The answer to the creation has a name but no id, so the box has to be looked for in the list.
  await reply('createLeitner', { status: true, data: { name: 'Sea words' } })
  await reply('getLeitners', answer)
  // Without an id the expected data is undefined: the box counts as made, though nobody can say
  // which one it is.
  expect(await made).toMatchObject({ kind: 'done', data: id && { id } })
  expect(tellUser).not.toHaveBeenCalled()
})

// Both cases undo the verdict, but a plain refusal is passed over in silence, while the failed
// call is told once.
it.each([
  ['the backend refuses', { status: false }, 0],
  ['a filter forbids', new CallFailure('status', '', { status: 403, text: '<h1>Forbidden</h1>' }), 1],
])('a verdict on a word that %s is taken back', async (_, answer, told) => {
  const words = new Words()
  const word = Word.create({ id: 3, leitner_id: 5 })
  const judged = words.judge(word, { is_difficult: true })
  // Shows before the backend has answered, because a verdict doesn't wait for confirmation.
  expect(words.of(word)?.is_difficult).toBe(true)
  await reply('addKnowledgeBox', answer)
  expect(await judged).toBe(false)
  // Back to undefined, as the word was before, and not to false.
  expect(words.of(word)?.is_difficult).toBeUndefined()
  expect(tellUser).toHaveBeenCalledTimes(told)
})

it('shows a new name and cover that the backend has taken without sending them back', async () => {
  const renamed = boxes.update(box, 'Ocean words', 'sea.webp')
  // There is no data in this answer, so the name and image shown afterwards come from what update
  // was given, and the type from the box as it was.
  await reply('updateLeitner', { status: true })
  await renamed
  expect(boxes.of(box)).toMatchObject({ name: 'Ocean words', image: [{ url: 'sea.webp' }], type: 'user' })
})

it.each([
  ['taken', { status: true }, 0, 0],
  ['refused', { status: false, message: 'No' }, 4, 1],
])('resets a box at once, which is then %s', async (_, answer, known, complaints) => {
  const reset = boxes.reset(box)
  // Only the known words drop, from 4 to 0. The other two counts stay as they are.
  expect(boxes.of(box)?.knowledge_box).toMatchObject({ vocab_count: 9, vocab_knew: 0, in_review_count: 2 })
  await reply('resetLeitner', answer)
  expect(await reset).toBe(answer.status)
  expect(boxes.of(box)?.knowledge_box).toMatchObject({ vocab_knew: known })
  expect(tellUser).toHaveBeenCalledTimes(complaints)
  // Taken gives 1 - 0 = 1 change, refused gives 1 - 1 = 0: a reset that was undone doesn't count.
  expect(locator().learningChanges.taken).toBe(1 - complaints)
})

it.each([
  ['the answer to its deletion was lost', lost],
  ['another device has deleted it', gone],
])('asks whether a box is gone when %s', async (_, answer) => {
  const deleted = boxes.remove(box)
  await reply('deleteLeitner', answer)
  // Neither answer settles by itself that the box is gone, so it is asked for, and this 404 makes
  // the deletion a success.
  await reply('getLeitner', gone)
  expect(await deleted).toBe(true)
  expect(boxes.of(box)).toBeUndefined()
  expect(tellUser).not.toHaveBeenCalled()
  expect(locator().learningChanges.taken).toBe(1)
})

it('shows a box no longer that turns out to be gone when it is reset', async () => {
  const reset = boxes.reset(box)
  await reply('resetLeitner', gone)
  await reply('getLeitner', gone)
  // The reset has failed even though the box disappears, so the user is told once, and the
  // disappearance counts as one change.
  expect(await reset).toBe(false)
  expect(boxes.of(box)).toBeUndefined()
  expect([tellUser.mock.calls.length, locator().learningChanges.taken]).toEqual([1, 1])
})

// In the second case the copy is made but can't be read afterwards. It is then shown as the
// copying call described it, without a trouble.
it.each([
  ['holds', { status: true, data: box }, box],
  ['could not be asked for', lost, { id: 5, name: 'Sea words' }],
])('shows a copied box with the words that it %s', async (_, answer, shown) => {
  // Box 90 is the shared original. The copy gets the id 5, and that is the one asked for next.
  const copied = boxes.copy(Leitner.create({ id: 90 }), 'Sea words')
  await reply('cloneSharedLeitner', { status: true, data: Leitner.create({ id: 5, name: 'Sea words' }) })
  await reply('getLeitner', answer)
  expect(await copied).toMatchObject({ kind: 'done', data: shown })
})

it('shows a box in the player once that is confirmed, and tells its sheet why not', async () => {
  const tell = vi.fn()
  const refused = boxes.addToPlayer(box, 0xff41d0b6, tell)
  // While the call is open, the box is marked as waiting and otherwise looks unchanged.
  expect([boxes.isWaiting(5), boxes.of(box)]).toEqual([true, box])
  await reply('addLeitnerToPlayer', new CallFailure('status', 'full', { status: 400, text: '' }))
  expect(await refused).toBe(false)
  // The reason goes to the function that was handed in, and not to the general message as well.
  expect([tell.mock.calls.length, tellUser.mock.calls.length]).toEqual([1, 0])

  // After a refusal the same box can be sent again.
  const added = boxes.addToPlayer(box, 0xff41d0b6, tell)
  await reply('addLeitnerToPlayer', { status: true })
  expect(await added).toBe(true)
  expect(boxes.of(box)).toMatchObject({ color: 0xff41d0b6, added_to_player: true })
})

it('deletes a word again that has come back under its old number', async () => {
  const words = new Words()
  const word = Word.create({ id: 7, leitner_id: 5, word: 'tide', translation: 'جزر و مد' })
  // The second round is the one that matters: the word returns under the id 7 that was deleted in
  // the first.
  for (const count of [1, 2]) {
    const added = words.addTo(box, word)
    await reply('addLeitnerWord', { status: true, data: word })
    expect(await added).toEqual({ added: word })
    // Holds in round two because addBy notes the answer with a fresh moment. Otherwise the word
    // would still count as deleted.
    expect(words.of(word)).toEqual(word)
    // Goes up by one with each adding. The removal in between leaves it alone.
    expect(locator().learningChanges.takenOfMany).toBe(count)
    const removed = words.remove(word)
    await reply('deleteLeitnerWord', { status: true })
    expect(await removed).toBe(true)
  }
})

/** Answers the question for a page of three. */
const replyPage = (current_page: number, ids: readonly number[]) =>
  reply(`getLeitnerCategories ${current_page}`, {
    status: true,
    data: {
      result: ids.map(id => LeitnerCategory.create({ id, leitner_id: 5 })),
      meta: { current_page, last_page: 3, per_page: 3 },
    },
  })

async function openList() {
  const categories = new Categories()
  const list = new UserRecordList(categories, page => Bloc.mainDataManager.getLeitnerCategories(5, page))
  void list.begin()
  // Begin is not awaited above, since it needs this answer to get anywhere.
  await replyPage(1, [1, 2, 3])
  const ids = () => list.items.map(({ id }) => id)
  const remove = (id: number) => categories.remove(LeitnerCategory.create({ id, leitner_id: 5 }))
  return { list, ids, remove }
}

it('puts a category back into its place when its deletion is refused while the next page loads', async () => {
  const { list, ids, remove } = await openList()
  // Page 2 is asked for before the deletion, so its answer isn't shifted by it.
  void list.loadNext()
  void remove(2)
  expect(ids()).toEqual([1, 3])
  await replyPage(2, [4, 5, 6])
  expect(ids()).toEqual([1, 3, 4, 5, 6])
  // The call gets the id of the box first, then that of the category.
  expect(await reply('deleteLeitnerCategory', { status: false })).toEqual([5, 2])
  // The refused category returns between 1 and 3, not to the end, even though the list has grown
  // since.
  expect(ids()).toEqual([1, 2, 3, 4, 5, 6])
})

it('skips nothing when those behind a deleted category have moved up', async () => {
  const { list, ids, remove } = await openList()
  void remove(2)
  await reply('deleteLeitnerCategory', { status: true })
  void list.loadNext()
  // With 2 gone, 4 has moved up to the first page. Going straight to page 2 would bring 5, 6 and 7
  // and skip it, so page 1 is asked for again.
  await replyPage(1, [1, 3, 4])
  void list.loadNext()
  await replyPage(2, [5, 6, 7])
  // 1 and 3 came twice but are listed once.
  expect(ids()).toEqual([1, 3, 4, 5, 6, 7])
})

it('shows what the user has just made first, also when the list is read anew', async () => {
  const { list, ids } = await openList()
  list.putFirst(LeitnerCategory.create({ id: 9 }))
  void list.refresh()
  // The backend puts 9 last, yet it keeps the first place and isn't repeated. 3 is no longer in
  // the answer and goes.
  await replyPage(1, [1, 2, 9])
  expect(ids()).toEqual([9, 1, 2])
})

it('suggests what a refused word could be', async () => {
  const check = new Words().check('recieve')
  const data = { word: 'recieve', status: 'invalid_spell', data: [{ word: 'receive', type: 'verb', translation: '' }] }
  // The status says refused, but WordCheck takes the data of a refusal too, so the suggestion
  // arrives and no trouble is left.
  await reply('checkWord', { status: false, data })
  expect(check).toMatchObject({ data, trouble: undefined })
})

it('keeps what a later answer leaves out, while null and an empty text are answers', () => {
  const words = new Words()
  // Notes one partial answer for a box and one for a word, and returns what is known of both
  // afterwards.
  const hear = (box: object, word: object) => {
    boxes.noteAnswer([Leitner.fromJson({ id: 5, ...box })], moment())
    words.noteAnswer([Word.fromJson({ id: 7, ...word })], moment())
    return { box: boxes.of(Leitner.create({ id: 5 })), word: words.of(Word.create({ id: 7 })) }
  }
  const image = [{ url: 'sea.webp' }]
  const known = { knowledge_status: 'knew', is_difficult: true, categories: [{ id: 3 }] }
  hear({ type: 'user', image, knowledge_box: { total_words: 9, total_known_words: 4 } }, known)
  // Only the total is told anew, so it goes from 9 to 10 while the 4 known words stay. The empty
  // answer changes nothing about the word.
  expect(hear({ knowledge_box: { total_words: 10 } }, {})).toMatchObject({
    box: { type: 'user', image, knowledge_box: { vocab_count: 10, vocab_knew: 4 } },
    word: known,
  })
  // A field that is present overrides what was known, even when it is null or empty: it is then
  // read as an empty list, "none" or false.
  expect(hear({ image: null }, { knowledge_status: '', is_difficult: null, categories: null })).toMatchObject({
    box: { image: [] },
    word: { knowledge_status: 'none', is_difficult: false, categories: [] },
  })
})

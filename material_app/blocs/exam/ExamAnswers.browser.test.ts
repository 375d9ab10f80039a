/*
 * Checks that exam answers lift a word by exactly one level, whatever happens to the calls on
 * their way. The backend is a map of levels that `submitExam` raises, and `troubles` says how each
 * coming call goes wrong. Answers really go through the device store and the tab lock, so a second
 * `ExamAnswers` stands for a reopened app or another tab. A test usually finishes words, sends
 * again, and then compares the levels with the number of calls.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Question } from 'shared/models/ExamItem.ts'
import { User } from 'shared/models/User.ts'
import { Word } from 'shared/models/Word.ts'
import { clearStore } from 'shared/platform/deviceStores.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { ExamAnswers } from './ExamAnswers.ts'

/**
 * `late` counts after a delay, `lost` never arrives, and `answer lost` counts although the sender
 * sees a failure. `refused` and `forbidden` are the backend's own no. A number is an HTTP status
 * with a body that is not the backend's.
 */
type Trouble = 'late' | 'lost' | 'answer lost' | 'refused' | 'forbidden' | number

/** Lifts a word by one level for each call that arrives. */
const levels = new Map<number, number>()
/**
 * Each submission takes one from the front. Once the list is empty, calls go through.
 */
let troubles: Trouble[] = []
const submitted = vi.fn()

/**
 * Without a status it is a lost connection. The default text is a web page, as a filter on the way
 * would send it, and `fateOf` treats a 403 differently when the backend itself has answered.
 */
const failure = (status?: number, text: unknown = '<html>') =>
  status ? new CallFailure('status', 'no', { status, text }) : new CallFailure('connection', 'offline')

async function submitExam({ answers }: { answers: readonly { question_id: number }[] }) {
  // Question ids carry their word: 50 and 51 both lead to word 5.
  const id = Math.floor((answers[0]?.question_id ?? 0) / 10)
  submitted(id)
  const trouble = troubles.shift()
  if (trouble === 'late') await new Promise(resolve => setTimeout(resolve, 100))
  if (trouble === 'lost') throw failure()
  if (typeof trouble === 'number') throw failure(trouble)
  if (trouble === 'forbidden') throw failure(403, { status: false })
  if (trouble === 'refused') return { status: false }
  // Raised before `answer lost` throws, so that the level shows what the sender can't know.
  levels.set(id, (levels.get(id) ?? 0) + 1)
  if (trouble === 'answer lost') throw failure()
  return { status: true }
}

/**
 * Called anew for each read, so a test can change what the backend says of a word midway.
 */
let wordNow: (id: number) => Word
Bloc.mainDataManager = {
  submitExam,
  getLeitnerWord: async (_: number, id: number) => ({ status: true, data: wordNow(id) }),
} as unknown as DataManager
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)

const signIn = (id: string | undefined) =>
  installTestBlocs({ user: id ? { token: id, user: User.create({ id }) } : {} })

const questions = (id: number) => [0, 1].map(i => Question.fromJson({ id: id * 10 + i, type: 'write_the_word' }))
/**
 * Level 0 is what `hasCounted` later compares with the word as the backend gives it.
 */
const finish = (answers: ExamAnswers, id: number) => answers.keep(Word.create({ id, learning_level: 0 }), questions(id))

beforeEach(async () => {
  await clearStore('examAnswers')
  levels.clear()
  submitted.mockClear()
  troubles = []
  wordNow = id => Word.create({ id, learning_level: levels.get(id) ?? 0 })
  signIn('7')
  locator().staleSections.clear()
})

// After `answer lost` the word is read at level 1 instead of 0, so its answers are dropped without
// a second call. `forbidden` is final after one call, while a bare 403 is tried again and counts
// then.
it.each<[Trouble, levelAtOnce: number, levelLater: number, calls: number]>([
  ['late', 1, 1, 1],
  ['lost', 0, 1, 2],
  ['answer lost', 1, 1, 1],
  ['refused', 0, 0, 1],
  ['forbidden', 0, 0, 1],
  [403, 0, 1, 2],
  [500, 0, 1, 2],
  [401, 0, 1, 2],
])('answers that are %s count once, or not at all', async (trouble, levelAtOnce, levelLater, calls) => {
  troubles = [trouble]
  await finish(new ExamAnswers(), 5)
  expect(levels.get(5) ?? 0).toBe(levelAtOnce)
  // The app is opened again.
  const later = new ExamAnswers()
  await later.send()
  await later.send()
  expect(levels.get(5) ?? 0).toBe(levelLater)
  expect(submitted).toHaveBeenCalledTimes(calls)
  expect((await later.waitingWords()).size).toBe(0)
})

it.each([['lost'], []] as Trouble[][])(
  'answers go out though their word says nothing of its level: %j',
  async (...lost) => {
    // The kept answers know only a level and this word only a status. No field can be compared, so
    // the answers pass for not counted and are sent.
    wordNow = id => Word.create({ id, knowledge_status: 'learning' })
    troubles = lost
    await finish(new ExamAnswers(), 5)
    await new ExamAnswers().send()
    expect(levels.get(5)).toBe(1)
  },
)

it('answers go out sign by sign as the backend wrote them', async () => {
  const sent = vi.spyOn(Bloc.mainDataManager, 'submitExam')
  // The HTML entity has to stay as it is: decoded, it would no longer be the text that the backend
  // wrote.
  const answer = 'Don&#39;t'
  const question = Question.fromJson({ id: 50, type: 'write_the_word', answer: { answer } })
  await new ExamAnswers().keep(Word.create({ id: 5, learning_level: 0 }), [question])
  expect(sent.mock.lastCall).toMatchObject([{ answers: [{ question_id: 50, answer }] }])
  sent.mockRestore()
})

it('answers that were lost go out again after a while, once any call has gone through', async () => {
  const answers = new ExamAnswers()
  troubles = ['lost']
  await finish(answers, 1)
  const now = performance.now()
  // 20 seconds are less than the first rest of 30, so nothing goes out. At 40 seconds it does.
  const clock = vi.spyOn(performance, 'now').mockReturnValue(now + 20_000)
  await answers.sendAgain()
  expect(levels.get(1)).toBeUndefined()
  clock.mockReturnValue(now + 40_000)
  // The first call clears `failedAt` before it waits for anything, so the second returns at once
  // and there is a single retry.
  await Promise.all([answers.sendAgain(), answers.sendAgain()])
  clock.mockRestore()
  expect(levels.get(1)).toBe(1)
  await answers.sendAgain()
  await answers.send()
  expect(submitted).toHaveBeenCalledTimes(2)
})

it('answers on which the backend breaks go out ever less often while other calls go through', async () => {
  const answers = new ExamAnswers()
  troubles = Array(60).fill(500)
  await finish(answers, 1)
  const now = performance.now()
  const clock = vi.spyOn(performance, 'now')
  // The rest doubles with each try, from 30 seconds on. Tries fall at about minutes 1, 2, 4, 8, 16
  // and 32, which makes some seven calls with the first one, instead of sixty-one.
  for (let minute = 1; minute <= 60; minute++) {
    clock.mockReturnValue(now + minute * 60_000)
    await answers.sendAgain()
  }
  clock.mockRestore()
  expect(submitted.mock.calls.length).toBeLessThan(10)
})

it('answers that the backend refuses with 401 hold up no others, and are forgotten after a day', async () => {
  // Word 1 can't even be read, so nobody can tell whether its answers have counted. The round has
  // to go on to word 2 all the same.
  wordNow = id => {
    if (id === 1) throw failure(401)
    return Word.create({ id, learning_level: levels.get(id) ?? 0 })
  }
  troubles = [401]
  const answers = new ExamAnswers()
  for (const id of [1, 2]) await finish(answers, id)
  expect([...levels]).toEqual([[2, 1]])
  expect(await answers.waitingWords()).toContain(1)
  // 25 hours are past the 24 for which failing answers are kept, counted from their first failure.
  const now = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 60 * 60 * 1000)
  await new ExamAnswers().send()
  now.mockRestore()
  expect((await answers.waitingWords()).size).toBe(0)
})

it('the same word answered in two tabs rises by one level', async () => {
  // The first call takes 100 milliseconds, so the second tab is already waiting for the lock. It
  // reads the store only once it has the lock, and finds nothing left.
  troubles = ['late']
  await Promise.all([finish(new ExamAnswers(), 5), finish(new ExamAnswers(), 5)])
  expect(levels.get(5)).toBe(1)
})

it('the same exam in two tabs lifts its words by one level, also one after the other', async () => {
  const [here, there] = [new ExamAnswers(), new ExamAnswers()]
  await finish(here, 5)
  // What was told before has been heard by then.
  await new Promise<void>(resolve => {
    // Two channels are needed, as a BroadcastChannel does not hear what it posts itself.
    const [last, hearing] = [new BroadcastChannel('examAnswers'), new BroadcastChannel('examAnswers')]
    hearing.onmessage = () => resolve()
    last.postMessage('')
  })
  await finish(there, 5)
  expect(levels.get(5)).toBe(1)
  expect((await there.waitingWords()).size).toBe(0)
})

it('words that were answered offline, then practised on another device, rise by one level', async () => {
  troubles = ['lost', 'lost', 'lost']
  const answers = new ExamAnswers()
  for (const id of [1, 2, 3]) await finish(answers, id)
  // Another device has practised 2 and 3 meanwhile. A lost call ends its round and takes all
  // waiting words out of `fresh`, so they are read first: 2 and 3 are found counted, and only 1 is
  // sent.
  for (const id of [2, 3]) levels.set(id, 1)
  await answers.send()
  expect([...levels]).toEqual(expect.arrayContaining([1, 2, 3].map(id => [id, 1])))
  expect((await answers.waitingWords()).size).toBe(0)
})

it.each([
  ['says its level', (id: number) => Word.create({ id, learning_level: levels.get(id) ?? 0 })],
  ['says nothing of its level', (id: number) => Word.create({ id })],
])('all that waits goes out when the app hides, and nothing twice, where a word %s', async (_, answer) => {
  wordNow = answer
  troubles = ['late']
  const answers = new ExamAnswers()
  const sent = [1, 2, 3].map(id => finish(answers, id))
  await vi.waitFor(() => expect(submitted).toHaveBeenCalledTimes(1))
  // Word 1 is on its way and the lock is held, so 2 and 3 have to leave within this very call,
  // with no waiting in between. The round then meets them again and must not repeat them. Where
  // the word says nothing of its level, only their absence from the store can tell.
  answers.hide()
  expect(submitted).toHaveBeenCalledTimes(3)
  await Promise.all(sent)
  expect([...levels]).toEqual(expect.arrayContaining([1, 2, 3].map(id => [id, 1])))
  expect(submitted).toHaveBeenCalledTimes(3)
})

it('a page that is left keeps the next one from nothing', async () => {
  const asked = vi.spyOn(navigator.locks, 'request')
  new ExamAnswers().hide()
  // No round is running here, so the page holds no lock and must not ask for one on its way out.
  expect(asked).not.toHaveBeenCalled()
  asked.mockRestore()
})

it('ten words answered without a connection wait for it, and for their own user', async () => {
  troubles = Array<Trouble>(10).fill('lost')
  const answers = new ExamAnswers()
  // Each round stops at its first lost call, so ten words use up the ten troubles.
  for (let id = 1; id <= 10; id++) await finish(answers, id)
  expect((await answers.waitingWords()).size).toBe(10)
  // Answers are stored under the id of their user, so user 8 finds none to send.
  signIn('8')
  await new ExamAnswers().send()
  expect(levels.size).toBe(0)
  signIn('7')
  await new ExamAnswers().send()
  expect([...levels.values()]).toEqual(Array(10).fill(1))
  expect(locator().staleSections.all).toContain('last_activity')
})

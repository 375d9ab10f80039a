/*
 * Plays whole exams through `ExamBloc` against a small backend in memory that learns words from
 * the submitted answers and leaves them out from then on. Answers travel through the real
 * `examAnswers` and its store, so both ends of that path are checked together. The page stack is
 * replaced too: tests decide which page is on top and when an overlay closes. Tests about time
 * fake only the timers they need, so that storage and promises go on in real time. Each exam is
 * disposed at the end, or it would go on listening during the next test.
 */
import { installPageStack } from 'material_app/router/navigation.ts'
import type { PageStack } from 'material_app/router/PageStack.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { ExamItem } from 'shared/models/ExamItem.ts'
import { User } from 'shared/models/User.ts'
import { Word } from 'shared/models/Word.ts'
import { clearStore } from 'shared/platform/deviceStores.ts'
import { TTSUtils } from 'shared/platform/speech.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { ExamTimeCache } from 'shared/resources/cacheProvider/ExamTimeCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { examAnswers } from './ExamAnswers.ts'
import { ExamBloc } from './ExamBloc.ts'

/**
 * These three values are the backend's whole state. `beforeEach` resets them, so a test changes
 * them before it creates its exam.
 */
let boxSize = 206
let givesOnlyTen = false
let learned = new Set<number>()
/**
 * Long enough for an exam to ask for more words before the backend has learned from the last
 * answers. The same words may then be given twice, and the exam has to cope.
 */
const late = () => new Promise(resolve => setTimeout(resolve, 15))

/**
 * The question ids carry their word, so 30, 31 and 32 belong to word 3. Dividing by ten leads back
 * to it when answers come in.
 */
const item = (id: number, type = 'write_the_word') =>
  ExamItem.fromJson({
    word: { id, word: `word ${id}`, translation: `لغت ${id}`, learning_level: 0 },
    questions: [0, 1, 2].map(i => ({ id: id * 10 + i, type, answer: { answer: 'yes' } })),
  })

/** Gives the first words that are not learned yet. */
async function startExam({ count }: { count: number }) {
  await late()
  // Such a backend refuses any other count, rather than giving fewer words.
  if (givesOnlyTen && count !== 10) return { status: false }
  // With 1 and 2 learned, a call for three words gives 3, 4 and 5. What is still on its way is not
  // learned yet and comes again.
  const open = Array.from({ length: boxSize }, (_, i) => i + 1).filter(id => !learned.has(id))
  return { status: true, data: open.slice(0, count).map(id => item(id)) }
}

/**
 * Gives plain async functions the form of calls that the blocs expect from a `DataManager`, with
 * the arguments passed on as they are.
 */
const operation =
  <Args extends unknown[], T>(call: (...args: Args) => Promise<T>) =>
  (...args: Args) =>
    asCall(call(...args))

Bloc.mainDataManager = {
  startExam: operation(startExam),
  getNotificationSettings: operation(async () => ({ status: false })),
  getLeitnerWord: operation(async (_: number, id: number) => ({
    status: true,
    data: Word.create({ id, learning_level: learned.has(id) ? 1 : 0 }),
  })),
  submitExam: operation(async ({ answers }: { answers: readonly { question_id: number }[] }) => {
    await late()
    // One submission is enough to learn a word, whether its answers were right or wrong.
    learned.add(Math.floor((answers[0]?.question_id ?? 0) / 10))
    return { status: true }
  }),
} as unknown as DataManager

/**
 * Holds, by id, the function that closes each overlay. Entries stay after closing, so the size
 * tells how many overlays were opened, and the last key is the newest one.
 */
const closed = new Map<string, (result?: unknown) => void>()
const ownPage = { id: 'page', address: '/leitnerRoot/exam' }
const stack = {
  top: ownPage,
  isCovered: (id: string) => id !== stack.top.id,
  subscribe: vi.fn((_: () => void) => () => undefined),
  // Stays open until a test, or the exam through `closeOverlay`, calls the stored function.
  openOverlay: (id: string) => new Promise(resolve => closed.set(id, resolve)),
  closeOverlay: async (id: string) => closed.get(id)?.(),
  keepExtra: vi.fn(async () => undefined),
}
installPageStack(stack as unknown as PageStack)

// Several tests leave with a fake clock, which would otherwise stop the timeouts of the next one.
afterEach(() => vi.useRealTimers())
beforeEach(async () => {
  closed.clear()
  await clearStore('examAnswers')
  learned = new Set()
  boxSize = 206
  givesOnlyTen = false
  installTestBlocs({ user: { token: 'token', user: User.create({ id: '7' }) } })
})

async function playToTheEnd(exam: ExamBloc): Promise<void> {
  while (!exam.result) {
    const asked = exam.session.exam
    if (asked) {
      // Nothing may be asked at this moment, while words are still loading. The empty timeout
      // below lets that go on.
      exam.answer('yes')
      exam.goOn(asked)
    }
    await new Promise(resolve => setTimeout(resolve))
  }
}

// Both boxes need more than one request. The second also refuses every count but ten, so the exam
// has to find the size that is accepted.
it.each([
  [206, false],
  [45, true],
])(
  'asks every word of a box of %i, though the backend learns late of answers. It gives only ten: %s',
  async (...backend) => {
    ;[boxSize, givesOnlyTen] = backend
    const exam = new ExamBloc('page', { startPointType: 'learning' })
    await playToTheEnd(exam)
    // Two answers count for each word, though three questions come with it: 412 for the box of 206
    // and 90 for that of 45.
    expect(exam.result).toMatchObject({ correctCount: 2 * boxSize, incorrectCount: 0 })
    exam.dispose()
  },
)

/**
 * Sent through JSON, as stored state has to survive that: a Set or a Map in it would come back
 * empty, and the test would show it.
 */
const heldOf = (exam: ExamBloc) => JSON.parse(JSON.stringify(exam.heldState))

/** The exam as it goes on after a phone has thrown the app out of its memory. */
function reloaded(exam: ExamBloc, held = heldOf(exam)): ExamBloc {
  // The default for `held` is taken before this line runs, so the state is that of a living exam.
  // The old exam has to go first, or two would answer for the same page.
  exam.dispose()
  return Object.assign(new ExamBloc('page', exam.startArguments), { heldState: held })
}

it('asks every word, and counts every answer, though the app is loaded anew after each of them', async () => {
  boxSize = 25
  let exam = new ExamBloc('page', { startPointType: 'learning' })
  while (!exam.result) {
    // `answer` says whether the answer was taken. Only then is the app loaded anew, without a
    // `goOn`, so the restored exam has to move on from an answered question by itself.
    if (exam.answer('yes')) exam = reloaded(exam)
    await new Promise(resolve => setTimeout(resolve))
  }
  expect(exam.result).toMatchObject({ correctCount: 50, incorrectCount: 0 })
  exam.dispose()
})

it('counts no word twice where a crash has thrown the exam back', async () => {
  const submit = vi.spyOn(Bloc.mainDataManager, 'submitExam')
  let exam = new ExamBloc('page', { startPointType: 'learning' })
  const learnFive = async () => {
    // Ten answers make five words, at two each.
    for (let answers = 0; answers < 10; answers++) {
      const { exam: asked } = exam.session
      exam.answer('yes')
      if (asked) exam.goOn(asked)
    }
    // The answers have to be with the backend before the exam is thrown back, or there would be
    // nothing to count twice.
    await vi.waitFor(async () => expect((await examAnswers.waitingWords()).size).toBe(0))
  }
  await vi.waitFor(() => expect(exam.session.stage).toBe('asking'))
  // Taken before the first answer: going back to it later makes the exam forget all five words.
  const held = heldOf(exam)
  await learnFive()
  exam = reloaded(exam, held)
  await learnFive()
  // Five calls and not ten: the second pass over the same words reaches the backend with nothing
  // new.
  expect(submit).toHaveBeenCalledTimes(5)
  submit.mockRestore()
  exam.dispose()
})

it('begins where a backend gives only ten words, though as many answers about others wait', async () => {
  givesOnlyTen = true
  const offline = vi.spyOn(Bloc.mainDataManager, 'submitExam').mockImplementation(
    operation(async () => {
      throw new CallFailure('connection', 'offline')
    }),
  )
  // The ids lie outside the box of 206, so these words never come up in the exam, yet their
  // answers wait. If the exam asked for ten more words on their account, this backend would refuse
  // the count of 20.
  for (let id = 1001; id <= 1010; id++) await examAnswers.keep(Word.create({ id }), [])
  const exam = new ExamBloc('page', { startPointType: 'learning' })
  await vi.waitFor(() => expect(exam.session.stage).not.toBe('starting'))
  expect(exam.session.stage).toBe('asking')
  offline.mockRestore()
  exam.dispose()
})

// The number is the request during which the voices come. A request that is running already counts
// as a call, so 0 never matches, and the test brings the voices itself once the exam is empty.
it.each([
  ['once it has found nothing else', 0],
  ['while it asks for more words', 2],
])('begins anew with voices that come %s, where all there is has to be heard', async (_, call) => {
  const getVoices = vi.spyOn(speechSynthesis, 'getVoices')
  const bringVoices = () => {
    // The list has to be there before the event, since that is when listeners ask for it.
    getVoices.mockReturnValue([{ lang: 'en-US' } as SpeechSynthesisVoice])
    speechSynthesis.dispatchEvent(new Event('voiceschanged'))
  }
  const start = vi.spyOn(Bloc.mainDataManager, 'startExam').mockImplementation(
    operation(async () => {
      if (start.mock.calls.length === call) bringVoices()
      // This word can only be asked by ear, so without a voice the exam has nothing to show.
      return { status: true, data: [item(1, 'write_what_you_hear')] }
    }) as never,
  )
  const exam = new ExamBloc('page', { startPointType: 'learning' })
  if (!call) {
    await vi.waitFor(() => expect(exam.session.stage).toBe('empty'))
    bringVoices()
  }
  await vi.waitFor(() => expect(exam.session.stage).toBe('asking'))
  getVoices.mockRestore()
  start.mockRestore()
  exam.dispose()
})

it('asks for nothing twice when voices come between its new words and those for review', async () => {
  // Holds back the request for new words until the test calls `teach`, while the one for review is
  // answered at once with word 1.
  let teach = (_: unknown) => {}
  const taught = new Promise(resolve => {
    teach = resolve
  })
  const start = vi
    .spyOn(Bloc.mainDataManager, 'startExam')
    .mockImplementation(
      operation(async (_: unknown, type: string) =>
        type === 'learning' ? taught : { status: true, data: [item(1)] },
      ) as never,
    )
  const exam = new ExamBloc('page', { startPointType: 'leitner' })
  // The word for review has arrived and the new one has not: this is the gap into which the voices
  // have to fall.
  await vi.waitFor(() => expect(exam.session.known.size).toBe(1))
  const getVoices = vi.spyOn(speechSynthesis, 'getVoices')
  getVoices.mockReturnValue([{ lang: 'en-US' } as SpeechSynthesisVoice])
  speechSynthesis.dispatchEvent(new Event('voiceschanged'))
  teach({ status: true, data: [item(2)] })
  // The new word comes first, although its answer came last.
  await vi.waitFor(() => expect(exam.session.exam?.word?.id).toBe(2))
  // One request for each kind. Beginning anew on the voices would have asked for both again.
  expect(start).toHaveBeenCalledTimes(2)
  getVoices.mockRestore()
  start.mockRestore()
  exam.dispose()
})

it('"I can’t listen now" ends with its session', async () => {
  const exam = new ExamBloc('page', { startPointType: 'learning' })
  // Reads the session each time, because `start` puts a new one in its place.
  const isPassedOver = () => exam.session.passedOver.has('fillInBlankTypeAudio')
  exam.skipAudioQuestions()
  expect(isPassedOver()).toBe(true)
  exam.start()
  expect(isPassedOver()).toBe(false)
  exam.dispose()
})

it('an exam that ends after midnight leaves the new day all of its time', async () => {
  // Ten minutes before midnight. Only `Date` is faked, so the waiting below takes real time.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 20, 23, 50) })
  const left = async (end: Date) => {
    await ExamTimeCache.clear()
    const exam = new ExamBloc('page', { startPointType: 'learning' })
    // The exam gets its time after a while. Setting what remains any earlier could be overwritten.
    await vi.waitFor(() => expect(exam.timer.total).toBe(600))
    exam.timer.remaining = 200
    vi.setSystemTime(end)
    exam.dispose()
    // `dispose` can't be waited for, so storage gets a moment to take the time.
    await new Promise(resolve => setTimeout(resolve, 50))
    return ExamTimeCache.effectiveExamTime(600)
  }
  expect(await left(new Date(2026, 2, 20, 23, 59))).toBe(200)
  // The 200 seconds belonged to the day before. At five past midnight the full 600 are there
  // again.
  expect(await left(new Date(2026, 2, 21, 0, 5))).toBe(600)
})

/** With its first question on the screen, and a clock that the test turns. */
async function askedExam(): Promise<ExamBloc> {
  // Time used up by an earlier test would be taken off the 600 seconds otherwise.
  await ExamTimeCache.clear()
  // Faked before the exam exists, so that its clock runs on this one. Timeouts stay real, which
  // `waitFor` and the late backend need.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const exam = new ExamBloc('page', { startPointType: 'learning' })
  await vi.waitFor(() => expect([exam.session.stage, exam.timer.total]).toEqual(['asking', 600]))
  return exam
}

// Nine hours are past the hour after which a word no longer counts as fresh. Five minutes are not,
// so there it is the leaving that has to make the exam doubt its words.
it.each([
  ['stayed open overnight', 9 * 60, false],
  ['its learner has left for five minutes', 5, true],
])('an exam that %s does not count again what another phone has practised', async (_, minutes, isLeft) => {
  const exam = await askedExam()
  const submit = vi.spyOn(Bloc.mainDataManager, 'submitExam')
  const hidden = vi.spyOn(document, 'hidden', 'get')
  const show = (isShown: boolean) => {
    hidden.mockReturnValue(!isShown)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  if (isLeft) show(false)
  // Changed behind the back of the exam, which has loaded these words at level 0 already.
  learned = new Set([1, 2, 4])
  vi.useFakeTimers({ toFake: ['Date'], now: moment() + minutes * 60_000 })
  show(true)
  for (let answers = 0; answers < 10; answers++) {
    const { exam: asked } = exam.session
    exam.answer('yes')
    if (asked) exam.goOn(asked)
  }
  await vi.waitFor(async () => expect((await examAnswers.waitingWords()).size).toBe(0))
  // The ten answers cover words 1 to 5. Since 1, 2 and 4 were learned elsewhere, only 3 and 5 go
  // out, each beginning with its first question: 30 and 50.
  expect(submit.mock.calls.map(([{ answers }]) => answers[0]?.question_id)).toEqual([30, 50])
  submit.mockRestore()
  hidden.mockRestore()
  exam.dispose()
})

it.each(['asleep', 'thrown out of the memory'])(
  'an exam on a phone that was %s overnight has the time of the new day',
  async how => {
    let exam = await askedExam()
    // One second more than the exam has, so the time is surely up.
    vi.advanceTimersByTime(601_000)
    expect(exam.session.isTimeUp).toBe(true)
    const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
    // The app is hidden before the day changes, as on a phone that is put away. The clock of the
    // exam does not see midnight pass.
    document.dispatchEvent(new Event('visibilitychange'))
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 24 * 60 * 60 * 1000 })
    // Visible again before the event is sent, as the exam looks at `document.hidden` when it hears
    // it.
    hidden.mockRestore()
    if (how === 'asleep') document.dispatchEvent(new Event('visibilitychange'))
    else exam = reloaded(exam)
    await vi.waitFor(() => expect([exam.timer.remaining, exam.session.isTimeUp]).toEqual([600, false]))
    exam.dispose()
  },
)

it('a reload brings no time back to who has used it up', async () => {
  let exam = await askedExam()
  vi.advanceTimersByTime(601_000)
  exam = reloaded(exam)
  await late()
  // The same reload as after a night, but on the same day: neither the time nor the permission to
  // go on may come back.
  expect([exam.timer.remaining, exam.session.isTimeUp]).toEqual([0, true])
  exam.dispose()
})

it('the clock rests while the learner looks at something else, and goes on after it, also when that has failed', async () => {
  const exam = await askedExam()
  const { remaining } = exam.timer
  // Gives all the seconds used since the start, not just those of this call. That is why the
  // expected numbers add up.
  const usedSoon = () => {
    vi.advanceTimersByTime(2000)
    return remaining - exam.timer.remaining
  }
  const question = Promise.withResolvers()
  const rest = exam.timer.restDuring(question.promise)
  expect(usedSoon()).toBe(0)
  question.reject(new Error('no such file'))
  // The failure has to reach the caller, and the clock has to go on in spite of it.
  await expect(rest).rejects.toThrow()
  expect(usedSoon()).toBe(2)

  const hidden = vi.spyOn(document, 'hidden', 'get')
  const used = [true, false].map(isHidden => {
    hidden.mockReturnValue(isHidden)
    document.dispatchEvent(new Event('visibilitychange'))
    return usedSoon()
  })
  // While hidden, two seconds pass and the sum stays at 2. Shown again, it rises to 4.
  expect(used).toEqual([2, 4])
  hidden.mockRestore()
  exam.dispose()
})

it('the clock rests below a page that covers the exam, but not while its word is looked up', async () => {
  const exam = await askedExam()
  const { remaining } = exam.timer
  // The film page stops the clock. The word page lies below the address of the exam and belongs to
  // it, so its five seconds count, as do the five on the exam itself: 0, 5, 10.
  const used = ['/home/movies/3', '/leitnerRoot/exam/leitners/5/wordInfo/1', '/leitnerRoot/exam'].map((address, i) => {
    stack.top = i === 2 ? ownPage : { id: address, address }
    // The replaced stack tells nobody of a change, so the functions handed to `subscribe` are
    // called by hand.
    for (const [changed] of stack.subscribe.mock.calls) changed()
    vi.advanceTimersByTime(5000)
    return remaining - exam.timer.remaining
  })
  expect(used).toEqual([0, 5, 10])
  exam.dispose()
})

it('each answer keeps the time that is left: nothing need be stored on the way out', async () => {
  const exam = await askedExam()
  const { remaining } = exam.timer
  vi.advanceTimersByTime(100_000)
  exam.answer('yes')
  // Checked before `dispose`, which stores the time as well and would hide a missing write.
  await vi.waitFor(async () => expect(await ExamTimeCache.effectiveExamTime(600)).toBe(remaining - 100))
  exam.dispose()
})

it('falls silent with the answer, and while the app is hidden', async () => {
  const exam = await askedExam()
  const stop = vi.spyOn(TTSUtils, 'stop')
  exam.answer('no')
  exam.answer('yes')
  // The second answer meets a question that is answered already, and does not stop the voice
  // again.
  expect(stop).toHaveBeenCalledTimes(1)
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(stop).toHaveBeenCalledTimes(2)
  hidden.mockRestore()
  stop.mockRestore()
  exam.dispose()
})

it('asks how it was near its end, but only who has answered something', async () => {
  const exam = await askedExam()
  expect(exam.consumeNearEndPrompt()).toBe(false)
  exam.answer('no')
  // A wrong answer is enough. The prompt is given once, and asking for it uses it up.
  expect([exam.consumeNearEndPrompt(), exam.consumeNearEndPrompt()]).toEqual([true, false])
  exam.dispose()
})

it('a longer daily goal, chosen when the time is up, lets the exam go on', async () => {
  const exam = await askedExam()
  vi.advanceTimersByTime(601_000)
  expect(exam.session.isTimeUp).toBe(true)
  exam.timer.setTotal(900)
  vi.advanceTimersByTime(2000)
  // 600 of the 900 seconds are used, which leaves 300, and two more have passed. The second beyond
  // the old end is not charged.
  expect(exam.timer.remaining).toBe(298)
  const asked = exam.session.exam
  exam.answer('yes')
  if (asked) exam.goOn(asked)
  expect(exam.result).toBeUndefined()
  exam.dispose()
})

it('"back" ends the exam after the first answer, a change of tab does not', async () => {
  const exam = await askedExam()
  exam.answer('no')
  // The first answer has opened an overlay that catches "back". Before any answer there is nothing
  // to catch.
  const [wayOut = ''] = closed.keys()
  // `dropped` tells that the overlay went away without the learner's wish, as with a change of
  // tab. The exam opens another instead of ending, hence the size of 2.
  closed.get(wayOut)?.('dropped')
  await vi.waitFor(() => expect(closed.size).toBe(2))
  expect(exam.result).toBeUndefined()
  // Closing the newest overlay without a result is what "back" does.
  const leave = () => closed.get([...closed.keys()].at(-1) ?? '')?.()
  const { exam: asked } = exam.session
  if (asked) exam.goOnByItself(asked)
  // It was meant for the panel.
  leave()
  await vi.waitFor(() => expect(closed.size).toBe(3))
  expect(exam.result).toBeUndefined()
  // As long as this holds, "back" is taken as meant for the panel that has just gone. The next one
  // must come later to end the exam.
  await vi.waitFor(() => expect(exam.hasJustGoneOn).toBe(false))
  // That panel has been left before.
  if (asked) exam.goOnByItself(asked)
  leave()
  await vi.waitFor(() => expect(exam.result).toMatchObject({ incorrectCount: 1 }))
  exam.dispose()
})

it('the second of two quick taps meets no question, however that came', async () => {
  const exam = await askedExam()
  // The first question follows no tap in the exam, so it may be answered at once.
  expect(exam.isQuestionNew).toBe(false)
  exam.skipAudioQuestions()
  // The question on the screen is one to write, so passing over audio leaves it there and nothing
  // is new.
  expect(exam.isQuestionNew).toBe(false)
  exam.skipWord()
  expect(exam.isQuestionNew).toBe(true)
  // Only a short guard: it ends by itself, or the learner could never answer.
  await vi.waitFor(() => expect(exam.isQuestionNew).toBe(false))
  exam.dispose()
})

it('does not wait long for more words on a line that hangs', async () => {
  // Learns 2 to 206 and leaves only word 1, so the exam has to ask for more after two answers.
  learned = new Set(Array.from({ length: boxSize - 1 }, (_, i) => i + 2))
  const exam = await askedExam()
  // As long as this call hangs, the shared `examAnswers` stays in its round. A test placed after
  // this one would have to wait for it too.
  const never = vi
    .spyOn(Bloc.mainDataManager, 'submitExam')
    .mockImplementation(operation(() => new Promise(() => undefined)))
  // Faked before the last answer, so that the limit on the waiting is set on this clock and ten
  // seconds pass at once.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  while (exam.session.exam) {
    exam.answer('yes')
    exam.goOn(exam.session.exam)
  }
  expect(exam.session.stage).toBe('waiting')
  vi.advanceTimersByTime(10_000)
  // The exam ends with what it has: the two right answers about its one word, though they have not
  // arrived.
  expect(exam.result).toMatchObject({ correctCount: 2 })
  never.mockRestore()
  exam.dispose()
})

/*
 * Plays lists of events through `begin` and `step` and compares the session and the effects that
 * come out. No backend or clock is involved: words that arrive, lost connections and the end of
 * the time are events like the answers. Question ids tell the word and the place, so 21 is the
 * second question of word 2. Most cases use words with three typed questions, all answered by
 * "yes".
 */
import { ExamItem } from 'shared/models/ExamItem.ts'
import { expect, it } from 'vitest'
import { begin, type ExamEffect, type ExamEvent, type ExamSession, wordsToAskFor } from './ExamSession.ts'
import { step } from './step.ts'

/** A word with so many questions, answered by "yes"; or with these ones. */
const word = (id: number, questions: number | readonly object[] = 3) =>
  ExamItem.fromJson({
    word: { id, word: `word ${id}` },
    questions: (typeof questions === 'number' ? Array.from({ length: questions }, () => ({})) : questions).map(
      (own, i) => ({
        id: id * 10 + i,
        type: 'write_the_word',
        question: { question: 'بله' },
        answer: { answer: 'yes' },
        ...own,
      }),
    ),
  })
/**
 * The choices are the tiles. Only a set that is used up by "it" and "rains" can be asked, so with
 * "pours" among them the question is dropped when the word is loaded.
 */
const sentence = (...choices: string[]) => ({
  type: 'fill_in_the_blank_sentence',
  question: { question: 'It rains.', choices },
  answer: { answer: ['it', 'rains'] },
})
/**
 * `judge` accepts anything for matched words, so the event `right` completes this question
 * although its answer is "yes".
 */
const pairs = {
  type: 'matching_words',
  question: { question: { question: ['sky'], choices: ['blue'] } },
  answer: { answer: { sky: 'blue' } },
}
const words = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => word(from + i))

const learning = (...items: ExamItem[]): ExamEvent => ({ type: 'loaded', section: 'learning', items, isUpToDate: true })
const review = (...items: ExamItem[]): ExamEvent => ({ type: 'loaded', section: 'review', items, isUpToDate: true })
const offline: ExamEvent = { type: 'loaded', section: 'learning', items: undefined, isUpToDate: true }
/**
 * An empty list that is not up to date, unlike `offline`, which has no list at all. While a
 * question is on the screen, `offline` counts as a miss and `early` doesn't.
 */
const early: ExamEvent = { ...offline, items: [], isUpToDate: false }
const right: ExamEvent = { type: 'answered', answer: 'yes' }
const wrong: ExamEvent = { type: 'answered', answer: 'no' }
const next: ExamEvent = { type: 'continued' }
const skip: ExamEvent = { type: 'skipped' }
const timeUp: ExamEvent = { type: 'timeUp' }
const timeWon: ExamEvent = { type: 'timeWon' }
const left: ExamEvent = { type: 'left' }

interface Played {
  readonly session: ExamSession
  readonly done: readonly string[]
}

function play(events: readonly ExamEvent[], flow: Parameters<typeof begin>[0] = 'learningNewOnly'): Played {
  let { session, effects } = begin(flow, new Set())
  // The effects of `begin` come first, which is why the expected lists open with "load learning".
  const done = effects.map(nameOf)
  for (const event of events) {
    ;({ session, effects } = step(session, event))
    done.push(...effects.map(nameOf))
  }
  return { session, done }
}

/**
 * "then" marks a load that has to wait until the backend knows all answers. A finished word is
 * named by the two questions that were answered right.
 */
function nameOf(effect: ExamEffect): string {
  if (effect.type === 'load') return `${effect.afterAnswers ? 'then ' : ''}load ${effect.section}`
  if (effect.type === 'sectionLeft') return `left ${effect.section}`
  return effect.type === 'wordDone' ? `done ${effect.questions.map(({ id }) => id)}` : effect.type
}

/** The ids of the questions, in their order. A wrong answer is marked. */
function order(start: Played, answers: string): readonly number[] {
  // `step` returns new sessions and leaves the old one as it was, so one start can be played
  // several times with different answers.
  let { session } = start
  return [...answers].map(answer => {
    // Read before the answer is given, so that each id belongs to the sign at the same place in
    // `answers`.
    const id = session.exam?.question?.id ?? 0
    for (const event of [answer === '-' ? wrong : right, next]) session = step(session, event).session
    return id
  })
}

// In the first run words 1 to 5 get two rounds, and only then do 6 and 7 form the next batch. In
// the second, 10 is missed and 11 follows at once; word 2 misses 20, 21 and 22, has no question
// left, and 30 comes next.
it('asks five words in turn, and one that was missed once more at once', () => {
  const start = play([learning(...words(1, 7))])
  expect(order(start, '+++++ +++++ +++'.replaceAll(' ', ''))).toEqual([
    10, 20, 30, 40, 50, 11, 21, 31, 41, 51, 60, 70, 61,
  ])
  expect(order(start, '-+---+')).toEqual([10, 11, 20, 21, 22, 30])
})

// The review word is there from the start, but has to wait until both new words have had their two
// right answers.
it('alternates between new words and those for review', () => {
  const start = play([learning(word(1), word(2)), review(word(3))], 'learningAndReview')
  expect(order(start, '++++++')).toEqual([10, 20, 11, 21, 30, 31])
})

// Each case plays its events from the start of a session with new words only. In "done 10,12" the
// miss at 11 costs a question but takes nothing from the right answer before it. Where not all
// answers have arrived, the first two early replies come during questions and don't count; the two
// that come while the exam waits are the misses that end it.
it.each<[story: string, events: ExamEvent[], expected: object, done?: string[]]>([
  [
    'a second answer to the same question',
    [learning(word(1)), right, wrong],
    { judged: { isRight: true, isDone: false }, correctCount: 1, incorrectCount: 0 },
  ],
  ['"continue" pressed twice', [learning(...words(1, 3)), right, next, next], { exam: { word: { id: 2 } } }],
  ['"continue" without an answer', [learning(word(1)), next], { exam: { question: { id: 10 } } }],
  [
    'a word is done with its second right answer, before the panel closes',
    [learning(word(1)), right, next, wrong, next, right],
    { judged: { isRight: true, isDone: true } },
    ['load learning', 'load learning', 'done 10,12'],
  ],
  ['the time runs out under the panel', [learning(word(1)), right, timeUp], { stage: 'asking', judged: {} }],
  ['and the exam ends after it', [learning(word(1)), right, timeUp, next], { stage: 'finished', correctCount: 1 }],
  [
    'or goes on when there is time again',
    [learning(...words(1, 3)), timeUp, right, timeWon, next],
    { stage: 'asking' },
  ],
  [
    'the time is up, and the last pair of words is found',
    [learning(word(1, [pairs])), timeUp, right],
    { stage: 'finished', judged: undefined },
  ],
  ['the time is up, and the word is skipped', [learning(...words(1, 3)), timeUp, skip], { stage: 'finished' }],
  ['left while the panel is open', [learning(word(1)), right, left, next], { stage: 'finished', correctCount: 1 }],
  ['more words for an exam that is over', [learning(word(1)), left, learning(word(2))], { exam: { word: { id: 1 } } }],
  ['nothing to ask at all', [learning()], { stage: 'empty' }, ['load learning']],
  ['no connection at the start', [offline], { stage: 'empty' }, ['load learning']],
  [
    'only words whose answers the backend does not know yet',
    [early, learning(word(1))],
    { stage: 'asking' },
    ['load learning', 'then load learning'],
  ],
  [
    'all words are used up, but not all answers have arrived',
    [learning(word(1)), right, early, next, right, early, next, early, early],
    { stage: 'finished' },
    [
      ...['load learning', 'load learning', 'done 10,11', 'load learning', 'left learning'],
      ...['then load learning', 'then load learning', 'finished'],
    ],
  ],
  [
    'more words come while the exam waits for them',
    [learning(word(1)), right, next, right, next, learning(word(1), word(2))],
    { stage: 'asking', exam: { word: { id: 2 } } },
  ],
  ['the time runs out meanwhile', [learning(word(1)), right, next, right, next, timeUp], { stage: 'finished' }],
  [
    'without a connection the loaded words are used up',
    [learning(word(1)), right, offline, next, right, offline, next],
    { stage: 'finished', correctCount: 2 },
  ],
  [
    'a skipped word comes back with the next ones',
    [learning(...words(1, 2)), skip, right, learning(word(1), word(3)), next],
    { exam: { word: { id: 3 } } },
  ],
  [
    'questions that nobody can answer',
    [
      learning(
        word(1, [
          { type: 'sing_the_word' },
          { answer: undefined },
          { type: 'imagination_card' },
          { question: undefined },
          { type: 'quick_recall_sentence', question: undefined },
          { type: 'quick_recall_sentence', question: { choices: ['yes'] } },
          { type: 'matching_visual', question: { question: 'bread' }, answer: { answer: true } },
          {},
        ]),
      ),
    ],
    { exam: { question: { id: 17 } } },
  ],
  [
    'a sentence with a tile too many',
    [learning(word(1, [sentence('rains', 'it', 'pours'), sentence('rains', 'it')]))],
    { exam: { question: { id: 11 } } },
  ],
  [
    'the only question of a word is asked twice',
    [learning(word(1, 1)), right, next, right],
    { correctCount: 2 },
    ['load learning', 'load learning', 'done 10,10'],
  ],
  [
    'the learner cannot listen any more',
    [
      learning(word(1, [{ type: 'write_what_you_hear' }, {}])),
      { type: 'passOver', types: new Set(['writeWhatYouHear']) },
    ],
    { exam: { question: { id: 11 } } },
  ],
])('%s', (_, events, expected, done) => {
  const played = play(events)
  // Only the fields that a case names are compared, but the effects, where given, must match as a
  // whole and in order.
  expect(played.session).toMatchObject(expected)
  if (done) expect(played.done).toEqual(done)
})

// No word is ever done, so `unfinished` grows with each load and the request has to reach past the
// known words: with 10 held it asks for 20 and gets 10 new ones. With 40 held it asks for 50, gets
// nothing new, and the section is over.
it('asks every word, though those that were missed come first each time', () => {
  const all = words(1, 40)
  let { session, effects } = begin('learningNewOnly', new Set())
  // Enough turns for 120 answers, 120 times "continue" and 5 loads. Those left over change
  // nothing, since the session is finished by then.
  for (let turn = 0; turn < 300; turn++) {
    const load = effects.find(({ type }) => type === 'load')
    const event =
      load?.type === 'load' ? learning(...all.slice(0, wordsToAskFor(load.unfinished))) : session.judged ? next : wrong
    ;({ session, effects } = step(session, event))
  }
  expect(session).toMatchObject({ stage: 'finished', incorrectCount: 3 * all.length })
})

// Reviews that come first are kept, but no question is shown until the reply for new words is in.
// An empty reply settles it, and "left learning" is reported although no new word was asked.
it('waits at the start for the new words, and goes on with reviews when there are none', () => {
  expect(play([review(word(3))], 'learningAndReview').session.stage).toBe('starting')
  const started = play([review(word(3)), learning()], 'learningAndReview')
  expect(started).toMatchObject({ session: { exam: { word: { id: 3 } } } })
  expect(started.done).toEqual(['load learning', 'load review', 'left learning'])
})

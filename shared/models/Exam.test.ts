/*
 * Pins down how exam questions are read and how their answers are compared and sent, together with
 * the small rules around an exam: which words it runs, when the cached time is outdated, and which
 * verdict a score earns. The question tests go through `fromJson`, so type, body and answer are
 * read in one go, as for a real response. Several cases use malformed input on purpose, to fix
 * what is tolerated and what must throw.
 */
import { describe, expect, it } from 'vitest'
import { localDay } from '../utils/localDay.ts'
import { CachedExamTime, isOutdated } from './CachedExamTime.ts'
import { flowFromStartPoint, ReviewStateStats } from './Exam.ts'
import { answerText, ExamItem, examAnswerToSubmitEntry, pairEquals, Question } from './ExamItem.ts'
import { examResultStatus } from './ExamResult.ts'

/**
 * Wraps the answer one level deeper, since a question's answer is read from an inner `answer`.
 * Without an argument the whole wrapper is left out, which tests an absent answer and not an empty
 * one.
 */
const question = (type: string, body?: unknown, answer?: unknown) =>
  Question.fromJson({ id: 1, type, question: body, answer: answer === undefined ? undefined : { answer } })

describe('the questions of an exam', () => {
  it('come with their word', () => {
    const item = ExamItem.fromJson({
      word: { id: 81, word: 'umbrella' },
      questions: [
        {
          id: 5,
          type: 'multiple_choice_image',
          question: { id: 5, question: 'What is it?', choices: ['umbrella', 'coat'], image: [{ url: 'rain.svg' }] },
          answer: { answer: 'umbrella' },
          answer_language: 'en',
        },
      ],
    })
    // The answer has lost its wrapper here, and the type is the key from `ExamType` instead of the
    // text that was received.
    expect(item.questions[0]).toMatchObject({
      type: 'multipleChoiceImage',
      question: { choices: ['umbrella', 'coat'] },
      answer: 'umbrella',
    })
    expect(() => ExamItem.fromJson({ questions: [] })).toThrow('ExamItem.word: expected a value')
  })

  // Odd bodies and what remains of them: the id '12' becomes 12 but 3.5 becomes 0, as only whole
  // numbers count. Lists nested inside `question` win over an outer `choices`, and a list where
  // pairs belong gives no answer. An unknown type still keeps a text answer, while an imagination
  // card drops both parts.
  it.each([
    ['write_the_word', 'Write it', 'rain', { question: { id: undefined, question: undefined }, answer: 'rain' }],
    ['quick_recall_audio', { id: '12', question: { question: 7 } }, 'x', { question: { id: 12, question: '7' } }],
    ['quick_recall_image', { id: 3.5, question: 'Q' }, 'x', { question: { id: 0, question: 'Q', image: [] } }],
    [
      'matching_words',
      { question: { question: ['sky'], choices: ['blue'] }, choices: ['outer'] },
      { sky: 'blue' },
      { question: { question: ['sky'], choices: ['blue'] }, answer: { sky: 'blue' } },
    ],
    [
      'matching_words',
      { question: ['sky'], choices: 'blue' },
      ['sky'],
      { question: { question: ['sky'] }, answer: undefined },
    ],
    ['matching_visual', { choices: [1, 'a'] }, false, { question: { choices: ['1', 'a'] }, answer: false }],
    [
      'fill_in_the_blank_sentence',
      { question: 'S', choices: ['it', 'rains'], answer: { answer: ['it', 'rains'] } },
      ['it', 'rains'],
      { question: { answer: ['it', 'rains'] }, answer: ['it', 'rains'] },
    ],
    ['imagination_card', { question: 'Q' }, 'x', { question: undefined, answer: undefined }],
    ['', { question: 'Q' }, 'x', { type: undefined, question: undefined, answer: 'x' }],
  ])('of the type "%s" have their own body and answer', (type, body, answer, expected) => {
    expect(question(type, body, answer)).toMatchObject(expected)
  })

  it('fail without what they cannot do without', () => {
    expect(() => question('multiple_choice_image', {})).toThrow('choices: expected a value')
    // The inner `question` is an object, so the lists are looked for inside it, and none is there.
    expect(() => question('matching_words', { question: {} })).toThrow('expected a list')
    // Even without a body this type needs its answer: the wrapper exists but holds no list of
    // words.
    expect(() => Question.fromJson({ type: 'fill_in_the_blank_sentence', answer: {} })).toThrow('expected a list')
    expect(() => question('multiple_choice_sentence', { choices: ['it', 7] })).toThrow('expected a list of texts')
    expect(() => Question.fromJson({ type: 3 })).toThrow('expected a text')
  })
})

describe('an answer', () => {
  it('is compared and sent as one text', () => {
    const sent = (type: string, answer?: unknown) =>
      examAnswerToSubmitEntry(4, question(type, undefined, answer)).answer
    // A text is sent exactly as it is, blanks included; the trimming in `answerText` serves
    // comparison only.
    expect(sent('write_the_word', ' rain ')).toBe(' rain ')
    // Joining gives ' it  rains', and the trim takes only the outer blank, so two blanks stay in
    // the middle.
    expect(sent('fill_in_the_blank_sentence', [' it ', 'rains'])).toBe('it  rains')
    expect(sent('matching_words', { apple: 'red', sky: 'blue' })).toBe('{apple: red, sky: blue}')
    expect(sent('matching_visual', false)).toBe('false')
    // A list isn't pairs of words, so the answer is read as undefined and 'true' is sent in its
    // place.
    expect(sent('matching_words', ['sky'])).toBe('true')
    expect(sent('imagination_card')).toBe('true')
    // The question has no id, so its place in the sent list stands in for it.
    expect(examAnswerToSubmitEntry(1, Question.fromJson({})).question_id).toBe(1)
    expect(answerText(' rain ')).toBe('rain')
  })

  it('pairs words, but never with what every object has', () => {
    expect(pairEquals({ sky: 'blue' }, 'sky', 'blue')).toBe(true)
    // The invisible joiner and direction mark must not make two equal words differ; the next case
    // does the same for Arabic and Persian letter forms.
    expect(pairEquals({ rainbow: 'رنگین\u200cکمان' }, 'rainbow', '\u200fرنگینکمان')).toBe(true)
    expect(pairEquals({ key: 'كليد' }, 'key', 'کلید')).toBe(true)
    // `constructor` is inherited by plain objects and must not be found as a pair. Nothing found
    // and no partner given then count as equal.
    expect(pairEquals({ sky: 'blue' }, 'constructor', undefined)).toBe(true)
    expect(pairEquals(undefined, 'sky', 'blue')).toBe(false)
  })
})

it.each([
  ['review', 0, 'learningNewOnly'],
  ['review', 2, 'reviewOnly'],
  ['knewWords', undefined, 'reviewOnly'],
  ['learning', undefined, 'learningNewOnly'],
  ['leitner', undefined, 'learningAndReview'],
  [undefined, undefined, undefined],
] as const)('an exam started from %s at level %s runs %s', (start, level, flow) => {
  expect(flowFromStartPoint(start, level)).toBe(flow)
})

it('keeps the time left for the day', () => {
  // Months count from 0 in `Date`, so this is 5 March.
  const now = new Date(2026, 2, 5, 9)
  const cached = CachedExamTime.create({ remainingTimeSeconds: 300, cacheDate: localDay(now) })
  expect(cached.cacheDate).toBe('2026-03-05')
  // With 300 seconds left, a total of 200 can't be right any more, so the cache is outdated; a
  // total of 300 or 600 keeps it.
  expect([200, 300, 600].map(total => isOutdated(cached, total, now))).toEqual([true, false, false])
  // One minute past midnight is enough: the local day counts, not the hours gone by.
  expect(isOutdated(cached, 600, new Date(2026, 2, 6, 0, 1))).toBe(true)
})

it('has all levels, also those without statistics', () => {
  const { review_stats } = ReviewStateStats.fromJson({ review_stats: { level_2: { words_count: 8 } } })
  expect(review_stats).toMatchObject({ level_0: { words_count: undefined }, level_2: { words_count: 8 } })
  expect(ReviewStateStats.fromJson({}).review_stats.level_5.leitners_count).toBeUndefined()
})

// The first case hangs on rounding: 179 of 200 is 89.5 percent, which rounds to 90. The last one
// has no answers at all and must not divide by zero.
it.each([
  [179, 200, 'wonderful'],
  [7, 10, 'great'],
  [69, 100, 'good'],
  [0, 0, 'needsPractice'],
])('%i right answers of %i are %s', (correctCount, totalAnswered, status) => {
  expect(examResultStatus({ correctCount, totalAnswered, incorrectCount: 0, elapsed: 0 })).toBe(status)
})

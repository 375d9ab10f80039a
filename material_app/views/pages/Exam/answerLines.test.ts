/*
 * Runs a table of questions and given answers through answerLines and compares the lines it
 * returns. Each row is raw question data, an answer and the expected lines, and all rows share one
 * word.
 */
import { type ExamAnswer, Question } from 'shared/models/ExamItem.ts'
import { Word } from 'shared/models/Word.ts'
import { expect, it } from 'vitest'
import { answerLines } from './answerLines.ts'

const word = Word.create({ id: 1, word: 'rain', translation: 'باران' })

// The rows without a given line expect it to be left out: toEqual treats a property that is
// undefined like a missing one.
it.each<[object, ExamAnswer, object]>([
  [
    { type: 'multiple_choice_image', question: { question: 'باران', choices: [] } },
    'sun',
    { expected: 'rain = "باران"', given: 'sun' },
  ],
  [
    { type: 'fill_in_the_blank_word', question: { question: 'The {{WORD}} falls' } },
    'sun',
    { expected: 'rain', given: 'sun' },
  ],
  [{ type: 'write_the_translation', question: { question: 'rain' }, answer_language: 'fa' }, 'x', { expected: 'rain' }],
  [
    { type: 'matching_visual', question: { translation: 'برف' }, answer: { answer: false } },
    true,
    { expected: 'rain = "باران"', given: 'rain = "برف"' },
  ],
  [
    { type: 'matching_visual', question: { question: 'rain', translation: 'باریدن' }, answer: { answer: true } },
    false,
    { expected: 'rain = "باریدن"' },
  ],
  [{ type: 'imagination_card' }, false, { expected: 'rain = "باران"' }],
])('%o answered with %o says %o', (question, answer, lines) => {
  // The row is spread last, so its own answer replaces the default 'rain', as the matching rows do
  // with true or false.
  const asked = Question.fromJson({ answer: { answer: 'rain' }, ...question })
  expect(answerLines({ word, question: asked, is_learning: true }, answer)).toEqual(lines)
})

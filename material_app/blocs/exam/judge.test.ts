import { type ExamAnswer, Question } from 'shared/models/ExamItem.ts'
import { expect, it } from 'vitest'
import { judge } from './judge.ts'

it.each<[type: string, expected: unknown, given: ExamAnswer, isRight: boolean]>([
  ['write_the_word', ' rain ', 'rain', true],
  ['write_the_word', 'Africa', 'africa', true],
  ['multiple_choice_sentence', 'Polish', 'polish', false],
  ['write_the_word', 'ice cream', 'icecream', true],
  ['multiple_choice_sentence', 'ice cream', 'icecream', false],
  ['multiple_choice_sentence', '\u200fباران\u200e', 'باران ', true],
  ['multiple_choice_sentence', 'كتاب تازه‌اي', 'کتاب تازه‌ای', true],
  ['multiple_choice_sentence', 'Don’t  go to the cafe\u0301', "Don't go to the café", true],
  ['write_the_translation', 'می\u200cبارد', 'میبارد', true],
  ['write_the_word', 'What about …?', 'what about', true],
  ['write_what_you_hear', 'good-bye', 'good bye', true],
  ['write_the_word', "it's", 'its', false],
  ['multiple_choice_sentence', 'Nice!', 'Nice?', false],
  ['write_the_translation', 'آسمان', 'اسمان', true],
  ['write_the_translation', 'آسمان', 'آسمون', false],
  ['write_the_word', undefined, '', false],
  ['write_the_word', '…?', '!', false],
  ['matching_visual', false, false, true],
  ['matching_visual', false, true, false],
  ['fill_in_the_blank_sentence', [' it ', 'rains'], ['it', 'rains'], true],
  ['fill_in_the_blank_sentence', ['it', 'rains'], ['rains', 'it'], false],
  ['fill_in_the_blank_sentence', ['The', 'cat', 'saw', 'the', 'dog'], ['the', 'cat', 'saw', 'The', 'dog'], true],
  ['fill_in_the_blank_sentence', [], [], false],
  ['matching_words', { sky: 'blue' }, { sky: 'blue' }, true],
  ['imagination_card', undefined, 'true', true],
  ['imagination_card', undefined, false, false],
])('an answer to %s that expects %j: %j is right: %s', (type, expected, given, isRight) => {
  expect(judge(Question.fromJson({ id: 1, type, answer: { answer: expected } }), given)).toBe(isRight)
})

/*
 * Checks that typedAnswer picks one plain answer out of dictionary-style text, and that judge
 * agrees with the pick. Each case goes through one helper, which builds a question, takes the
 * typed answer and has it judged before handing it back for comparison.
 */
import { Question } from 'shared/models/ExamItem.ts'
import { expect, it } from 'vitest'
import { judge } from './judge.ts'
import { typedAnswer } from './typedAnswer.ts'

const typed = (type: string, question: string, answer: string) => {
  // The snake_case type has to come out of fromJson as the camelCase one that typedAnswer compares
  // with, or the answer would come back untouched.
  const asked = Question.fromJson({ type, question: { question }, answer: { answer } })
  const first = typedAnswer(asked)
  // Who knows the whole entry isn't wrong.
  expect([judge(asked, first), judge(asked, answer), judge(asked, `${first}ش`)]).toEqual([true, true, false])
  return first
}

// For "spring" the list numbers split the text into an empty part, بهار and فنر, and the first
// part with a letter or digit wins. "the" consists of a note alone, so it is kept whole.
it.each([
  ['learn', 'یاد گرفتن، آموختن', 'یاد گرفتن'],
  ['moon', 'ماه (در آسمان، شب‌ها)؛ قمر', 'ماه'],
  ['seal', '(حیوان (دریایی)) خوک آبی/فک', 'خوک آبی'],
  ['current', 'جاری [آب، برق', 'جاری'],
  ['spring', '۱- بهار ۲- فنر', 'بهار'],
  ['light', '(1) نور (2) سبک', 'نور'],
  ['watch', 'n. ساعت vt. & vi. تماشا کردن', 'ساعت'],
  ['quick', 'adj. & adv.: تند، سریع', 'تند'],
  ['PC', 'PC (رایانه)', 'PC'],
  ['of', 'ـِ (کسره)، از', 'از'],
  ['date', 'تاریخ - قرار ملاقات', 'تاریخ'],
  ['the', '(حرف تعریف)', '(حرف تعریف)'],
  ['thousand', '۱،۰۰۰', '۱،۰۰۰'],
  ['and/or', 'و/یا', 'و/یا'],
  ['I came, I saw, I conquered', 'آمدم، دیدم، پیروز شدم', 'آمدم، دیدم، پیروز شدم'],
])('of "%s", which means "%s", "%s" is typed', (word, meanings, first) => {
  expect(typed('write_the_translation', word, meanings)).toBe(first)
})

it('an English word is typed without its notes, unless they are heard', () => {
  expect(typed('write_the_word', 'رنگ', 'colo(u)r')).toBe('color')
  expect(typed('write_the_word', 'برداشتن', 'pick up (something)')).toBe('pick up')
  // What is heard includes the note, so this type returns the answer unchanged.
  expect(typed('write_what_you_hear', '', 'pick up (something)')).toBe('pick up (something)')
})

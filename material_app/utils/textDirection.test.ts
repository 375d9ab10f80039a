/*
 * Pins down how the direction of a text is told from its words, and how names are set apart when
 * they are put into a sentence. The last tests feed the output of `withValues` back into
 * `textDirectionOfText`, because the marks written by one are read by the other.
 */
import { expect, it } from 'vitest'
import { isMixed, textDirectionOfText } from './textDirection.ts'
import { withValues } from './texts.ts'

// In "What does «سلام» mean?" one word of four is Persian, and 1 is not above 4 × 0.4, so it stays
// ltr.
it.each([
  ['Netflix این فیلم را ندارد، …!', 'rtl'],
  ['IELTS واژه‌های من', 'rtl'],
  ['فیلم The Green Book', 'rtl'],
  ['👍 «گرامر» Present Perfect Continuous', 'rtl'],
  ['«کتاب سبز» (۲۰۱۸)', 'rtl'],
  ['12 مرد خشمگین', 'rtl'],
  ['ببین https://example.org/a http://example.org/b', 'rtl'],
  ['What does «سلام» mean?', 'ltr'],
  ['سلام means hello', 'rtl'],
  ['۲۰۱۸ 👍🏽', 'ltr'],
  ['', 'ltr'],
])('reads "%s" as %s', (text, direction) => expect(textDirectionOfText(text)).toBe(direction))

// Single digits don't count: "2:45" has two with one sign between them, "۲، قسمت ۳" has not.
it.each([
  ['کتاب سبز The Green Book', true],
  ['The Salesman (فروشنده)', true],
  ['رویداد سال ۱۴۰۵', true],
  ['ساعت 2:45', true],
  ['فصل ۲، قسمت ۳', undefined],
  ['کتاب سبز', undefined],
  ['12 Angry Men', undefined],
])('tells whether "%s" runs both ways', (text, mixed) => expect(isMixed(text)).toBe(mixed))

it('keeps a name apart from a sentence that runs the other way', () => {
  const [sara, box] = ['Sara (سارا) M.', 'IELTS واژه‌های من!']
  expect(withValues('{count} واژه از {sara}', { count: 3, sara }, 'fa')).toBe(`۳ واژه از \u2066${sara}\u2069`)
  expect(withValues('{box}: {count} واژه', { box, count: 3 }, 'fa')).toBe(`\u2067${box}\u2069: ۳ واژه`)
  expect(withValues('واژه‌های {box}', { box: 'کتاب سبز' }, 'fa')).toBe('واژه‌های کتاب سبز')
  expect(withValues('Words of {box}', { box }, 'en')).toBe(`Words of \u2067${box}\u2069`)
})

it('goes by the words of a sentence, not by the name within it', () => {
  // With the name counted, two Persian words of three would turn this sentence to rtl.
  expect(textDirectionOfText(withValues('by {name}', { name: 'مینا رحیمی' }, 'en'))).toBe('ltr')
  expect(textDirectionOfText(withValues('از {name}', { name: 'Jack and Friends' }, 'fa'))).toBe('rtl')
  // Nothing but quotes is left without the name, so here the name decides.
  expect(textDirectionOfText(withValues('«{name}»', { name: 'مینا رحیمی' }, 'en'))).toBe('rtl')
})

/*
 * Compares what withoutMarkup makes of each written text with the text to be shown.
 */
import { expect, it } from 'vitest'
import { withoutMarkup } from './withoutMarkup.ts'

// The last row keeps its "<" because a tag needs a letter there, at most after a slash.
it.each([
  ['<b>New</b> episode<br/>of <font color="#f00">Baran</font>', 'New episode\nof Baran'],
  ['<p>امشب با &laquo;باران&raquo;</p>\n<p dir="rtl">می&zwnj;خواهید&hellip;</p>', 'امشب با «باران»\nمی\u200cخواهید…'],
  ['Tom &amp; Jerry: &lt;3 &#128512; &unknown;', 'Tom & Jerry: <3 😀 &unknown;'],
  ['2 < 3 and 5 > 4', '2 < 3 and 5 > 4'],
])('%s', (written, shown) => {
  expect(withoutMarkup(written)).toBe(shown)
})

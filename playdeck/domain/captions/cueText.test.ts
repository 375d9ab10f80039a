/*
 * Checks what is left of a cue once styling, entities, music tags and commas are gone, using the
 * default that leaves the order of rows as it is.
 */
import { expect, it } from 'vitest'
import { cleanCueText } from './cueText.ts'

// Brackets go only from rows with Persian letters. "1,000" closes up because exactly three digits
// follow the comma, while in "5,6,7" a space has to keep the numbers apart.
it.each([
  ['{\\an8}Hello, <i>world</i> [MUSIC]', 'Hello world'],
  ['[ موسیقی ]', ''],
  ['(Door opens)\n- Who, [sighs]me,(again)?', '(Door opens) - Who [sighs]me (again)?'],
  ['[علی] سلام (می‌خندد)، بیا', 'علی سلام می‌خندد، بیا'],
  ['First\\Nsecond\\hthird<br/>fourth', 'First second third fourth'],
  ['I do!  "Yes," she said.', 'I do! "Yes" she said.'],
  ['yes,no "no",yes', 'yes no "no" yes'],
  ['1,000 or 5,6,7', '1000 or 5 6 7'],
  ['he/she/they /i/ we', 'he/she/they we'],
  ['un<i>believ</i>able', 'unbelievable'],
  ['<font color="#fff">One.</font><font>Two.</font>', 'One. Two.'],
  ['<c>Sing</c><00:01.500><c> along</c>', 'Sing along'],
  ['5 < 6 > 3 <3', '5 < 6 > 3 <3'],
  ['a {b {c} d} } e', 'a } e'],
  ['{\\an8 Hello {there', 'Hello there'],
  [
    'Tom &amp; Jerry&nbsp;&#39;s &#x1F600; &lt;3 &constructor; &#99999999;',
    "Tom & Jerry 's 😀 <3 &constructor; &#99999999;",
  ],
  ['&laquo;می&zwnj;خواهم&raquo;', '«می\u200cخواهم»'],
  ['خانه\u200fی &lrm;من و خانه&lrm;ی تو', 'خانه\u200cی \u200eمن و خانه\u200cی تو'],
  ['Broken \ud83d letter &#xd83d; 😀', 'Broken \ufffd letter \ufffd 😀'],
])('reads %j', (cue, text) => {
  expect(cleanCueText(cue)).toBe(text)
})

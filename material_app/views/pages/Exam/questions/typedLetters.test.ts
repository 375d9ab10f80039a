/*
 * Checks how an answer is split into keys, and what text comes of pressing them. `play` turns a
 * short script into calls of the functions under test, carrying the typed entries from one sign to
 * the next, and returns the text they write. Both tables use English and Persian answers, as
 * hidden signs and variants of a letter matter in the latter.
 */
import { expect, it } from 'vitest'
import { keyFor, keysOf, pressKey, pressSpace, revealLetter, type Typed, typedText } from './typedLetters.ts'

/**
 * Starts with a right-to-left mark and has a half-space in the middle. Neither gets a key, but the
 * half-space must return in the written text, while the mark must not.
 */
const rainbow = '\u200fرنگین\u200cکمان'

it.each([
  ['ice cream', 'i c e c r e a m'],
  [' cat ', 'c a t'],
  ['café', 'c a f é'],
  ['قطعاً', 'ق ط ع اً'],
  [rainbow, 'ر ن گ ی ن ک م ا ن'],
  ['What about …?', 'W h a t a b o u t'],
  ['look\u00ading', 'l o o k i n g'],
  ["It's well-known.", "I t ' s w e l l - k n o w n"],
  ['', ''],
])('"%s" is typed with the keys %s', (answer, keys) => {
  expect(keysOf(answer).join(' ')).toBe(keys)
})

/** Presses what the script says: letters as a device types them, "?" for a hint, "<" for backspace. */
function play(answer: string, script: string, keys = keysOf(answer)): string {
  let typed: Typed = []
  for (const sign of script) {
    // Looked up for every sign, but used in the last branch alone. A letter without a free key
    // gives undefined and changes nothing: the "x" of "APPxLE" is passed over.
    const key = keyFor(sign, typed, keys, answer)
    if (sign === '?') typed = revealLetter(typed, keys, answer)
    else if (sign === '<') typed = typed.slice(0, -1)
    else if (sign === ' ') typed = pressSpace(typed)
    else if (key !== undefined) typed = pressKey(typed, key)
  }
  return typedText(typed, keys, answer)
}

// A hint drops what follows the first wrong letter. For "pa?" the "p" is already wrong at the
// first place, so one letter is revealed and "a" remains.
it.each([
  ['apple', 'appple', 'apple'],
  ['apple', 'APPxLE', 'apple'],
  ['apple', 'al<<appl<le', 'apple'],
  ['apple', '???', 'app'],
  ['apple', 'ap?', 'app'],
  ['apple', 'pa?', 'a'],
  ['Africa', 'afr?', 'Afri'],
  ['apple', '??<?', 'ap'],
  ['apple', '???????', 'apple'],
  ['ice cream', '  ice  ', ' ice '],
  ['ice cream', 'ice?', 'ice c'],
  ['what … for?', 'whatf?', 'what fo'],
  ['Polish pop', 'polishpop', 'Polishpop'],
  ['co‐op', 'co-op', 'co‐op'],
  ['یک', 'يك', 'یک'],
  ['آسمان', 'اسمان', 'آسمان'],
  ['مسئله', 'مسیله', 'مسئله'],
  [rainbow, 'رنگینکمان', 'رنگین\u200cکمان'],
  [rainbow, '??????', 'رنگین\u200cک'],
  ['', 'a?<', ''],
])('for "%s", pressing "%s" writes "%s"', (answer, script, text) => {
  expect(play(answer, script)).toBe(text)
})

it('hints at an answer whatever the order of its keys', () => {
  // The places of the keys differ from those in the answer: "app" takes keys 4, 1 and 3 of
  // "lpepa", and the hint then adds key 0, the "l".
  expect(play('apple', 'app?', [...'lpepa'])).toBe('appl')
})

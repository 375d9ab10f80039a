/*
 * Checks the turning of capitals into sentence case, above all the words that keep theirs:
 * acronyms, numerals, titles and the pronoun "I".
 */
import { expect, it } from 'vitest'
import { normalizeSubtitleCase } from './normalizeSubtitleCase.ts'

// "OK BYE" has five capitals, one too few to be judged, "OKAY BYE" seven. The dash in "5 - AM"
// does not count as the word before, so the 5 still makes it a time.
it.each([
  ['WHERE ARE YOU GOING? TO THE SEA.', 'Where are you going? To the sea.'],
  ['ONE small LETTER CHANGES NOTHING', 'ONE small LETTER CHANGES NOTHING'],
  ['OK BYE', 'OK BYE'],
  ['OKAY BYE', 'Okay bye'],
  ['YES I\'M SURE "I CAN!" HE SAID', 'Yes I\'m sure "I can!" He said'],
  ['WHERE WE MEET AT 5 - AM', 'Where we meet at 5 - AM'],
  ['THAT IS WHAT I AM', 'That is what I am'],
  ['HMM - THE FBI TOOK E.T. TO HENRY VIII', 'HMM - the FBI took E.T. to henry VIII'],
  ['LISTEN… MR BROWN IS LATE. DR. GREEN TOO', 'Listen… Mr Brown is late. Dr. Green too'],
  ['J.R. MET MR. AND MRS. SMITH JR TODAY', 'J.R. met Mr. and Mrs. Smith Jr today'],
  ["I'D TELL US WHO’D LIKE ICE, BUT THE TV’S ON", "I'd tell us who’d like ice, but the TV’s on"],
  ["THE U.S. WON'T LET I-I'M RIP", "The U.S. won't let I-I'm rip"],
  ['[MRS. GREEN SIGHS] WHERE (MAN ON TV) ARE YOU?', '[Mrs. Green sighs] Where (man on TV) are you?'],
  ['5TH STREET, MAY 21ST. 80S MUSIC', '5th street, may 21st. 80s music'],
  ['« LISTEN » … CAFÉ 😀 BCDFGHJ', '« Listen » … CafÉ 😀 bcdfghj'],
])('writes %j as %j', (line, written) => {
  expect(normalizeSubtitleCase(line)).toBe(written)
})

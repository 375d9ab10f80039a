/*
 * Checks how a line is split into the words that can be tapped, and which form of each is looked
 * up. The second table runs on the tokens that the first one tests.
 */
import { expect, it } from 'vitest'
import { dictionaryForm, subtitleTokens } from './subtitleTokens.ts'

it.each([
  ['Is it well-known? I don’t think so!', ['Is', 'it', 'well-known', 'I', "don't", 'think', 'so']],
  ['"take" left… ♪left ‘now’ (Élan)', ['take', 'left', 'left', 'now', 'Élan']],
  ['he/she/they in the U.S. at 5:30 for $1.50', ['he/she/they', 'in', 'the', 'U.S', 'at', '5:30', 'for', '1.50']],
  ['wait...what—no--yes!No', ['wait', 'what', 'no', 'yes', 'No']],
  ["Kill 'em all, ’Cause I can", ['Kill', "'em", 'all', "'Cause", 'I', 'can']],
  ["'cause' is what 'Emily' said", ['cause', 'is', 'what', 'Emily', 'said']],
  ['salt & pepper, R&B &c.', ['salt', '&', 'pepper', 'R&B', 'c']],
  ["rock 'n' roll, rock n’ roll or rock'n'roll", ['rock', "'n'", 'roll', 'rock', "n'", 'roll', 'or', "rock'n'roll"]],
  ['W-w-wait! I-I’m… th-that yo-yo on D-Day', ['wait', "I'm", 'that', 'yo-yo', 'on', 'D-Day']],
  ['سلام - ♪ hi 😀 ❤️ I ❤️you', ['hi', 'I', 'you']],
])('finds the words of %j', (text, words) => {
  const tokens = subtitleTokens(text)
  expect(tokens.map(({ word }) => word)).toEqual(words)
  // Start and end must point into the text as written, so the curly apostrophe is made plain only
  // after slicing.
  expect(tokens.map(({ start, end }) => text.slice(start, end).replace('’', "'"))).toEqual(words)
})

// The mark after "goin" lies outside the token, so the whole text is needed. "begin'" stays
// because a quote was opened before it; "'Cause" and "'em" open none, so "singin’" still gets its
// g.
it.each([
  ["It's one's own, so who's THERE'S James's brother’s", "It's one's own so who's THERE'S James brother"],
  ["'Cause I'm goin' WALKIN' with 'em, singin’", "'Cause I'm going WALKING with 'em singing"],
  ["He said 'begin' and 'we begin'", 'He said begin and we begin'],
  ["the skin' of the mountain'", 'the skin of the mountain'],
])('knows what a dictionary has for the words of %j', (text, forms) => {
  expect(
    subtitleTokens(text)
      .map(token => dictionaryForm(text, token))
      .join(' '),
  ).toBe(forms)
})

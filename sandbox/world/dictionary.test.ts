import { expect, it } from 'vitest'
import { films } from './catalogue.ts'
import { explain, lookUp, translate } from './dictionary.ts'

/** What can be tapped in a film's subtitles, as it stands there: so many words in a row. */
const lines = new Set(films.flatMap(({ recording }) => recording.cues.map(({ en }) => en)))
const tapped = [...lines].map(line => line.replace(/(?<!\S)- |\b(\w)-(?=\1)/gi, '').split(/[\s—–]+/))
const runsOf = (length: number) =>
  tapped.flatMap(words => words.slice(length - 1).map((_, i) => words.slice(i, i + length).join(' ')))

it('knows every word of the subtitles but one, to show what that looks like', () => {
  const unknown = runsOf(1).filter(word => /\p{L}/u.test(word) && !lookUp(word)?.translations.length)
  expect(new Set(unknown)).toEqual(new Set(['lazy']))
})

it('puts together what some words in a row mean, and says so', () => {
  const unknown = [2, 3, 4].flatMap(runsOf).filter(run => !explain(run)?.translations[0])
  expect(new Set(unknown)).toEqual(new Set())
  const guessed = explain('the yellow umbrella')
  expect(guessed && translate(guessed, 'farsi')).toMatchObject({ translations: ['چتر زرد'], from_ai: true })
  expect(explain('yellow qwrtz')).toBeUndefined()
})

it('finds a headword by its forms, and phrases', () => {
  const went = lookUp('“Went,”')
  expect(went && translate(went, 'farsi')).toMatchObject({ word: 'go', translations: expect.arrayContaining(['رفتن']) })
  expect(lookUp('Don’t')?.word).toBe("don't")
  expect(lookUp('as if')).toMatchObject({ type: 'phrase', translations: [expect.any(String)] })
})

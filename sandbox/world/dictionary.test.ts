import { expect, it } from 'vitest'
import { films } from './catalogue.ts'
import { lookUp, translate } from './dictionary.ts'

it('knows every word of the subtitles, as it stands there', () => {
  const tapped = films.flatMap(({ recording }) => recording.cues.flatMap(({ en }) => en.split(/[\s—–]+/)))
  const unknown = tapped.filter(word => /\p{L}/u.test(word) && !lookUp(word))
  expect(new Set(unknown)).toEqual(new Set())
})

it('finds a headword by its forms, and phrases', () => {
  const went = lookUp('“Went,”')
  expect(went && translate(went, 'farsi')).toMatchObject({ word: 'go', translations: expect.arrayContaining(['رفتن']) })
  expect(lookUp('Don’t')?.word).toBe("don't")
  expect(lookUp('as if')).toMatchObject({ type: 'phrase', translations: [expect.any(String)] })
})

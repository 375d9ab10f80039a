/*
 * Checks by language code alone which captions a tap leaves, and in which order.
 */
import { expect, it } from 'vitest'
import { toggledCaptions } from './toggledCaptions.ts'

/**
 * Splitting an empty string still gives one empty piece, which is dropped so that '' means no
 * captions.
 */
const captions = (languages: string) =>
  languages.split(' ').flatMap(language => (language ? [{ language, label: '' }] : []))

it.each([
  ['', 'fa', 'fa'],
  ['en', 'fa', 'en fa'],
  ['fa', 'en', 'en fa'],
  ['per', 'eng', 'eng per'],
  ['en fa', 'de', 'en fa'],
  ['en fa', 'en', 'fa'],
])('with captions in "%s", a tap on %s leaves "%s"', (active, tapped, left) => {
  const [caption] = captions(tapped)
  expect(caption && toggledCaptions(captions(active), caption)).toEqual(captions(left))
})

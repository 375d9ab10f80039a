/*
 * Checks the dictionary against the subtitles of all films in the catalogue, so a new film or a
 * changed line can fail here until its words are known. Lines are cut into words and runs of
 * words, as a viewer could tap them, and handed to `lookUp` or `explain`. The other tests pin down
 * single cases: word order in Persian, forms of a headword, and phrases.
 */
import { expect, it } from 'vitest'
import { films } from './catalogue.ts'
import { entries, explain, lookUp, translate } from './dictionary.ts'

/** What can be tapped in a film's subtitles, as it stands there: so many words in a row. */
const lines = new Set(films.flatMap(({ recording }) => recording.cues.map(({ en }) => en)))
/**
 * Drops the dash that opens a speaker's line and the repeated letter of a stutter, so "W-who"
 * becomes "who". Long dashes part words just as spaces do.
 */
const tapped = [...lines].map(line => line.replace(/(?<!\S)- |\b(\w)-(?=\1)/gi, '').split(/[\s—–]+/))
/**
 * Five words give three runs of three; a line shorter than `length` gives none. Runs never cross
 * from one line into the next.
 */
const runsOf = (length: number) =>
  tapped.flatMap(words => words.slice(length - 1).map((_, i) => words.slice(i, i + length).join(' ')))

it('knows every word of the subtitles but one, to show what that looks like', () => {
  // An entry without translations counts as unknown, too. Pieces without a letter, such as
  // numbers, are passed over.
  const unknown = runsOf(1).filter(word => /\p{L}/u.test(word) && !lookUp(word)?.translations.length)
  // Fails in both directions: also when "lazy" becomes known or leaves the subtitles.
  expect(new Set(unknown)).toEqual(new Set(['lazy']))
})

it('knows every synonym and opposite that it names', () => {
  const related = entries.flatMap(({ synonyms, antonyms }) => [...synonyms, ...antonyms])
  expect(related.filter(word => !lookUp(word)?.translations.length)).toEqual([])
})

it('puts together what some words in a row mean, and says so', () => {
  const unknown = [2, 3, 4].flatMap(runsOf).filter(run => !explain(run)?.translations[0])
  expect(new Set(unknown)).toEqual(new Set())
  const guessed = explain('the yellow umbrella')
  expect(guessed && translate(guessed, 'farsi')).toMatchObject({ translations: ['چتر زرد'], from_ai: true })
  expect(explain('yellow qwrtz')).toBeUndefined()
  // One whose words can't all be pronounced is not pronounced at all.
  const sounds = ['the old lighthouse', 'fell asleep early'].map(text => explain(text)?.pronunciation)
  expect(sounds).toEqual(['/ðə əʊld ˈlaɪthaʊs/', ''])
})

it.each([
  ['night train', 'قطار شب'],
  ['my brother', 'برادر من'],
  ['her voice', 'صدای او'],
  ['Ali’s little sister', 'خواهر کوچک علی'],
  ['a simple wooden bowl', 'یک کاسهٔ چوبی ساده'],
  ['a metal box', 'یک جعبهٔ فلزی'],
  ['in a high voice', 'در یک صدای نازک'],
  ['last summer', 'تابستان گذشته'],
  ['the same light', 'همان نور'],
  ['the bowl and the red apple', 'کاسه و سیب قرمز'],
])('says “%s” in the order of Persian', (english, persian) => {
  expect(explain(english)?.translations).toEqual([persian])
})

it('finds a headword by its forms, and phrases', () => {
  const went = lookUp('“Went,”')
  expect(went && translate(went, 'farsi')).toMatchObject({ word: 'go', translations: expect.arrayContaining(['رفتن']) })
  expect(lookUp('Don’t')?.word).toBe("don't")
  expect(lookUp('as if')).toMatchObject({ type: 'phrase', translations: [expect.any(String)] })
})

it('calls a phrase the same in a list of the film and when it is tapped there', () => {
  const heard = films.flatMap(({ recording }) => [...recording.phrases.values()])
  // Compares by identity, so an equal copy of the entry would not pass.
  expect(heard.filter(({ form, entry }) => lookUp(form) !== entry)).toEqual([])
  const forms = new Set(heard.map(({ form }) => form))
  expect(forms).toContain('fell asleep')
  // "The dog said nothing, but …"
  expect(forms).not.toContain('nothing but')
})

it.each([
  ['answered', 'verb', 'پاسخ دادن'],
  ['answers', 'noun', 'پاسخ'],
  ['lit', 'verb', 'روشن کردن'],
  ['cleaned', 'verb', 'تمیز کردن'],
  ['cleaner', 'adjective', 'تمیز'],
])('knows that “%s” is a form of a %s', (form, type, translation) => {
  // An unknown form gives no translations, so the next line fails with a plain message instead of
  // a TypeError.
  const { word = '', translations } = lookUp(form) ?? {}
  expect(translations?.[0]).toBe(translation)
  const headword = lookUp(word)
  expect(headword && translate(headword, 'farsi').types).toContainEqual({ type, word: form, pronunciation: '' })
})

/*
 * Checks the words of a box and the dictionary's answers about words, from full answers to sparse
 * or untidy ones. Much of it concerns the difference between a value that is missing, one that is
 * empty and one that nobody knows, as each is read in its own way. `umbrella` serves both as a
 * word of a box and as the answer to adding one.
 */
import { describe, expect, it } from 'vitest'
import { addWordStatus, Translate, WordCheckResponse } from './Translate.ts'
import { AddWordAnswer, categoryIds, Word } from './Word.ts'

/**
 * The last two categories are there to be odd: a number, which is no category, and an object
 * without an id.
 */
const umbrella = {
  id: 81,
  leitner_id: 7,
  word: 'umbrella',
  translation: 'چتر',
  synonyms: 'a thing that keeps the rain off you',
  type: 'noun',
  knowledge_status: 'learning',
  learning_level: 2,
  is_difficult: true,
  categories: [{ id: 4, name: 'Weather', image: [{ url: 'rain.svg' }] }, 12, {}],
}

describe('a word of a box', () => {
  it('is read with its categories, less what is none', () => {
    const word = Word.fromJson(umbrella)
    expect(word).toMatchObject({ translation: 'چتر', knowledge_status: 'learning', learning_level: 2, image: [] })
    expect(word.categories?.[0]).toMatchObject({ name: 'Weather', images: [{ url: 'rain.svg' }] })
    // The 12 is dropped on reading. The empty object stays a category, and `categoryIds` gives it
    // 0 for its missing id.
    expect(categoryIds(word)).toEqual([4, 0])
    // A single object in place of a list gives an empty list, whereas missing categories would
    // stay undefined.
    expect(Word.fromJson({ categories: { id: 4 } }).categories).toEqual([])
  })

  // Null and the empty text are turned into 'none' before the field is read. 'forgotten' passes
  // through unchanged and then matches no member, so it ends as undefined.
  it.each([
    [undefined, undefined],
    [null, 'none'],
    ['', 'none'],
    ['skipped', 'skipped'],
    ['forgotten', undefined],
  ])('with the status %j is known as %s', (knowledge_status, expected) => {
    expect(Word.fromJson({ knowledge_status }).knowledge_status).toBe(expected)
  })

  it('keeps the colour of its new box to itself', () => {
    const coloured = Word.copyWith(Word.fromJson(umbrella), { color: 0xff41d0b6 })
    // The colour is among the fields that `equals` skips, so a word that was just added still
    // equals the same word read again.
    expect(Word.equals(coloured, Word.fromJson(umbrella))).toBe(true)
    expect(Word.toJson(coloured)).not.toHaveProperty('color')
  })
})

it('tells the added word from the box that already holds it', () => {
  // Only a status of exactly true yields a word. Null is treated like false, so the data is read
  // as a box.
  const added = (status: boolean | null, data: unknown) => AddWordAnswer.fromAnswer({ status, data })
  expect(added(true, umbrella)).toMatchObject({ id: 81, word: 'umbrella' })
  expect(added(false, { id: 5, name: 'Travel' })).toMatchObject({ id: 5, name: 'Travel', state: 'starting' })
  expect(added(null, { id: 5 })).not.toHaveProperty('word')
  // A list is no JSON object, so there is neither a word nor a box to return.
  expect(added(true, [])).toBeUndefined()
})

it('reads a translation also where it says nothing but the meanings', () => {
  const answer = {
    word: 'umbrella',
    translations: ['چتر'],
    pronunciation: '/ʌmˈbrelə/',
    type: 'noun',
    synonyms: ['parasol'],
    antonyms: [],
    types: [{ type: 'plural', word: 'umbrellas' }],
    examples: [{ example: 'Take your umbrella.', translate: 'چترت را ببر.' }],
  }
  expect(Translate.fromJson(answer)).toMatchObject({ from_ai: false, types: [{ pronunciation: '' }] })
  const { word, translations } = answer
  const nothingMore = { type: '', pronunciation: '', synonyms: [], antonyms: [], types: [], examples: [] }
  // Each field but the word and its translations has an empty default, so callers needn't check
  // for undefined.
  expect(Translate.fromJson({ word, translations })).toMatchObject({ word, translations, ...nothingMore })
  expect(() => Translate.fromJson({ word })).toThrow('Translate.translations: expected a value')
})

// The places are filtered after their texts are cleaned, so '&nbsp;' counts as empty too. A form
// needs its word to stay, even if it has a type, while an example stays with either of its two
// texts.
it('reads what a dictionary wrote for web pages, less the places that it left empty', () => {
  const answer = {
    word: 'sea',
    translations: ['', '<i>(اسم)</i> دریا', '&nbsp;'],
    type: '<i>n.</i>',
    antonyms: ['', 'land'],
    types: [{ type: 'plural', word: '' }],
    examples: [{ example: '' }, { example: 'It led &lt;sb&gt; to the sea.', translate: 'او را به دریا برد.' }],
  }
  // '&lt;sb&gt;' has to come out as '<sb>'. Tags must therefore be removed before entities are
  // decoded, or the placeholder would be taken for a tag and lost.
  expect(Translate.fromJson(answer)).toMatchObject({
    translations: ['(اسم) دریا'],
    type: 'n.',
    antonyms: ['land'],
    types: [],
    examples: [{ example: 'It led <sb> to the sea.', translate: 'او را به دریا برد.' }],
  })
  expect(Word.fromJson({ translation: '<b>دریا</b>' }).translation).toBe('دریا')
})

// 'too_long' is no member of the enumeration, so the word is refused as 'invalid_word'.
it.each([
  ['valid', 'valid'],
  ['invalid_spell', 'invalid_spell'],
  ['too_long', 'invalid_word'],
])('takes the verdict %s on a typed word as %s', (status, expected) => {
  expect(addWordStatus(WordCheckResponse.fromJson({ word: 'umbrela', status }))).toBe(expected)
})

it('suggests names and phrases, too, which have no part of speech', () => {
  const { data } = WordCheckResponse.fromJson({ word: 'pari', status: 'invalid_spell', data: [{ word: 'Paris' }] })
  // The missing type and translation become empty texts, and the suggestion is kept, as it needs
  // nothing but its word.
  expect(data).toEqual([{ word: 'Paris', type: '', translation: '' }])
})

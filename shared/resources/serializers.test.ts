/*
 * Checks that `typeDecoders` finds a decoder by a payload's name and that it copes with the many
 * shapes in which the same data can arrive. Most tests are tables: a row gives a name, an answer
 * and the part of the outcome that matters. They run through `readResponse`, so the envelope
 * around the data is read as well. Two tests also pass values known beforehand, which have to
 * reach the right records.
 */
import { expect, it } from 'vitest'
import { readResponse } from '../models/ResponseEntity.ts'
import { typeDecoders } from './serializers.ts'

/**
 * Returns only the data of the answer. The status is true unless the answer brings its own, as the
 * `AddWordAnswer` row does with false. An unknown name throws here, so a misspelt row can't pass
 * as a payload without data.
 */
function payload(typeName: string, answer: object): unknown {
  const type = typeDecoders.get(typeName)
  if (!type) throw new Error(`no decoder for ${typeName}`)
  return readResponse(type, { status: true, ...answer }).data
}

it('takes what is known anyway for what an answer leaves out', () => {
  const read = (data: object, name: string) =>
    readResponse(typeDecoders.get(name) as never, { status: true, data }, { id: 4 }).data
  // The null id takes the known 4, while 7 is the item's own and must not be overwritten.
  const episodes = [{ id: null, title: 'Tea' }, { id: 7 }]
  expect(read({ result: episodes }, 'PageAbleContent<Episode>')).toMatchObject({
    result: [{ id: 4, title: 'Tea' }, { id: 7 }],
  })
  // The known id belongs to the series itself; the episode inside keeps its own 9 and receives the
  // 4 as `series_id`.
  expect(read({ featured_episode: { id: 9 } }, 'Series')).toMatchObject({
    id: 4,
    featured_episode: { id: 9, series_id: 4 },
  })
  // Of nothing, nothing is known.
  expect([read({}, 'Series'), read({}, 'List<Word>.items')]).toEqual([undefined, []])
})

const stories = { title: 'New', is_top_rated: true, items: [{ id: 1 }] }
const movies = [{ id: 81, title: 'Night trains' }]

// An empty list, object or text can stand for "no data": a `User` is then undefined, a list is [].
// The word after the dot in a name is the key under which the list may lie, so `List<Word>.items`
// reads `data.items`. A page's `meta` may stand inside `data` or beside it.
it.each([
  ['Word', { data: { id: 5, word: 'rain' } }, { word: 'rain' }],
  ['AddWordAnswer', { status: false, data: { id: 5, name: 'Travel' } }, { name: 'Travel' }],
  ['CodeResponse', { data: { code: 12345, expire_time: 90 } }, { expire_time: 90 }],
  ['User', { data: [] }, undefined],
  ['User', { data: {} }, undefined],
  ['User', { data: '' }, undefined],
  ['User', { data: [{ username: 'sara' }] }, { username: 'sara' }],
  ['PageAbleContent<Movie>', { data: '' }, {}],
  ['List<DailyCheckInItem>.data', { data: {} }, []],
  ['SelectedLeitnerColors', { data: [] }, { colors: [] }],
  ['Media', { data: { id: 4, seasons_count: 2 } }, { kind: 'series' }],
  ['List<DailyCheckInItem>.data', { data: [{ status: 3 }, { date: '2026-03-01' }] }, [{ status: 'none' }, {}]],
  ['List<ExamItem>.data', { data: [{ word: { id: 5 }, questions: [] }] }, [{ word: { id: 5 } }]],
  ['List<Word>.items', { data: { items: [{ id: 5 }] } }, [{ id: 5 }]],
  ['List<Movie>.result', { data: { result: movies } }, movies],
  ['List<NotificationDataModel>.data', { data: ['{"title":"Hello"}'] }, [{ title: 'Hello' }]],
  ['List<NotificationTypeInfo>', { data: null }, []],
  ['List<Word>.items', { data: null }, []],
  ['PageAbleContent<Movie>', { data: { result: movies, meta: { last_page: 3 } } }, { result: movies }],
  ['PageAbleContent<Movie>', { data: movies, meta: { last_page: 3 } }, { result: movies, meta: { last_page: 3 } }],
  ['PageAbleContent<Movie>', { data: [] }, { result: [] }],
])('a payload of %s is read from %j', (typeName, answer, expected) => {
  const read = payload(typeName, answer)
  // An expected [] or {} is truthy and still gets compared; only undefined takes the other branch.
  // Fields that a row doesn't name are not checked.
  if (expected) expect(read).toMatchObject(expected)
  else expect(read).toBeUndefined()
})

// The sections come as an object keyed by their type, as a list under `result`, or as a bare list
// with `meta` beside it.
it.each([
  [{ data: { sections: { stories, suggested_leitners: [{ id: 2 }], count: 7 }, meta: { last_page: 4 } } }],
  [
    {
      data: {
        result: [
          { type: 'stories', ...stories },
          { type: 'suggested_leitners', items: [{ id: 2 }] },
        ],
        meta: { last_page: 4 },
      },
    },
  ],
  [
    {
      data: [
        { type: 'stories', ...stories },
        { type: 'suggested_leitners', items: [{ id: 2 }] },
      ],
      meta: { last_page: 4 },
    },
  ],
])('the home feed is the same page in each of its shapes', answer => {
  // Arrays must match in length, so `count: 7` from the first shape may not become a third
  // section. The id of a story turns from 1 into the text '1', while the other section keeps the
  // number 2.
  expect(payload('PageAbleContent<Section>', answer)).toMatchObject({
    result: [
      { type: 'stories', title: 'New', is_top_rated: true, data: [{ id: '1' }] },
      { type: 'suggested_leitners', data: [{ id: 2 }] },
    ],
    meta: { last_page: 4 },
  })
})

// An object that has other keys must fail loudly: read as an empty list, it would look like
// someone without words.
it('a list without its key is a failure, no empty list', () => {
  expect(() => payload('List<Word>.items', { data: { words: [] } })).toThrow('List<Word>.items: expected a list')
})

// A list that lost items arrives as an object keyed by the old positions: 0 and 2 remain where 1
// was taken out. The values must come back as a list without a gap, or, for the avatar, as the
// single record.
it.each([
  ['PageAbleContent<Word>', { result: { 0: { id: 5 }, 2: { id: 7 } } }, { result: [{ leitner_id: 4 }, { id: 7 }] }],
  ['List<Word>.items', { 0: { id: 5 }, 2: { id: 7 } }, [{ leitner_id: 4 }, { id: 7 }]],
  ['Word', { categories: { 1: { id: 8 } } }, { categories: [{ id: 8 }] }],
  ['User', { avatar: { 1: { url: 'own' } } }, { avatar: { url: 'own' } }],
  ['StreamVideo', { subtitles: { 1: { url: 'fa' } } }, { subtitles: [{ url: 'fa' }] }],
  ['MatchingWordsModel', { question: { 1: 'cat' }, choices: { 3: 'گربه' } }, { question: ['cat'], choices: ['گربه'] }],
  [
    'StoryGroup',
    { is_watched: true, stories: { 1: { photo: { 1: { url: 'a' } } } } },
    { stories: [{ image_url: 'a' }] },
  ],
])('a %s loses nothing where items were taken out of a list', (typeName, data, expected) => {
  const type = typeDecoders.get(typeName)
  // The known `leitner_id` goes to each row, but only the two word lists check that it arrives in
  // their items.
  expect(readResponse(type as never, { status: true, data }, { leitner_id: 4 }).data).toMatchObject(expected)
})

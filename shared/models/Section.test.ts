/*
 * Checks that sections are read by their type and that damage stays where it is: an odd item,
 * group or section goes missing while its neighbours remain. The logger is watched throughout,
 * because a failed read shows itself there and not as an exception. The last test covers the keys
 * by which the home page tells its sections apart.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { logger } from '../utils/logger.ts'
import { homeSectionKey, Section, SlidersResponse } from './Section.ts'

/**
 * The spies keep expected complaints out of the output and let the tests count them.
 */
const warning = vi.spyOn(logger, 'warning')
const error = vi.spyOn(logger, 'error')
beforeEach(() => void [warning, error].map(spy => spy.mockImplementation(() => undefined)))
// Clears the recorded calls, so that the counts below start at zero in each test.
afterEach(() => void [warning, error].map(spy => spy.mockReset()))

const card = { type: 'movie', id: 5, title: 'Sleeping Lights' }
const rows = [{ name: 'x', title: 'Row', items: [card] }]

// Each row is a section type, its raw items and the part of the data that must come out. Some
// types appear twice because the name of a group decides how its items are read.
it.each<[string, unknown, unknown]>([
  ['stories', [], []],
  ['simple_slider', [card], [{ type: 'movie', shareLink: 'movies/5' }]],
  ['media_box', { has_content: true }, { has_content: true, title: 'Heading' }],
  ['moods', [{ genre: 'Funny', movie: { id: 5 } }], [{ movie: { kind: 'movie', id: 5 } }]],
  ['genres', [{ id: 1, icon: {}, items: [], item: { id: 5 } }], [{ icon: [], items: [{ id: 5 }] }]],
  ['top_rated', rows, [{ title: 'Row', items: [{ id: 5 }] }]],
  ['watched_is_yet', [{ id: 5 }], [{ kind: 'movie' }]],
  ['whats_new', [{ name: 'latest_movies', items: [{ id: 5 }] }], [{ items: [{ kind: 'movie', id: 5 }] }]],
  ['whats_new', [{ name: 'other', items: [{ id: 5 }] }], [{ name: 'other', items: undefined }]],
  ['only_in_tavik', [{ name: 'other', items: [{ id: 5 }] }], [{ items: [{ kind: 'stream', id: 5 }] }]],
  ['trending_now', [{ name: 'trending_series', items: [{ id: 5 }] }], [{ items: [{ kind: 'episode' }] }]],
  ['subscribed_content', [{ name: 'series', items: [{ id: 4 }] }], [{ items: [{ kind: 'series' }] }]],
  ['subscribed_content', [{ name: 'channels', items: [{ id: 4 }] }], [{ items: [{ kind: 'subscribedChannel' }] }]],
  ['learn_by_youtube', { work: { name: 'At work' }, count: 7 }, [{ key: 'work', subcategories: [] }]],
])('reads the items of a section "%s"', (type, items, data) => {
  const section = Section.fromJson({ type, title: 'Heading', items })
  expect(section).toMatchObject({ type, title: 'Heading', data })
  // Items that failed to read would be logged and could otherwise go unnoticed.
  expect(error).not.toHaveBeenCalled()
})

describe('when items can not be read', () => {
  it.each([
    [
      'genres',
      [
        { id: 1, title: 'Drama' },
        { id: 2, items: [{ id: 5, release_date: '2025' }] },
      ],
      '2025',
    ],
    ['top_new_arrivals', [7, { id: 5, release_date: 2025, updated_at: 'soon' }], '2025'],
  ])('one odd item of "%s" hides no other, nor does a film that has no more than a year', (type, items, date) => {
    // Looks for the film's date in the text of all data, since the two types nest their films
    // differently. The number 2025 must come out as the text "2025".
    expect(JSON.stringify(Section.fromJson({ type, items }).data)).toContain(`"release_date":"${date}"`)
    expect(error).toHaveBeenCalled()
  })

  it('a section stays without them and the others appear', () => {
    const { sections } = SlidersResponse.fromJson({
      sections: [
        { type: 'simple_slider', title: 'A', items: 7 },
        { type: 'media_box', title: 'B', items: [] },
        { type: 'top_rated', title: 'C', items: 'none' },
        { type: 'simple_slider', title: 'D', items: [card] },
      ],
    })
    // An empty list is wrong for 'media_box', whose items are one object, so B has no data either.
    expect(sections.map(({ title, data }) => [title, data !== undefined])).toEqual([
      ['A', false],
      ['B', false],
      ['C', false],
      ['D', true],
    ])
    // One error for each of A, B and C, and none for D.
    expect(error).toHaveBeenCalledTimes(3)
    expect(error.mock.calls[0]?.[0]).toMatch(/^Error parsing data: /)
  })

  it('a group loses only its own', () => {
    const items = [card, { ...card, type: 7 }, 'text']
    const section = Section.fromJson({
      type: 'watch_at_your_level',
      items: [{ title: 'A1', items }, { title: 5, items }, { title: 'B1', items: [] }, { title: 'C1' }],
    })
    // One of four groups remains. The title 5 can't be read, B1 is empty and C1 has no items;
    // within A1 the card with type 7 and the bare text are dropped.
    expect(section.data).toMatchObject([{ title: 'A1', items: [{ id: 5 }] }])
  })
})

it('keeps a section whose type nobody knows, and says so', () => {
  // Names must match exactly, so the capital letter makes this type unknown.
  expect(Section.fromJson({ type: 'Stories', items: [{}] })).toMatchObject({ type: 'none', data: undefined })
  expect(warning).toHaveBeenCalledWith('Unrecognized section type: Stories')
  expect(Section.fromJson({ items: [{}] })).toMatchObject({ type: undefined, data: undefined })
  // Still the one call from before: an absent type is no reason for a warning.
  expect(warning).toHaveBeenCalledTimes(1)
  expect(SlidersResponse.fromJson({}).sections).toEqual([])
})

it('shows most types once on the home page', () => {
  const types = ['stories', 'simple_slider', 'stories', 'simple_slider', 'none', 'none', undefined, undefined]
  const sections = types.map((type, index) => Section.fromJson({ type, title: String(index) }))
  const shown = new Map(sections.map(section => [homeSectionKey(section), section]))
  // Eight sections give seven keys, as the two 'stories' share one and the titles keep the others
  // apart.
  expect(shown.size).toBe(7)
})

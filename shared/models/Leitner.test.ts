/*
 * Feeds answers as the backend might send them to the records for word boxes, their categories,
 * colours and start page sections, and compares what comes out. Further cases hand the records to
 * the helpers that reset progress, count coloured words or turn a slider box into a box. Values
 * that cannot be read are part of many cases, as most of them may cost their own field or section
 * but not the rest.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { logger } from '../utils/logger.ts'
import { Leitner, Rate } from './Leitner.ts'
import { LeitnerCategory, withResetProgress } from './LeitnerCategory.ts'
import { ownWordColor, SelectedLeitnerColors, UserLeitner, withWordColored } from './LeitnerColor.ts'
import { LeitnerRootSection } from './LeitnerRootSection.ts'
import { LeitnerSliderItemModel, toLeitner } from './LeitnerSlider.ts'

/**
 * Shared by the box and the section tests. Its word limit differs from the expected 30 on purpose
 * of the first case, and its colour is a decimal text.
 */
const travel = {
  id: 7,
  name: 'Travel',
  type: 'user',
  state: '',
  word_limit: 50,
  categories_count: 4,
  color: '4282503350',
  knowledge_box: { total_words: 40, total_learnings: 10 },
}

describe('a word box', () => {
  it('is read with its colour, its state and the one word limit', () => {
    const box = Leitner.fromJson(travel)
    // The 50 that was sent is ignored, because word_limit reads from no key and takes its default.
    // The text 4282503350 is the number 0xff41d0b6.
    expect(box).toMatchObject({ type: 'user', state: 'starting', word_limit: 30, color: 0xff41d0b6 })
    expect(box.knowledge_box?.vocab_count).toBe(40)
    // Writing turns the colour back into decimal text, and a box without pictures gets null for
    // its image.
    expect(Leitner.toJson(box)).toMatchObject({ color: '4282503350', word_limit: 30, image: null })
  })

  it('does without a state or a colour that nobody knows', () => {
    // A bad state falls back to 'starting' and a bad colour to undefined; neither makes the read
    // throw.
    const box = Leitner.fromJson({ ...travel, state: 'finished', color: 'green' })
    expect(box).toMatchObject({ name: 'Travel', state: 'starting', color: undefined })
  })
})

it('rates with numbers only', () => {
  expect(Rate.fromJson({ average_rating: 4, times_rated: 3.0 })).toEqual({ average_rating: 4, times_rated: 3 })
  // Both fields of a rating are required, so a missing number and a number sent as text throw here
  // instead of falling back.
  for (const times_rated of [undefined, '3']) {
    expect(() => Rate.fromJson({ average_rating: 4, times_rated })).toThrow('Rate.times_rated: expected')
  }
})

it('resets the progress of a category, not its words', () => {
  const category = LeitnerCategory.fromJson({ id: 1, knowledge_box: { vocab_count: 40, vocab_to_learn: 10 } })
  // The 40 words are carried over and the 10 to learn become 0. Fields that are undefined make no
  // difference to toEqual.
  expect(withResetProgress(category).knowledge_box).toEqual({
    vocab_count: 40,
    vocab_to_learn: 0,
    vocab_knew: 0,
    vocab_skipped: 0,
    in_review_count: 0,
  })
  // An empty list in place of the object reads as no knowledge box at all.
  expect(LeitnerCategory.fromJson({ knowledge_box: [] }).knowledge_box).toBeUndefined()
})

it('counts the words of each colour', () => {
  const white = { color: '0xFFFFFFFF', word_count: 3, is_default: true }
  const used = SelectedLeitnerColors.fromJson({ colors: [{ id: 2, color: '4282503350', word_count: 5 }, white] })
  const counts = (colors: SelectedLeitnerColors) => colors.colors.map(({ color, count }) => [color, count])
  // Without a box id the badge is found by its colour alone: white goes from 3 to 4, the other
  // stays at 5, and the order is kept.
  expect(counts(withWordColored(used, 0xffffffff))).toEqual([
    [0xff41d0b6, 5],
    [0xffffffff, 4],
  ])
  const withoutWhite = { colors: used.colors.slice(0, 1) }
  // No white badge is left, so a new one is added at the end with a count of 1. White is the
  // default word colour, which sets is_default.
  expect(withWordColored(withoutWhite, 0xffffffff).colors).toMatchObject([{ count: 5 }, { count: 1, is_default: true }])
  // Another box of the same colour has a badge of its own.
  const withOther = withWordColored(withoutWhite, 0xff41d0b6, 4)
  // The first call found a badge of this colour, but with the id 2, so it added one for box 4. The
  // second call finds that one by its id and counts up to 2.
  expect(withWordColored(withOther, 0xff41d0b6, 4).colors).toMatchObject([
    { id: 2, count: 5 },
    { id: 4, count: 2 },
  ])
  // These items stay raw JSON, so the colour remains a text.
  expect(UserLeitner.fromJson({ items: { rain: '4282503350' } }).items).toEqual({ rain: '4282503350' })
})

// The order of precedence is: a box known to be out of the player has no colour, then its own
// colour counts, then that of the badge with its id. In the last case both the box and the white
// badge lack an id, and two missing ids must not count as a match.
it.each<[string, object, number | undefined]>([
  ['tells its colour', { id: 3, color: '4282503350', added_to_player: true }, 0xff41d0b6],
  ['leaves it out: its badge knows', { id: 2 }, 0xff176d60],
  ['is not in the player', { id: 2, color: '4282503350', added_to_player: false }, undefined],
  ['is new', { id: 9 }, undefined],
  ['has no id, like a badge', {}, undefined],
])('finds the colour of a box that %s', (_, box, color) => {
  const badges = [
    { id: 2, color: '0xFF176D60', word_count: 5 },
    { color: '0xFFFFFFFF', word_count: 1 },
  ]
  expect(ownWordColor(Leitner.fromJson(box), SelectedLeitnerColors.fromJson({ colors: badges }))).toBe(color)
})

describe('a section of the start page', () => {
  afterEach(() => vi.restoreAllMocks())

  const section = (type: unknown, items?: unknown) => LeitnerRootSection.fromJson({ title: 'T', type, items })

  // Each row holds a type, the items sent and the part of the result that matters. The rows for
  // review_time and daily_check_in get the same items whatever is sent, and all_words holds
  // sections within a section.
  it.each([
    ['leitners', [travel], [{ id: 7, color: 0xff41d0b6 }]],
    [
      'learning_stats',
      { learned_words: { words_count: 3 }, difficult_words: {} },
      { learned_words: { words_count: 3 } },
    ],
    ['knowledge_map', { total_words: 9 }, { vocab_count: 9 }],
    ['my_leitner', { total_words_count: 12 }, { total_words_count: 12, leitners: [] }],
    ['exam', [{ has_exam: true, exam_type: 'daily' }], [{ has_exam: true }]],
    ['how_to_start', [{ id: 1, photo: [{ url: 'p' }] }], [{ photo: [{ url: 'p' }] }]],
    [
      'start_learning',
      [{ type: 'movie', total_vocabs_per_leitner: [{ id: 1, color: '0xFF176D60', count: 2 }] }],
      [{ type: 'movie', total_vocabs_per_leitner: [{ color: 0xff176d60 }] }],
    ],
    ['review_time', { any: 'thing' }, []],
    ['daily_check_in', [], [{ status: 'none', date: undefined }]],
    ['all_words', [{ type: 'leitners', items: [{ id: 1 }] }], [{ type: 'leitners', items: [{ id: 1 }] }]],
  ])('of the type %s has its own items', (type, items, expected) => {
    expect(section(type, items)).toMatchObject({ title: 'T', type, items: expected })
  })

  it('can do without items', () => {
    // A known type without items of its own keeps its type, while an unknown type is lost along
    // with the items.
    expect(section('achievements', [1])).toMatchObject({ type: 'achievements', items: undefined })
    expect(section('weather', [1])).toMatchObject({ type: undefined, items: undefined })
    // Even a type with fixed items gets none when nothing was sent.
    expect(section('review_time').items).toBeUndefined()
  })

  it('loses items that cannot be read, and says so', () => {
    const log = vi.spyOn(logger, 'error')
    // Only the entry that is no box drops out of the list.
    expect(section('leitners', [travel, 'box'])).toMatchObject({ title: 'T', items: [{ id: 7 }] })
    // This type needs an object, so a list costs all of its items. Together with the case above
    // that makes two log entries.
    expect(section('my_leitner', []).items).toBeUndefined()
    expect(log).toHaveBeenCalledTimes(2)
  })

  it('shows a slider box as a box', () => {
    const item = LeitnerSliderItemModel.fromJson({
      id: 3,
      type: 'admin',
      words_count: 12,
      created_at: 'once',
      updated_at: '2026-03-01T10:00:00Z',
      knowledge_box: { total_words: 5, total_learnings: 2 },
    })
    // The item's own type wins over the kind passed in. Its words_count of 12 replaces the 5 in
    // the knowledge box, whose 2 words to learn stay.
    expect(toLeitner(item, 'user')).toMatchObject({
      id: 3,
      type: 'admin',
      created_at: undefined,
      updated_at: '2026-03-01T10:00:00Z',
      knowledge_box: { vocab_count: 12, vocab_to_learn: 2 },
    })
    const counted = LeitnerSliderItemModel.fromJson({ id: 3, words_count: 12 })
    // Without a knowledge box, an empty one is made to hold the count.
    expect(toLeitner(counted, 'user').knowledge_box).toMatchObject({ vocab_count: 12, vocab_to_learn: undefined })
  })
})

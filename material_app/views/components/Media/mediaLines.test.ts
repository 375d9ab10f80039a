/*
 * Checks which lines each place tells of a media, and the title and watched share from mediaLook.
 * Most cases form one table over a few shared media, with a stub that answers with the key and
 * values it was asked for, so the choice and order of facts show without real wording. The clock
 * is fixed, because several lines depend on today.
 */
import type { ShownMedia } from 'material_app/models/ShownMedia.ts'
import { loadTexts, translate } from 'material_app/utils/texts.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Episode, Series } from 'shared/models/Series.ts'
import { SimpleSliderItem } from 'shared/models/SimpleSliderItem.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { SubscribedContentChannelItem } from 'shared/models/SubscribedContentChannelItem.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { type MediaLineSet, mediaLines } from './mediaLines.ts'
import { titleOf, watchedShare } from './mediaLook.ts'

// Months count from 0, so this is noon on 1 October 2025: the film was updated an hour ago, the
// video yesterday.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2025, 9, 1, 12) }))
afterEach(() => void vi.useRealTimers())

/** Shows the key and the values that a text was asked for with. */
const text = (key: string, values: object = {}) => [key, ...Object.values(values)].join(' ')
/** Without the signs that keep directions apart and numbers with their units. */
const asRead = (line: string) => line.replace(/[\u2068\u2069]/g, '').replaceAll('\u00A0', ' ')
/**
 * Of these three, the expected lines tell two.
 */
const genres = ['Drama', 'Crime', 'War'].map((title, id) => ({ id, title, description: undefined }))

/**
 * 8520 seconds are 142 minutes, told as 2 h 22.
 */
const film = Movie.create({
  genres,
  release_date: '1994-09-23',
  duration: 8520,
  updated_at: '2025-10-01T11:00:00',
})
/**
 * The code is trimmed and goes before the number 1. The series below gets its genres and place
 * from this episode.
 */
const featured = Episode.create({ episode_code: ' S02E10 ', number: 1, duration: 45, genres })
const series = Series.create({ release_date: '2019', featured_episode: featured })
/**
 * A video's 45 are seconds, too short for a line of minutes, whereas 45 of an episode are told as
 * minutes.
 */
const video = StreamVideo.create({
  duration: 45,
  created_at: '2024-05-01',
  updated_at: '2025-09-30T06:00:00',
  channel_name: ' Slow travel ',
  playlist_title: 'Trains',
  knowledge_status: { vocab_count: 12 } as never,
})
const news = SubscribedContentChannelItem.fromJson({
  title: 'Slow travel',
  video: { duration: 600, publish_date: '2024-05-01' },
})
/**
 * The 1994 in the description must not replace the release year 2010.
 */
const ranked = SimpleSliderItem.create({
  type: 'movie',
  description: 'Won in 1994',
  release_date: '2010-01-01',
  awards: [{ award_type: 'Oscar', category: undefined, year: 2019 }],
  duration: 45,
  genre: 'Drama',
})
const channel = { label: 'channel', value: 'Slow travel' }
const playlist = { label: 'playlist', value: 'Trains' }

// Each case names the set, the media and the lines in order. "x_hours_ago" lacks its number
// because formatRelativeTime isn't handed the stub.
it.each<[MediaLineSet, ShownMedia, readonly unknown[]]>([
  ['poster', film, ['Drama · Crime', '1994 · 2 h 22 minutes']],
  ['poster', ranked, ['Oscar 2019', 'Drama', '2010 · 45 minutes']],
  ['poster', series, ['Drama · Crime', 'S02E10', '2019 · 45 minutes']],
  ['poster', Movie.create({ created_at: '2023-01-01' }), ['2023']],
  ['winner', ranked, ['Oscar 2019', '45 minutes']],
  ['ranked', ranked, ['2010']],
  ['year', ranked, ['2010']],
  ['summary', film, ['Drama, Crime · 1994 · 2 h 22 minutes · updated_x x_hours_ago']],
  ['summary', video, [channel, playlist, 'updated_x yesterday']],
  ['ownVideo', video, [playlist, 'updated_x yesterday']],
  ['news', news, ['2024 · 10 minutes', channel]],
  ['similar', series, ['Drama · Crime', '2019']],
  ['listed', film, ['Drama · Crime', '1994 · 2 h 22 minutes']],
  ['listed', video, ['2024', channel, playlist]],
  ['picked', series, ['Drama · Crime', '2019 · 45 minutes']],
  ['part', video, ['updated_x Sep 30, 2025', 'vocab_count_txt 12']],
  [
    'part',
    Episode.create({ duration: 5400, updated_at: '2025-09-30T06:00:00' }),
    ['2025 · 1 hour 30 minutes · updated_x Sep 30, 2025'],
  ],
  ['part', featured, ['45 minutes']],
  ['cover', Episode.create({ season_number: 2, number: 3 }), ['S02E03']],
  ['cover', Episode.create({ season_number: 2 }), ['home_more_season_only 2']],
  ['listed', {}, []],
])('tells for "%s" of %o', (which, media, lines) => {
  const told = mediaLines(media, which, text, 'en')
  // Lines with a label are objects and are compared as they are.
  expect(told.map(line => (typeof line === 'string' ? asRead(line) : line))).toEqual(lines)
})

it('counts the years of a similar title as its own page does', () => {
  const similar = (release_date: string) => mediaLines(Series.create({ release_date }), 'similar', text, 'fa')
  // A full date is counted in the Persian calendar, so June 2020 falls in 1399. A bare year can't
  // be converted and only changes its digits.
  expect([similar('2020-06-15'), similar('2019')]).toEqual([['۱۳۹۹'], ['۲۰۱۹']])
})

// 45 minutes are 2700 seconds, of which 900 make a third; 3600 is taken as seconds. Without a
// length the share is 0.
it.each([
  [Movie.create({ duration: 45, last_time: 900 }), 1 / 3],
  [Movie.create({ duration: 3600, last_time: 900 }), 1 / 4],
  [StreamVideo.create({ duration: 45, last_time: 9 }), 1 / 5],
  [Movie.create({ last_time: 900 }), 0],
])('knows how much of %o was watched, also where its length came in minutes', (media, share) => {
  expect(watchedShare(media)).toBeCloseTo(share)
})

it('calls a film that has no other name by its original one', () => {
  expect(titleOf(Movie.create({ title: '', original_title: 'Le Voyage' }))).toBe('Le Voyage')
})

it('writes “yesterday” small within a line', async () => {
  await loadTexts('en')
  // Needs the real texts: toContain compares whole lines, so "Updated Yesterday" would fail.
  expect(mediaLines(video, 'ownVideo', translate, 'en')).toContain('Updated yesterday')
})

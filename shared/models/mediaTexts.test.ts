/*
 * Checks the texts that are shown about media, most of them in English and in Persian: durations,
 * years and days, the place of an episode or video, list names, genres and levels. The stub `text`
 * stands in for the translations and gives back the key with its values, so an expectation such as
 * "season_x_episode_x 2 4" shows what was asked for, not how it is worded. Records are built from
 * small pieces of JSON, and the clock is faked only where a text depends on today.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { genreTitles } from './Genre.ts'
import { difficultyLabel, parseMediaLevel } from './MediaLevel.ts'
import { Episode, Season, Series } from './Series.ts'
import { rankedYear } from './SimpleSliderItem.ts'
import { displayTitle, playlistEpisodeTitle, StreamPlayList } from './StreamChannel.ts'
import {
  episodeLabel,
  episodeName,
  seasonEpisodeLabel,
  seasonEpisodeTitle,
  seasonName,
  seriesProgressLabel,
} from './seriesTexts.ts'
import { durationText, formatDurationText, relativeDayText, releaseYearOf, updatedText } from './timeTexts.ts'

/** Shows the key and the values that a text was asked for with. */
const text = (key: string, values: object = {}) => [key, ...Object.values(values)].join(' ')

it.each([
  [undefined, '', '', '', ''],
  [45, '', '', '', ''],
  [60, '1\u00A0minutes', '1\u00A0minute', '۱\u00A0minutes', '۱\u00A0دقیقه'],
  [3600, '1\u00A0h', '1\u00A0hour', '۱\u00A0hour', '۱\u00A0ساعت'],
  [
    9000,
    '2\u00A0h 30\u00A0minutes',
    '2\u00A0hours 30\u00A0minutes',
    '۲\u00A0hour ۳۰\u00A0minutes',
    '۲\u00A0ساعت ۳۰\u00A0دقیقه',
  ],
])('writes a duration of %s in every form', (duration, short, long, ...persian) => {
  expect([formatDurationText(duration, text, 'en'), durationText(duration, 'en')]).toEqual([short, long])
  expect([formatDurationText(duration, text, 'fa'), durationText(duration, 'fa')]).toEqual(persian)
})

// The Persian year 1399 began on 20 March 2020, so the 19th still belongs to 1398. The row in UTC
// expects the year of the day as written, although in Tehran it was already the 20th. A year alone
// can't be converted, as it spans two Persian years; only its digits change.
it.each([
  ['2020-03-21', '2020', '۱۳۹۹'],
  ['2020-03-19 10:00', '2020', '۱۳۹۸'],
  ['2020-03-19T23:30:00Z', '2020', '۱۳۹۸'],
  ['2019', '2019', '۲۰۱۹'],
  ['2019-xx', '2019', '۲۰۱۹'],
  ['0000-00-00', undefined, undefined],
  ['', undefined, undefined],
])('shows the year of "%s" as %s, to Persian readers as %s', (date, year, persian) => {
  expect([releaseYearOf(date, 'en'), releaseYearOf(date, 'fa')]).toEqual([year, persian])
})

it('finds a year in any text', () => {
  expect(['around 2020', 'soon', undefined].map(date => releaseYearOf(date, 'en'))).toEqual([
    '2020',
    undefined,
    undefined,
  ])
  // The release date wins over the description. A number that runs into a letter, as in "2001b",
  // is no year.
  const yearOf = (description: string, release_date?: string) => rankedYear({ description, release_date }, 'en')
  expect([yearOf('Won in 1994', '2001-05-02'), yearOf('Won in 1994, not 2001b'), yearOf('Take 1994a')]).toEqual([
    '2001',
    '1994',
    undefined,
  ])
})

describe('when something changed', () => {
  // Months count from 0, so this is noon on 1 October 2025, local time.
  beforeEach(() => void vi.useFakeTimers({ now: new Date(2025, 9, 1, 12) }))
  // Without this, later tests would still live on that day.
  afterEach(() => void vi.useRealTimers())

  it.each([
    ['2025-10-01T02:00', 'today', 'today'],
    ['2025-09-30T23:00', 'yesterday', 'yesterday'],
    ['2025-09-30T06:00', 'yesterday', 'yesterday'],
    ['2025-09-29T23:00', 'September 29', '۰۷ مهر'],
    ['2025-09-27', 'September 27', '۰۵ مهر'],
    ['2025-03-01', 'March 1', '۱۱ اسفند ۱۴۰۳'],
    ['2024-10-01', 'October 1, 2024', '۱۰ مهر ۱۴۰۳'],
    ['2025', undefined, undefined],
  ])('%s is %s, in Persian %s', (date, english, persian) => {
    // Days go by the calendar, not by spans of 24 hours: 30 September 06:00 is 30 hours back and
    // still yesterday. The year is added when it differs in the reader's own calendar: 1 March
    // 2025 fell in 1403, while the faked today is in 1404, so only the Persian text has it.
    expect([relativeDayText(date, text, 'en'), relativeDayText(date, text, 'fa')]).toEqual([english, persian])
  })
})

// The real clock runs here, so the expected texts must not depend on the current date.
it('dates an update', () => {
  const updated = (date: string) => [updatedText(date, text, 'en'), updatedText(date, text, 'fa')]
  expect(updated('2025-05-03 10:00')).toEqual(['updated_x May 3, 2025', 'updated_x ۱۳ اردیبهشت ۱۴۰۴'])
  expect(updated('soon')).toEqual([undefined, undefined])
})

describe('a series tells how far it has come', () => {
  it.each([
    ['by the code of its newest episode', { episode: { number: 1, episode_code: ' s3e7 ' } }, 'S03E07', '3 7'],
    ['by the numbers around it', { season: { number: 2 }, episode: { number: 12 } }, 'S02E12', '2 12'],
    ['by its last numbers', { last_season_number: 1, last_episode_number: 8 }, 'S01E08', '1 8'],
  ])('%s', (_, json, code, numbers) => {
    // In the first row the code " s3e7 " wins over the episode number 1 and is trimmed and padded
    // to S03E07.
    const series = Series.fromJson(json)
    expect(seriesProgressLabel(series, text, 'en')).toBe(code)
    expect(seriesProgressLabel(series, text, 'fa')).toBe(`home_more_season_episode ${numbers}`)
  })

  it('by its counts, where nothing else is known', () => {
    // The episode count stands in for the episode number in the progress label only; the other
    // label stops at the season.
    const counted = Series.fromJson({ last_season_number: 2, episodes_count: 8 })
    expect(seasonEpisodeLabel(counted, text, 'en')).toBe('home_more_season_only 2')
    expect(seriesProgressLabel(counted, text, 'en')).toBe('S02E08')
    // Season 0 does not count as progress, so the number of seasons is shown instead.
    const specials = Series.fromJson({ last_season_number: 0, last_episode_number: 5, seasons_count: 3 })
    expect(seriesProgressLabel(specials, text, 'en')).toBe('home_more_season_only 3')
    expect(seriesProgressLabel(Series.create(), text, 'fa')).toBeUndefined()
  })
})

it('names the place of an episode and of a video', () => {
  expect(episodeLabel(Episode.create({ number: 4 }), text, 'en')).toBe('home_more_episode_only 4')
  // The season is looked up before the episode: episode 9 exists, but under season 6 it is not
  // found and the title is empty.
  const seasons = [Season.fromJson({ id: 5, number: 2, episodes: [{ id: 9, number: 4 }] })]
  expect(seasonEpisodeTitle(seasons, { id: 9, season_id: 5 }, text)).toBe('season_x_episode_x 2 4')
  expect(seasonEpisodeTitle(seasons, { id: 9, season_id: 6 }, text)).toBe('')
  const special = Season.fromJson({ id: 8, number: 0, title: 'Specials' })
  expect(seasonName(special, 0, text)).toBe('Specials')
  // A number wins over the title, and so does a code of its own. With nothing to go by, S01E01
  // stands.
  const episodes = [{ number: 4, title: 'Tea' }, { episode_code: 'S01E05', title: 'Tea' }, { title: 'Tea' }, {}]
  expect(episodes.map(episode => episodeName(Episode.fromJson(episode), 1, text, 'en'))).toEqual([
    'S01E04',
    'S01E05',
    'Tea',
    'S01E01',
  ])
  const unnumbered = [{ id: 6, title: 'Specials', episodes: [{ id: 3 }] }, { id: 7 }].map(season =>
    Season.fromJson(season),
  )
  expect(seasonEpisodeTitle(unnumbered, { id: 3, season_id: 6 }, text)).toBe(
    '\u2068Specials\u2069 · \u2068episode_x 1\u2069',
  )
  expect(unnumbered.map((season, place) => seasonName(season, place, text))).toEqual(['Specials', 'season_x 2'])
  const videos = [
    { id: 7, title: 'Tea' },
    { id: 9, number: 2 },
  ]
  const playlists = [StreamPlayList.fromJson({ id: 3, number: 1, videos })]
  expect(playlistEpisodeTitle(playlists, { id: 9, playlist_id: 3 }, text)).toBe('playlist_x_episode_x 1 2')
  // Video 7 has no number, so its title must appear.
  expect(playlistEpisodeTitle(playlists, { id: 7, playlist_id: 3 }, text)).toContain('Tea')
  expect(playlistEpisodeTitle(playlists, { id: 8, playlist_id: 3 }, text)).toBe('')
  expect(playlistEpisodeTitle(playlists, undefined, text)).toBe('')
})

it('names the lists of the library', () => {
  // Favourites ignore their own title.
  expect(displayTitle({ type: 'favorite', title: 'Mine' }, text)).toBe('favorites')
  expect(displayTitle({ type: 'playlist', title: 'Mine' }, text)).toBe('Mine')
  expect(displayTitle({ type: 'playlist', title: undefined }, text)).toBe('saved_video')
})

it('shows the first two genres', () => {
  // The first two are taken before those without a title drop out, so "Crime" does not move up.
  const genres = [{ title: undefined }, { title: 'Drama' }, { title: 'Crime' }]
  expect(genreTitles(genres.map(genre => ({ id: 1, description: undefined, ...genre })))).toEqual(['Drama'])
})

it.each([
  ['B1', 'intermediate'],
  ['A1-C2', 'advanced'],
  ['A1-A2', 'easy'],
  ['C1-A2', undefined],
  ['B1-B1', undefined],
  ['A1-B2-C1', undefined],
  ['a1', undefined],
  ['A1-', undefined],
  ['', undefined],
])('takes the level "%s" for %s', (level, difficulty) => {
  // A range goes by its upper end: A1-C2 is advanced. It must rise and have exactly two ends, in
  // capitals; otherwise the result is undefined, which `&&` passes on.
  const parsed = parseMediaLevel(level)
  expect(parsed && difficultyLabel(parsed)).toBe(difficulty)
})

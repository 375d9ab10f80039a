/*
 * Checks the way of a record from the backend's JSON into memory and back: which key wins, what is
 * filled in from nested objects, what is logged and left out, and what throws. The second half
 * covers writing, copying, comparing and printing. Mostly the app's own record types are used,
 * with just enough JSON to show one rule; small records are made on the spot where a failure has
 * to climb through levels. The function at the end is not called: it is there for the type checker
 * alone.
 */
import { describe, expect, it, vi } from 'vitest'
import { logger } from '../utils/logger.ts'
import { dateTime, int, ReadError, toDate } from './fields.ts'
import { Genre } from './Genre.ts'
import { UserLeitner } from './LeitnerColor.ts'
import { parseAspectRatio, parseJsonInt } from './looseFields.ts'
import { Movie } from './Movie.ts'
import { Photo } from './Photo.ts'
import { record } from './record.ts'
import { SearchItem } from './SearchItem.ts'
import { Episode, Season, Series } from './Series.ts'
import { StreamVideo } from './StreamVideo.ts'
import { Vocab } from './Vocab.ts'

describe('reading', () => {
  it('takes second keys, treats null as absent and gives defaults', () => {
    // `total_words` is null, so the next key, `vocab_count`, is used. `total_learnings` comes
    // before `vocab_to_learn`, hence 3 and not 9.
    expect(Vocab.fromJson({ total_words: null, vocab_count: 7, total_learnings: 3, vocab_to_learn: 9 })).toMatchObject({
      vocab_count: 7,
      vocab_to_learn: 3,
    })
    expect(StreamVideo.fromJson({ rating: null, path: 'a.m3u8' })).toMatchObject({
      kind: 'stream',
      rating: 0,
      need_change_ip: false,
      transcode_url: 'a.m3u8',
    })
    // `path` stands first in the JSON and still loses: the order of the field's keys decides, not
    // that of the JSON.
    for (const type of [Movie, Episode, StreamVideo]) {
      expect(type.fromJson({ path: 'old', transcode_url: 'new' }).transcode_url).toBe('new')
    }
  })

  it('shows the signs of titles that were written for a web page', () => {
    const title = 'Don&#39;t Panic &amp; Run'
    const titles = [StreamVideo, SearchItem, Movie].map(type => type.fromJson({ id: 1, title }).title)
    expect(titles).toEqual(["Don't Panic & Run", "Don't Panic & Run", "Don't Panic & Run"])
  })

  it('finds the video inside a channel entry and the playlist inside a video', () => {
    // The outer object is the channel, the nested one the video. Id 9 is therefore the video's,
    // and 5 becomes `channel_id`. The video's empty title gives way to the channel's, and the
    // outer photos win over the video's own.
    const video = StreamVideo.fromJson({
      id: 5,
      title: 'Channel',
      video: { id: 9, title: '', duration: 60, photos: [{ url: 'v' }], genres: [{ id: 1 }] },
      playlist: { id: 3, name: 'First steps' },
      photos: [{ url: 'c' }],
      subtitles: 'none',
    })
    expect(video).toMatchObject({
      id: 9,
      channel_id: 5,
      channel_name: 'Channel',
      title: 'Channel',
      duration: 60,
      playlist_id: 3,
      playlist_title: 'First steps',
      photos: [{ url: 'c' }],
      genres: [{ id: 1 }],
    })
    // "none" is no list, so the field is lost but the record stays.
    expect(video.subtitles).toBeUndefined()
    // Without a nested video the title is the video's own and says nothing about a channel.
    expect(StreamVideo.fromJson({ id: 9, title: 'First steps' }).channel_name).toBeUndefined()
    expect(StreamVideo.fromJson({ playlist_title: 'Own', playlist: { id: 3, name: 'N' } }).playlist_title).toBe('Own')
    expect(StreamVideo.fromJson({ playlist_id: 3, playlist: { name: 'N' } }).playlist_id).toBe(3)
  })

  it('places the featured episode in its series and season', () => {
    // The episode claims series 77 and the title "Other". What surrounds it wins, so it ends up in
    // series 4 and season 5, while the photos of its nested series are kept.
    const series = Series.fromJson({
      id: 4,
      title: 'Night trains',
      season: { id: 5, number: 2 },
      episode: { id: 9, series_id: 77, series_title: 'Other', series: { title: 'Other', photos: [{ url: 's' }] } },
    })
    expect(series.season?.series_id).toBe(4)
    expect(series.featured_episode).toMatchObject({
      id: 9,
      series_id: 4,
      series_title: 'Night trains',
      season_id: 5,
      season_number: 2,
      series_photos: [{ url: 's' }],
    })
    // The same rule one level down: the season's id 6 replaces the 9 that the episode brought.
    const season = Season.fromJson({ id: 6, series_id: 4, featured_episode: { id: 1, season_id: 9 } })
    expect(season.featured_episode).toMatchObject({ series_id: 4, season_id: 6 })
    expect(Episode.fromJson({ series_title: '', series: { title: 'Nested' } }).series_title).toBe('Nested')
  })

  it('loses no more than the odd value, and says which', () => {
    // The spy records the calls and still lets them through to the logger.
    const log = vi.spyOn(logger, 'error')
    // One bad value of each sort: a text for a number, a genre without its required id, and a
    // number among texts.
    const episode = { id: 9, duration: 'long', genres: [{ title: 'Drama' }, { id: 3 }], actors: [{ roles: ['A', 7] }] }
    expect(Series.fromJson({ id: 4, latest_seasons: ['one', { episodes: [episode] }], country: 98 })).toMatchObject({
      id: 4,
      country: undefined,
      latest_seasons: [{ episodes: [{ id: 9, duration: undefined, genres: [{ id: 3 }], actors: [{ roles: ['A'] }] }] }],
    })
    // A failure is logged by the nearest list or record that can do without the value, so the road
    // starts there: "Season[0]" and not the name of the series. A genre without an id fails as a
    // whole, and its list drops it. "[1]" has no name before it because the items are plain texts,
    // not records.
    expect(log.mock.calls.flat()).toEqual([
      'Left out: ReadError: Season[0]: expected an object, found "one"',
      'Left out: ReadError: Episode.duration: expected a whole number, found "long"',
      'Left out: ReadError: Genre[0].id: expected a value, found undefined',
      'Left out: ReadError: [1]: expected a text, found 7',
      'Left out: ReadError: Series.country: expected a text, found 98',
    ])
    log.mockRestore()
  })

  it('fails without what it cannot do without, and names the road', () => {
    // Both fields are required, so nothing on the way can leave the value out. Null counts as
    // missing, and each level puts its step in front: "id" grows to "Outer.inner.id".
    const Inner = record('Inner', { id: int.required() })
    const Outer = record('Outer', { inner: Inner.required() })
    expect(() => Outer.fromJson({ inner: { id: null } })).toThrow('Outer.inner.id: expected a value')
    // A strict record throws where others would log and go on; `id` is not even required here.
    expect(() => record('Strict', { id: int }, { strict: true }).fromJson({ id: '7' })).toThrow('Strict.id: expected')
    expect(() => Series.fromJson('text')).toThrow(ReadError)
    // 7.0 and 7 are the same number in JavaScript, so a whole number written with a fraction of
    // zero passes.
    expect(int.codec.read(7.0)).toBe(7)
    expect(() => int.codec.read(7.5)).toThrow(ReadError)
    // A text that names no member of an enumeration gives undefined without a failure.
    expect(Photo.fromJson({ ratio: '4:3' }).ratio).toBeUndefined()
  })

  it.each([
    ['2026-03-01', [2026, 2, 1, 0, 0]],
    ['2026-03-01 14:05', [2026, 2, 1, 14, 5]],
    ['2026-03-01T14:05:09.250', [2026, 2, 1, 14, 5, 9, 250]],
  ])('keeps the date text %s, which is local time without a zone', (text, parts) => {
    expect(dateTime.codec.read(text)).toBe(text)
    // The expected date is built from local parts, so the test holds in any time zone. Months
    // count from 0: 2 is March.
    expect(toDate(text)).toEqual(new Date(...(parts as [number, number])))
  })

  it('knows zones and refuses what is no date', () => {
    // 14:05 less 3:30 is 10:35 in UTC. The zone comes without a colon, which `toDate` puts in
    // before parsing.
    expect(toDate('2026-03-01 14:05:00+0330').toISOString()).toBe('2026-03-01T10:35:00.000Z')
    // "yesterday" and "12:30" don't have the form of a date. The other two do, and fail only
    // because month 13 and hour 25 don't exist.
    for (const text of ['yesterday', '2026-13-01', '2026-03-01 25:00', '12:30']) {
      expect(() => dateTime.codec.read(text), text).toThrow(ReadError)
    }
  })

  it('reads numbers and ratios in the shapes in which they come', () => {
    expect([' 42 ', 42.9, '-7'].map(parseJsonInt)).toEqual([42, 42, -7])
    // `Number` alone would turn "", [7], true and null into 0, 7, 1 and 0.
    for (const value of ['', '4x', [7], true, null, undefined]) expect(parseJsonInt(value)).toBeUndefined()
    expect(['16:9', 2, '16', '1:2:3', null].map(parseAspectRatio)).toEqual([16 / 9, 2, undefined, undefined, undefined])
    // Two parts promise a ratio, so a bad part is a failure; "16" and "1:2:3" above only give
    // nothing.
    expect(() => parseAspectRatio('wide:9')).toThrow(ReadError)
  })
})

describe('a record', () => {
  const json = {
    id: 1,
    knowledge_status: { vocab_count: 2 },
    photos: [{ url: 'p', ratio: '3:4' }],
    genres: [{ id: 3 }],
  }

  it('is written under the keys of the backend', () => {
    // What was read from `path` is written as `transcode_url`, and `knowledge_status` as `vocabs`:
    // a field may be read from several keys but is written under one. A missing title is written
    // as null.
    const written = Episode.toJson(Episode.fromJson({ ...json, path: 'e.m3u8' }))
    expect(written).toMatchObject({ id: 1, title: null, transcode_url: 'e.m3u8', vocabs: { vocab_count: 2 } })
    expect(written.photos).toEqual([{ url: 'p', ratio: '3:4', index: null, sizes: null }])
    for (const key of ['kind', 'path', 'knowledge_status', 'studio']) expect(written).not.toHaveProperty(key)
  })

  it('is copied with changes: what is not given stays, null takes away', () => {
    const video = StreamVideo.fromJson({ ...json, title: 'T', last_time: 8 })
    // Undefined and null differ here: the title stays "T", while `last_time` is removed.
    const copy = StreamVideo.copyWith(video, { is_watched: true, title: undefined, last_time: null })
    expect(copy).toEqual({ ...video, is_watched: true, last_time: undefined })
    // The original must not change, since `mediaInfo` keeps its answers by object.
    expect(video.is_watched).toBeUndefined()
  })

  it('equals another one by its contents, less what only says where it was left', () => {
    // Only `last_time` differs, and it does not count.
    const [a, b] = [StreamVideo.fromJson(json), StreamVideo.fromJson({ ...json, last_time: 40 })]
    expect(StreamVideo.equals(a, b)).toBe(true)
    expect(StreamVideo.equals(a, StreamVideo.fromJson({ ...json, genres: [{ id: 4 }] }))).toBe(false)
    expect(StreamVideo.equals(a, undefined)).toBe(false)

    const rain = { items: { rain: '1' } }
    expect(UserLeitner.equals(rain, { items: { rain: '1' } })).toBe(true)
    // The extra key is on the second side, so comparing only the keys of the first would miss it.
    expect(UserLeitner.equals(rain, { items: { rain: '1', sun: '1' } })).toBe(false)
    expect(UserLeitner.equals(rain, { items: { rain: '2' } })).toBe(false)
  })

  it('prints its fields', () => {
    // If the genre were missing, `&&` would hand undefined to `toContain` and the test would fail.
    const [genre] = StreamVideo.fromJson(json).genres ?? []
    expect(genre && StreamVideo.toText(StreamVideo.fromJson(json))).toContain(
      'genres: [Ganre(id: 3, title: null, description: null)]',
    )
    // The ratio prints as its member, although it travels as "3:4". Missing values print as null.
    expect(Photo.toText(Photo.fromJson({ url: 'p', ratio: '3:4' }))).toBe(
      'Photo(url: p, ratio: RatioType.vertical, index: null, sizes: null)',
    )
  })
})

/** The compiler checks these. */
void (() => [
  // @ts-expect-error: no genre without its id
  Genre.create({ title: 'Drama' }),
  // @ts-expect-error
  Genre.create(),
  // @ts-expect-error: what has a default can't be taken away
  Movie.create({ need_change_ip: null }),
  Movie.create({ last_time: null }),
])

/*
 * Follows media from the backend's JSON to the right kind of record, on to the details that the
 * app shows, and through the keys that stand for a media in routes and downloads. Most keys are
 * base64 texts of a kind and its ids, so the cases compare the decoded form. Tables of cases cover
 * the kinds side by side, including records that lack most of their ids.
 */
import { expect, it } from 'vitest'
import { FileMedia } from './FileMedia.ts'
import { list } from './fields.ts'
import { Media } from './Media.ts'
import { mediaTypeOf } from './MediaType.ts'
import { Movie } from './Movie.ts'
import { mediaDownloadKey, mediaInfo } from './mediaInfo.ts'
import { pageOf } from './PageAbleContent.ts'
import { Episode, Season, Series } from './Series.ts'
import { StreamChannel, StreamPlayList } from './StreamChannel.ts'
import { StreamVideo } from './StreamVideo.ts'
import { SubscribedContentChannelItem } from './SubscribedContentChannelItem.ts'
import { URLMedia } from './URLMedia.ts'

// The JSON names no kind, so the keys that are present decide. A video key counts even when it is
// null and outweighs series_id, and an object without any telling key is a movie.
it.each([
  [{ video: null, series_id: 3 }, 'stream'],
  [{ playlist_id: 3 }, 'stream'],
  [{ episode: {}, season_id: 3 }, 'episode'],
  [{ episodes_count: 8 }, 'series'],
  [{ season: {} }, 'series'],
  [{}, 'movie'],
])('takes %j for a %s', (json, kind) => {
  expect(Media.fromJson(json).kind).toBe(kind)
})

it('reads mixed lists and pages and passes over what is no object', () => {
  const items = [{ id: 1 }, 7, { id: 2, series_id: 3 }, 'text']
  // The 7 and the text are dropped without an error, and series_id makes the second object an
  // episode.
  expect(list(Media).codec.read(items)).toMatchObject([{ kind: 'movie' }, { kind: 'episode' }])
  expect(pageOf(Media).fromAnswer({ data: { result: items } })?.result).toHaveLength(2)
  // Outside a list there is nothing to pass over, so the same value throws.
  expect(() => Media.fromJson(7)).toThrow('Media: expected an object, found 7')
})

it('reads a movie of the backend and writes it without what is only known inside', () => {
  const movie = Movie.fromJson({
    id: 25,
    title: 'Sleeping Lights',
    original_title: '  The Lighthouse ',
    level: 'B1',
    duration: 5400,
    imdb_rate: 7,
    rotten_tomato_rate: { tomato_meter: '91', audience: '' },
    photos: [{ url: 'https://cdn.example/25.jpg', ratio: '3:4' }],
    path: 'https://cdn.example/25/master.m3u8',
    knowledge_status: { total_words: 800 },
    genres: [{ id: 3, title: 'Drama' }],
    ratio: '16:9',
    created_at: '2026-01-02T10:00:00Z',
  })
  // The original title loses its outer spaces, the photo's '3:4' becomes 'vertical' and '16:9'
  // becomes a number. The answer has no need_change_ip, which counts as false.
  expect(mediaInfo(movie)).toMatchObject({
    type: 'movie',
    mediaOriginalTitle: 'The Lighthouse',
    coverPhoto: { ratio: 'vertical' },
    sourceUrl: 'https://cdn.example/25/master.m3u8',
    needChangeIp: false,
    ratio: 16 / 9,
    mediaShareLink: 'movies/25',
  })
  // Ratings that come as texts are read as numbers.
  expect(movie.rotten_tomato_rate).toEqual({ tomato_meter: 91, audience: undefined })
  const json = Media.toJson(movie)
  // Writing does not mirror the answer: knowledge_status goes out as vocabs, its total_words as
  // vocab_count, and the actors that were never sent as an empty list.
  expect(json).toMatchObject({ id: 25, vocabs: { vocab_count: 800 }, actors: [], ratio: 16 / 9 })
  // The kind and created_at are known to the record but are not written.
  for (const key of ['kind', 'created_at', 'studio']) expect(json).not.toHaveProperty(key)
})

it('knows the series of its parts, and plays them as series', () => {
  // The season finds the title in a nested series object, the episode in a field of its own.
  const parts = [
    Season.fromJson({ series: { title: 'Night trains' } }),
    Episode.create({ series_title: 'Night trains' }),
  ]
  expect(parts.map(part => mediaInfo(part).seriesTitle)).toEqual(['Night trains', 'Night trains'])
  expect(mediaInfo(Movie.create()).seriesTitle).toBe('')
  // An episode plays as a series, and a channel has no type to play.
  expect((['episode', 'movie', 'stream', 'channel'] as const).map(mediaTypeOf)).toEqual([
    'series',
    'movie',
    'stream',
    'none',
  ])
})

// The release date comes from release_date or publish_date, the other one from created_at or, for
// the series, from updated_at. The last case has its date inside a nested video.
it.each<[Media, string | undefined, string | undefined]>([
  [Movie.create({ release_date: '1994', created_at: '2025-01-02' }), '1994', '2025-01-02'],
  [Series.create({ updated_at: '2025-01-02' }), undefined, '2025-01-02'],
  [StreamVideo.create({ publish_date: '2024-05-06', created_at: '2025-01-02' }), '2024-05-06', '2025-01-02'],
  [SubscribedContentChannelItem.fromJson({ video: { publish_date: '2024-05-06' } }), '2024-05-06', undefined],
])('knows when it came out and when it came to Tavik: %#', (media, releaseDate, addedDate) => {
  expect(mediaInfo(media)).toMatchObject({ releaseDate, addedDate })
})

/**
 * Serves as the featured part of a series and of a channel: the first uses its season_id, the
 * second its playlist_id.
 */
const featured = { id: 9, season_id: 5, playlist_id: 6 }
// The ids go from the outermost to the innermost, such as series, season, episode. Missing ones
// mostly become 0, but a video without its own id ends in null. A series or channel borrows the
// ids of its featured part for the key, while its link names only itself.
it.each<[Media, string | undefined, string | undefined]>([
  [Movie.create(), 'movie:0', 'movies/0'],
  [Episode.create({ series_id: 4, id: 9 }), 'episode:4:0:9', 'series/4?episodeId=9'],
  [Season.create({ series_id: 2, id: 6 }), 'episode:2:6:0', 'series/2?seasonId=6'],
  [Series.fromJson({ id: 2, episode: featured }), 'episode:2:5:9', 'series/2'],
  [StreamVideo.create({ channel_id: 7, id: 12 }), 'stream:7:0:12', 'channels/7'],
  [StreamVideo.create({ playlist_id: 3 }), 'stream:0:3:null', undefined],
  [StreamChannel.fromJson({ id: 7, featured_video: featured }), 'stream:7:6:9', 'channels/7'],
  [StreamChannel.create({ id: 7 }), undefined, 'channels/7'],
  [StreamPlayList.create({ channel_id: 7, id: 3 }), 'stream:7:3:0', 'channels/7?playlistId=3'],
  [FileMedia.create({ playlist_item_type: 'series', series_id: 4, episode_id: 9 }), 'episode:4:0:9', undefined],
  [FileMedia.create({ playlist_item_type: 'movie', id: 25 }), 'movie:25', undefined],
  [FileMedia.create({ id: 25 }), '', undefined],
  [URLMedia.create({ id: 25 }), undefined, undefined],
])('has a key and a link: %#', (media, key, link) => {
  const { mediaKey, mediaShareLink } = mediaInfo(media)
  // An undefined or empty key skips the decoding and is compared as it is.
  expect(mediaKey && atob(mediaKey)).toBe(key)
  expect(mediaShareLink).toBe(link)
})

// The ids come back as numbers. A key is refused when it has too many ids, an unknown kind or an
// id that is no number.
it.each([
  ['movie:25', { kind: 'movie', id: 25 }],
  ['episode:4:0:9', { kind: 'episode', series_id: 4, season_id: 0, id: 9 }],
  ['stream:7:3:12', { kind: 'stream', channel_id: 7, playlist_id: 3, id: 12 }],
  ['movie:3:4', undefined],
  ['series:5', undefined],
  ['stream:7:3:null', undefined],
])('finds the media of the key %s', (key, media) => {
  const found = Media.fromRouteKey(btoa(key))
  if (media) expect(found).toMatchObject(media)
  else expect(found).toBeUndefined()
})

it('gives nothing for texts that are no key', () => {
  // A route can hold any text. For 'ü' and 'x' atob itself would throw, yet the result has to be
  // undefined.
  for (const text of [undefined, '', 'downloader', 'ü', 'x']) expect(Media.fromRouteKey(text)).toBeUndefined()
})

it('names every download', () => {
  // Base64 has no colon in its alphabet, so a colon marks a name that was never encoded.
  const key = (media: Media) => {
    const name = mediaDownloadKey(media)
    return name.includes(':') ? `plain ${name}` : atob(name)
  }
  // The video_id goes before the file's own id, so 12 is used and not 3.
  expect(key(FileMedia.create({ playlist_item_type: 'stream', video_id: 12, id: 3 }))).toBe('stream:0:0:12')
  // With no episode known, the id of the series fills the last place too.
  expect(key(Series.create({ id: 4 }))).toBe('episode:4:0:4')
  expect(key(SubscribedContentChannelItem.create({ id: 8 }))).toBe('stream:0:0:8')
  // Media without a key still need a name of their own, so their kind and id are used as plain
  // text.
  expect(key(StreamChannel.create({ id: 7 }))).toBe('plain channel:7')
  expect(key(FileMedia.create({ id: 7 }))).toBe('plain unknown:7')
})

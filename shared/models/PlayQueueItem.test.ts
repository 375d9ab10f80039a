/*
 * Follows queue entries and local or downloaded files from their raw JSON to what `mediaInfo`
 * tells of them. A queue item is first read, then joined with the media it is reached from, and
 * the result is judged through `mediaInfo`, so reading and joining are tested together. Files take
 * the same route through `FileMedia`.
 */
import { expect, it } from 'vitest'
import { FileMedia, fileMediaFromDownloadTask } from './FileMedia.ts'
import { mediaInfo } from './mediaInfo.ts'
import { isPlayable, mediaOfQueueItem, PlayQueueItem } from './PlayQueueItem.ts'
import { Episode } from './Series.ts'
import { StreamVideo } from './StreamVideo.ts'

it('turns an item of the queue into what the player plays', () => {
  const item = PlayQueueItem.fromJson({
    type: 'series',
    id: 9,
    title: 'The Letter',
    url: 'video-box/series/4',
    transcode_url: 'https://cdn.example/9/master.m3u8',
    duration: '1500',
    photos: [{ url: 'a' }, { url: 'b' }],
    episodeNumber: 3,
    episode: { episode_number: 5, season: { number: 2 }, last_time: 40.0 },
    meta: { season_number: 8 },
  })
  // The item's own `episodeNumber` 3 beats the episode's 5, and the nested season's number 2 beats
  // the 8 in `meta`.
  expect(item).toMatchObject({ season_number: 2, episode_number: 3, last_time: 40 })
  const current = Episode.create({ id: 8, series_id: 4, season_id: 12, season_number: 2, title: 'Letters' })
  // The title is that of the current media, as an episode is called after its series. Season id 12
  // is taken over because both are in season 2.
  expect(mediaInfo(mediaOfQueueItem(item, current))).toMatchObject({
    type: 'episode',
    seriesId: 4,
    seasonId: 12,
    seriesTitle: 'Letters',
    mediaTitle: 'Letters',
    sourceUrl: 'https://cdn.example/9/master.m3u8',
    duration: 1500,
    photos: [{ url: 'a' }, { url: 'b' }],
    seasonNumber: 2,
  })
  // Without numbers of its own the item falls back on its code: S02E04 gives season 2 and episode
  // 4.
  const coded = PlayQueueItem.create({ id: 10, type: 'series', episode_code: 'S02E04' })
  expect(mediaInfo(mediaOfQueueItem(coded, current))).toMatchObject({ seasonId: 12, seasonNumber: 2, episodeNumber: 4 })
  const video = PlayQueueItem.fromJson({ type: 'stream', id: 3, transcode_url: 'x' })
  const of = StreamVideo.create({ id: 2, channel_id: 7, playlist_id: 5 })
  expect(mediaInfo(mediaOfQueueItem(video, of))).toMatchObject({ mediaId: 3, channelId: 7, playlistId: 5 })
  // The video has a `transcode_url` but no `url`, and `isPlayable` looks at `url` alone.
  expect([item, video].map(isPlayable)).toEqual([true, false])
})

it('reads kinds, numbers and codes only in their shapes', () => {
  const types = ['movie', 'stream', 'series', 'episode', 'music']
  expect(types.map(type => PlayQueueItem.fromJson({ type }).type)).toEqual([
    'movie',
    'stream',
    'series',
    undefined,
    undefined,
  ])
  expect(PlayQueueItem.fromJson({ duration: 'long', meta: { episode_number: 6 } })).toMatchObject({
    duration: undefined,
    episode_number: 6,
  })
  // An absent episode is fine, but one that is no object fails the read.
  expect(() => PlayQueueItem.fromJson({ episode: 7 })).toThrow('expected an object, found 7')
})

// Each row holds the JSON, the fields expected and the title shown: the name if there is one,
// otherwise the last part of the path.
it.each([
  [{}, { path: '', actions: true, playlist_item_type: undefined }, ''],
  [{ path: '/data/v/clip.mp4', playlist_item_type: 'podcast' }, { playlist_item_type: 'movie' }, 'clip.mp4'],
  [{ path: 'clip', title: 'Own' }, { name: 'Own' }, 'Own'],
])('reads the file media %j', (json, expected, title) => {
  const file = FileMedia.fromJson(json)
  expect(file).toMatchObject(expected)
  expect(mediaInfo(file).mediaTitle).toBe(title)
  expect(FileMedia.toJson(file)).toMatchObject({ name: file.name ?? null, title: file.name ?? null })
})

it('plays a download from its file, or from its address where the browser keeps no file', () => {
  const task = { savedPath: 'web-download/9', transcodeUrl: 'https://cdn.example/9', videoId: '12', channelId: 'x' }
  expect(fileMediaFromDownloadTask(task)).toMatchObject({
    path: task.transcodeUrl,
    video_id: 12,
    channel_id: undefined,
  })
  // With an empty address the saved path is all that is left.
  expect(fileMediaFromDownloadTask({ ...task, transcodeUrl: '' }).path).toBe('web-download/9')
  // A real path wins even though the task has an address too.
  expect(fileMediaFromDownloadTask({ ...task, savedPath: '/9/videos/' }).path).toBe('/9/videos/')
})

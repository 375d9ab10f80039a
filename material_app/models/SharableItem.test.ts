/*
 * Checks the body that asks for a share link, for each kind of media and for a word box. Each row
 * builds an item with sharableMedia or sharableLeitner and compares its JSON with the ids that may
 * be in it.
 */
import { Leitner } from 'shared/models/Leitner.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Episode, Series } from 'shared/models/Series.ts'
import { ShareItem } from 'shared/models/Share.ts'
import { StreamChannel } from 'shared/models/StreamChannel.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { expect, it } from 'vitest'
import { sharableLeitner, sharableMedia } from './SharableItem.ts'

/**
 * Shared itself and also as the featured title of the series below, where its season and episode
 * ids must stay out. The video does the same for the channel.
 */
const episode = Episode.create({ id: 5, series_id: 3, season_id: 4, title: 'The key', series_title: 'Kindness' })
const video = StreamVideo.create({ id: 9, channel_id: 7, playlist_id: 8, title: 'Rain' })

it.each([
  [sharableMedia(Movie.create({ id: 12, title: 'Trains' })), { type: 'movie', title: 'Trains', movie_id: 12 }],
  [sharableMedia(episode), { type: 'episode', title: 'Kindness', series_id: 3, season_id: 4, episode_id: 5 }],
  [sharableMedia(video), { type: 'video', title: 'Rain', channel_id: 7, playlist_id: 8, video_id: 9 }],
  // The title that stands for them now is not what is shared.
  [
    sharableMedia(Series.create({ id: 3, title: 'Kindness', featured_episode: episode })),
    { type: 'series', title: 'Kindness', series_id: 3 },
  ],
  [
    sharableMedia(StreamChannel.create({ id: 7, title: 'Words', featured_video: video })),
    { type: 'stream', title: 'Words', channel_id: 7 },
  ],
  [sharableLeitner(Leitner.create({ id: 6, name: 'Food' })), { type: 'leitner', title: 'Food', leitner_id: 6 }],
])('%# asks for a link with no more than it needs', ({ item }, body) => {
  // An id too many fails the row, while toEqual passes over keys that are merely undefined.
  expect(ShareItem.toJson(item)).toEqual(body)
})

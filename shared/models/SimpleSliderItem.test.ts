/*
 * Checks how loosely shaped JSON becomes a slider card, with its type, share link and numbers, and
 * how cards are keyed, compared and made from subscribed content.
 */
import { expect, it } from 'vitest'
import { Series } from './Series.ts'
import { SimpleSliderItem, sliderItemFromSubscribedContent, sliderItemKey } from './SimpleSliderItem.ts'
import { SubscribedContentChannelItem } from './SubscribedContentChannelItem.ts'

// Row two shows media_type winning over type, and the text id '5' working in a link. Row three
// needs only the key transcode_url, though its value is null. The first episode row has a series
// to link through; the second has none and so gets no link.
it.each([
  [{ type: 'Movie' }, 'movie', 'movies/5'],
  [{ id: '5', media_type: 'series', type: 'movie' }, 'series', 'series/5'],
  [{ transcode_url: null }, 'movie', 'movies/5'],
  [{ type: 'unknown', seasons_count: 3 }, 'series', 'series/5'],
  [{ type: 'episode', series_id: 12, series_season_id: 3 }, 'episode', 'series/12?seasonId=3&episodeId=5'],
  [{ type: 'episode' }, 'episode', undefined],
  [{ type: 'stream_channel', channel_id: 4, playlist_id: 7 }, 'stream', 'channels/4?playlistId=7&videoId=5'],
  [{ type: 'youtube_video', channel_id: 4 }, 'youtube', 'channels/4'],
  [{ type: 'movie', shareLink: 'own' }, 'movie', 'own'],
  [{}, undefined, undefined],
])('takes %j for a %s with the link %s', (json, type, shareLink) => {
  expect(SimpleSliderItem.fromJson({ id: 5, ...json })).toMatchObject({ id: 5, type, shareLink })
})

it('reads numbers in the shapes in which they come', () => {
  // '95.9' is cut to 95, while imdb_rate keeps its fraction. A word for a number, or a text for a
  // list, gives undefined instead of an error.
  const json = { imdb_rate: 7.5, duration: '95.9', number: 'two', total_vocabs: 300, subtitles: 'none' }
  expect(SimpleSliderItem.fromJson(json)).toMatchObject({
    id: 0,
    title: '',
    imdb_rate: 7.5,
    duration: 95,
    number: undefined,
    vocab: { vocab_count: 300 },
    subtitles: undefined,
  })
  // The null duration of episode is passed over for the 1500 of featured_episode. A movie looks at
  // neither.
  const featured = { episode: { duration: null }, featured_episode: { duration: 1500 } }
  expect(SimpleSliderItem.fromJson({ type: 'series', ...featured }).duration).toBe(1500)
  expect(SimpleSliderItem.fromJson({ type: 'movie', ...featured }).duration).toBeUndefined()
})

it('tells cards apart by more than their id, and compares them without it', () => {
  const item = SimpleSliderItem.create({ id: 4 })
  // A missing type or share link is spelled out as null, so the key keeps its three parts.
  expect(sliderItemKey(item)).toBe('4-null-null')
  expect(SimpleSliderItem.equals(item, SimpleSliderItem.create({ id: 5 }))).toBe(true)
})

it('makes cards of subscribed series and channels', () => {
  const series = Series.fromJson({ id: 4, title: 'Night trains', episode: { id: 9, season_id: 5, number: 2 } })
  // The card takes the episode's id 9, and the series' own id 4 moves to series_id.
  expect(sliderItemFromSubscribedContent(series)).toMatchObject({
    id: 9,
    title: 'Night trains',
    type: 'episode',
    series_id: 4,
    series_season_id: 5,
    number: 2,
  })
  expect(sliderItemFromSubscribedContent(Series.create({ id: 4 }))).toMatchObject({ id: 4, type: 'series' })
  const news = SubscribedContentChannelItem.fromJson({ id: 7, video: { duration: 60 }, playlist: { level: 'A2' } })
  expect(sliderItemFromSubscribedContent(news)).toMatchObject({ id: 7, type: 'stream', duration: 60, level: 'A2' })
})

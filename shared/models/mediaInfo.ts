/*
 * Turns media of different kinds into one common shape, so that callers need not know which record
 * they hold. `mediaInfo` looks in a cache first. On a miss, `infoOf` runs the function that
 * `infoByKind` holds for the media's `kind`, then fills in the id and titles that are missing.
 * `mediaDownloadKey` builds on that result to name a download. The keys come from the same few
 * helpers, so a file and the media it was made from can end up under one key.
 */
import type { Media, MediaKind, MediaOf } from './Media.ts'
import type { PlaylistItemType } from './MediaType.ts'
import type { Movie } from './Movie.ts'
import type { Photo } from './Photo.ts'
import { channelRoutePath, movieRoutePath, seriesEpisodeRoutePath } from './routePaths.ts'
import type { Episode } from './Series.ts'
import type { StreamVideo } from './StreamVideo.ts'
import type { Subtitle } from './Subtitle.ts'
import type { Vocab } from './Vocab.ts'

/** What every media can be asked, whatever its kind. */
export interface MediaInfo {
  /**
   * Seasons and playlists have none, and a file or an address only what it was given.
   */
  readonly type?: PlaylistItemType
  /**
   * 0 where the media has no id.
   */
  readonly mediaId: number
  /**
   * Falls back to the original title, then to an empty text.
   */
  readonly mediaTitle: string
  /** The title in the language of the media, where that is known. */
  readonly mediaOriginalTitle: string
  readonly photos?: readonly Photo[]
  readonly coverPhoto?: Photo
  readonly subtitles?: readonly Subtitle[]
  readonly vocab?: Vocab
  readonly level?: string
  /** When it came out, as far as known: a date text, sometimes no more than a year. */
  readonly releaseDate?: string
  /** When it came to Tavik. Some lists show its year where the release is not known. */
  readonly addedDate?: string
  /** In seconds. */
  readonly duration?: number
  readonly ratio?: number
  /** What the player plays. */
  readonly sourceUrl?: string
  /** The address must be asked for anew before it plays. */
  readonly needChangeIp?: boolean
  /** Where the user stopped, in seconds. */
  readonly lastTime?: number
  /** Below the app's own address. */
  readonly mediaShareLink?: string
  /**
   * An empty text outside a series, so it can be shown without a check.
   */
  readonly seriesTitle: string
  readonly seasonNumber?: number
  readonly episodeNumber?: number
  readonly seriesId?: number
  readonly seasonId?: number
  readonly episodeId?: number
  readonly channelId?: number
  readonly playlistId?: number
  readonly videoId?: number
  /** The name of the media in addresses and in the store of downloads. */
  readonly mediaKey?: string
}

type Id = number | undefined

/**
 * The order and number of the parts are the identity: `keyOf('movie', 7)` encodes "movie:7" as
 * "bW92aWU6Nw==". Downloads are stored under these keys, so another order or separator would no
 * longer find them.
 */
const keyOf = (...parts: readonly (string | number)[]): string => btoa(parts.join(':'))

/**
 * A missing id stays undefined in its field and counts as 0 in the key: series 4 with no season or
 * episode gives "episode:4:0:0".
 */
const inSeries = (seriesId: Id, seasonId: Id, episodeId: Id) => ({
  seriesId,
  seasonId,
  episodeId,
  mediaKey: keyOf('episode', seriesId ?? 0, seasonId ?? 0, episodeId ?? 0),
})

/** A video without an id gets a key that leads nowhere. */
const inChannel = (channelId: Id, playlistId: Id, videoId: Id, missing: 0 | 'null' = 0) => ({
  channelId,
  playlistId,
  videoId,
  mediaKey: keyOf('stream', channelId ?? 0, playlistId ?? 0, videoId ?? missing),
})

interface Named {
  readonly id?: number
  readonly title?: string
  readonly photos?: readonly Photo[]
  readonly level?: string
  readonly release_date?: string
  readonly created_at?: string
  readonly updated_at?: string
}

/**
 * `addedDate` takes `updated_at` only where `created_at` is missing. The result holds its keys
 * even when their values are undefined, so whatever is to replace them must be spread or written
 * after it.
 */
const named = ({ id, title, photos, level, release_date, created_at, updated_at }: Named) => ({
  mediaId: id,
  mediaTitle: title,
  photos,
  level,
  releaseDate: release_date,
  addedDate: created_at ?? updated_at,
})

const playable = (media: Movie | Episode | StreamVideo) => ({
  ...named(media),
  subtitles: media.subtitles,
  vocab: media.knowledge_status,
  duration: media.duration,
  ratio: media.ratio,
  sourceUrl: media.transcode_url,
  needChangeIp: media.need_change_ip,
  lastTime: media.last_time,
})

/**
 * Without a slash `lastIndexOf` gives -1, so the cut starts at 0 and the whole text stays.
 */
const fileName = (address: string) => address.slice(address.lastIndexOf('/') + 1)

/**
 * The mapped type makes the compiler ask for an entry for each kind. Inside an entry the later
 * line wins, so the shared parts are spread first and the exceptions follow.
 */
const infoByKind: { readonly [Kind in MediaKind]: (media: MediaOf<Kind>) => Partial<MediaInfo> } = {
  movie: movie => ({
    ...playable(movie),
    type: 'movie',
    mediaOriginalTitle: movie.original_title?.trim(),
    mediaShareLink: movieRoutePath(movie.id ?? 0),
    mediaKey: keyOf('movie', movie.id ?? 0),
  }),

  // The key is that of the featured episode: series 4 featuring episode 9 of season 5 gets
  // "episode:4:5:9", the same as the episode itself. The share link names the series alone.
  series: series => ({
    ...named(series),
    ...inSeries(series.id, series.featured_episode?.season_id, series.featured_episode?.id),
    type: 'series',
    mediaShareLink: seriesEpisodeRoutePath(series.id ?? 0),
  }),

  season: season => ({
    ...named(season),
    ...inSeries(season.series_id, season.id, season.featured_episode?.id),
    seriesTitle: season.series?.title ?? season.featured_episode?.series_title,
    mediaShareLink: seriesEpisodeRoutePath(season.series_id, season.id ?? 0),
  }),

  episode: episode => ({
    ...playable(episode),
    ...inSeries(episode.series_id, episode.season_id, episode.id),
    type: 'episode',
    mediaOriginalTitle: episode.original_title?.trim(),
    seriesTitle: episode.series_title,
    seasonNumber: episode.season_number,
    episodeNumber: episode.number,
    mediaShareLink: seriesEpisodeRoutePath(episode.series_id, episode.season_id, episode.id),
  }),

  // `publish_date` replaces the release date from `named`, even where it is undefined.
  stream: video => ({
    ...playable(video),
    ...inChannel(video.channel_id, video.playlist_id, video.id, 'null'),
    type: 'stream',
    releaseDate: video.publish_date,
    mediaShareLink: channelRoutePath(video.channel_id, video.playlist_id, video.id ?? 0),
  }),

  // Without a featured video there is no `mediaKey`, and `mediaDownloadKey` falls back to type and
  // id.
  channel: ({ featured_video: featured, ...channel }) => ({
    ...named(channel),
    ...(featured ? inChannel(channel.id, featured.playlist_id, featured.id) : { channelId: channel.id }),
    type: 'channel',
    mediaShareLink: channelRoutePath(channel.id ?? 0),
  }),

  playlist: playlist => ({
    ...named(playlist),
    ...inChannel(playlist.channel_id, playlist.id, playlist.featured_video?.id),
    mediaShareLink: channelRoutePath(playlist.channel_id, playlist.id ?? 0),
  }),

  url: media => ({
    type: media.playlistItemType,
    mediaId: media.id,
    mediaTitle: media.name ?? fileName(media.url),
    photos: media.photo && [media.photo],
    subtitles: media.subtitles,
    vocab: media.vocab,
    duration: media.duration,
    ratio: media.ratio,
    sourceUrl: media.url,
    needChangeIp: media.needChangeIp,
    seasonNumber: media.seasonNumber,
    episodeNumber: media.episodeNumber,
  }),

  // A file carries ids for a series and for a channel alike; its `playlist_item_type` decides
  // which of them make the key.
  file: file => {
    const series = inSeries(file.series_id, file.season_id, file.episode_id)
    const channel = inChannel(file.channel_id, file.playlist_id, file.video_id, 'null')
    const keys = {
      movie: keyOf('movie', file.id ?? 'null'),
      series: series.mediaKey,
      episode: series.mediaKey,
      stream: channel.mediaKey,
      channel: channel.mediaKey,
    }
    // `mediaKey` has to follow both spreads, since each brings a key of its own. Without a type it
    // is empty, which `mediaDownloadKey` takes as no key.
    return {
      ...series,
      ...channel,
      mediaKey: file.playlist_item_type ? keys[file.playlist_item_type] : '',
      type: file.playlist_item_type,
      mediaId: file.id,
      mediaTitle: file.name ?? fileName(file.path),
      photos: file.photos,
      subtitles: file.subtitles,
      vocab: file.vocab,
      duration: file.duration,
      ratio: file.ratio,
      sourceUrl: file.path,
      seriesTitle: file.series_title,
      seasonNumber: file.season_number,
      episodeNumber: file.episode_number,
    }
  },

  // The entry's own level comes first, then the video's, then the playlist's.
  subscribedChannel: item => ({
    ...named(item),
    type: 'stream',
    releaseDate: item.video?.publish_date,
    duration: item.video?.duration,
    level: item.level ?? item.video?.level ?? item.playlist?.level,
  }),
}

/**
 * Keyed by the object itself, so a copy is worked out anew, and an entry can be collected together
 * with its media.
 */
const known = new WeakMap<Media, MediaInfo>()

/** Asked twice, it gives the same object: media never change. */
export function mediaInfo(media: Media): MediaInfo {
  const info = known.get(media) ?? infoOf(media)
  known.set(media, info)
  return info
}

function infoOf(media: Media): MediaInfo {
  // The compiler can't see that `kind` picks the function that fits this very media, hence the
  // cast.
  const given = (infoByKind[media.kind] as (media: Media) => Partial<MediaInfo>)(media)
  // `||` and not `??`, so that an empty title gives way too: title "" with original title "Tea"
  // shows "Tea" for both.
  const mediaTitle = given.mediaTitle || given.mediaOriginalTitle || ''
  // The spread comes first; after the defaults it would put undefined back over them.
  return {
    ...given,
    mediaId: given.mediaId ?? 0,
    mediaTitle,
    mediaOriginalTitle: given.mediaOriginalTitle || mediaTitle,
    coverPhoto: given.photos?.[0],
    seriesTitle: given.seriesTitle ?? '',
  }
}

/** The name of a media in the store of downloads: its key, or what comes nearest to one. */
export function mediaDownloadKey(media: Media): string {
  const { type = 'unknown', mediaId, mediaKey, ...ids } = mediaInfo(media)
  if (media.kind === 'file' && mediaKey) return mediaKey
  if (type === 'movie') return keyOf('movie', mediaId)
  // An address has a type and an id but no series ids, so its own id stands in for the episode: id
  // 9 gives "episode:0:0:9".
  if (type === 'episode' || type === 'series') {
    return inSeries(ids.seriesId, ids.seasonId, ids.episodeId ?? mediaId).mediaKey
  }
  if (type === 'stream') return inChannel(ids.channelId, ids.playlistId, ids.videoId ?? mediaId).mediaKey
  // Seasons, playlists and channels arrive here. Without a key the name is plain text, not
  // encoded: channel 5 gives "channel:5".
  return mediaKey || `${type}:${mediaId}`
}

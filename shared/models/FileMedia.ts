/*
 * Describes media that play from a saved file, and builds such an entry from what a download
 * knows. The name is read from `name` or `title` and is also written as `title`.
 * `fileMediaFromDownloadTask` maps the download's fields to the record's names and turns its
 * textual ids into numbers.
 */
import { constant, flag, int, list, real, text } from './fields.ts'
import { parseJsonInt } from './looseFields.ts'
import { PlaylistItemType } from './MediaType.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Subtitle } from './Subtitle.ts'
import { Vocab } from './Vocab.ts'

/**
 * A text that names no known type counts as a movie, so the entry keeps a type.
 */
const itemType = PlaylistItemType.readBy(found => PlaylistItemType.fromText(text.codec.read(found)) ?? 'movie')

/** A finished download, played without the network. */
export const FileMedia = record(
  'FileMedia',
  {
    kind: constant('file'),
    path: text.or(''),
    actions: flag.or(true),
    name: text.from('name', 'title'),
    id: int,
    photos: list(Photo),
    channel_id: int,
    playlist_id: int,
    video_id: int,
    series_id: int,
    season_id: int,
    episode_id: int,
    season_number: int,
    episode_number: int,
    series_title: text,
    vocab: Vocab,
    subtitles: list(Subtitle),
    favorite_count: int,
    favorite: flag,
    watch_count: int,
    playlist_item_type: itemType,
    duration: int,
    ratio: real,
  },
  { leavesOut: 'absent nested', write: ({ name = null }, json) => ({ ...json, title: name }) },
)
export type FileMedia = RecordOf<typeof FileMedia>

/** What a download knows of its media. */
export interface DownloadedMedia {
  readonly mediaId?: number
  readonly name?: string
  readonly photos?: readonly Photo[]
  readonly subtitles?: readonly Subtitle[]
  readonly type?: PlaylistItemType
  readonly savedPath: string
  readonly transcodeUrl?: string
  readonly duration?: number
  readonly aspectRatio?: number
  /**
   * This id and the five after it are texts, while the record holds whole numbers; they are parsed
   * during the conversion.
   */
  readonly channelId?: string
  readonly playlistId?: string
  readonly videoId?: string
  readonly seriesId?: string
  readonly seasonId?: string
  readonly episodeId?: string
  readonly seasonNumber?: number
  readonly episodeNumber?: number
  readonly seriesTitle?: string
}

/**
 * The saved path is replaced by the transcode URL only if it starts with 'web-download/' and that
 * URL isn't empty. Such a path without a URL stays as it is, and other paths ignore the URL. The
 * favourite mark and the counts start from zero, as a download carries none of them.
 */
export const fileMediaFromDownloadTask = (task: DownloadedMedia): FileMedia =>
  FileMedia.create({
    path: (task.savedPath.startsWith('web-download/') && task.transcodeUrl) || task.savedPath,
    name: task.name,
    id: task.mediaId,
    photos: task.photos,
    subtitles: task.subtitles,
    playlist_item_type: task.type,
    duration: task.duration,
    ratio: task.aspectRatio,
    channel_id: parseJsonInt(task.channelId),
    playlist_id: parseJsonInt(task.playlistId),
    video_id: parseJsonInt(task.videoId),
    series_id: parseJsonInt(task.seriesId),
    season_id: parseJsonInt(task.seasonId),
    episode_id: parseJsonInt(task.episodeId),
    season_number: task.seasonNumber,
    episode_number: task.episodeNumber,
    series_title: task.seriesTitle,
    favorite: false,
    favorite_count: 0,
    watch_count: 0,
  })

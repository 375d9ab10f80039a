import { enumeration, flag, list, type MemberOf, real, text } from './fields.ts'
import { inText, looseInt } from './looseFields.ts'
import { PlaylistItemType } from './MediaType.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Subtitle } from './Subtitle.ts'

export const DownloaderTaskStatus = enumeration('DownloaderTaskStatus', [
  'undefined',
  'downloading',
  'downloaded',
  'failed',
  'paused',
  'inQueue',
])
export type DownloaderTaskStatus = MemberOf<typeof DownloaderTaskStatus>

/** One quality in which a film can be downloaded. */
export const HlsQuality = record('HlsQuality', {
  /** Its name, such as "720p". */
  quality: text.or(''),
  url: text.or(''),
  estimatedBytes: real.or(0),
  /** It can still be chosen: it is not on the device yet. */
  isEnabled: flag.or(false),
})
export type HlsQuality = RecordOf<typeof HlsQuality>

/** One film in one quality, on its way to the device or there already. */
export const DownloaderTaskInfo = record(
  'DownloaderTaskInfo',
  {
    mediaId: looseInt,
    name: text,
    photos: list(Photo),
    qualities: list(inText(HlsQuality)),
    selectedQuality: text.or(''),
    link: text,
    /** The folder of the film among the kept files: "/movies/101/videos/". */
    savedPath: text.or(''),
    taskId: text,
    /** In percent. */
    progress: real,
    received: looseInt.or(0),
    /** How many files are there already. */
    downloadIndex: looseInt.or(0),
    downloadedVolume: looseInt.or(0),
    totalVolume: looseInt.or(0),
    aspectRatio: real.or(16 / 9),
    status: DownloaderTaskStatus,
    /** When it was asked for, in milliseconds. */
    dateTime: looseInt.or(0),
    sizeMB: real,
    type: PlaylistItemType.or('movie'),
    channelId: text,
    playlistId: text,
    videoId: text,
    seriesId: text,
    seasonId: text,
    episodeId: text,
    seasonNumber: looseInt,
    episodeNumber: looseInt,
    seriesTitle: text,
    /** The playlist of all qualities. */
    transcodeUrl: text,
    duration: looseInt,
    subtitles: list(Subtitle),
    level: text,
    /** Ties the events of one download together. */
    downloadSessionId: text,
  },
  { leavesOut: 'absent nested' },
)
export type DownloaderTaskInfo = RecordOf<typeof DownloaderTaskInfo>

type Identity = Pick<DownloaderTaskInfo, 'type' | 'mediaId' | 'selectedQuality'>

export const isSameDownload = (a: Identity, b: Identity): boolean =>
  a.type === b.type && a.mediaId === b.mediaId && a.selectedQuality === b.selectedQuality

/** The same film in the same quality gives the same number, in every tab and after every start. */
export const identityHash = ({ type, mediaId, selectedQuality }: Identity): number =>
  [...`${type}:${mediaId}:${selectedQuality}`].reduce((hash, sign) => (hash * 31 + sign.charCodeAt(0)) | 0, 0)

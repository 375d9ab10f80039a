/*
 * Turns a title and the quality picked for it into the task that is put into the download queue.
 * The title is read once through `mediaInfo`. The ids become text, the folder comes from the type
 * and the number of the film, and each call gets a session id of its own.
 */
import { DownloaderTaskInfo, type HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { sha256Hex } from 'shared/utils/sha256.ts'
import { savedPathOf } from './places.ts'

/**
 * Counts on for as long as the module is loaded, so two tasks made within the same millisecond
 * still hash to different ids.
 */
let made = 0

function newDownloadSessionId(mediaId: number, type: string): string {
  made++
  return sha256Hex(`${Date.now() * 1000}-${made}-${mediaId}-${type}-download`)
}

/**
 * An absent id stays undefined instead of becoming the text "undefined"; an id of 0 becomes "0".
 */
const textOf = (id: number | undefined) => (id === undefined ? undefined : String(id))

/** The download of a film, episode or video in one of these qualities. */
export function newDownload(media: Media, qualities: readonly HlsQuality[], chosen: HlsQuality): DownloaderTaskInfo {
  const info = mediaInfo(media)
  const { type = 'movie', mediaId, seriesTitle, mediaTitle } = info
  return DownloaderTaskInfo.create({
    mediaId,
    type,
    name: seriesTitle || mediaTitle,
    photos: info.photos,
    qualities,
    selectedQuality: chosen.quality,
    totalVolume: Math.trunc(chosen.estimatedBytes),
    savedPath: savedPathOf(type, mediaId),
    channelId: textOf(info.channelId),
    playlistId: textOf(info.playlistId),
    videoId: textOf(info.videoId),
    seriesId: textOf(info.seriesId),
    seasonId: textOf(info.seasonId),
    episodeId: textOf(info.episodeId),
    seasonNumber: info.seasonNumber,
    episodeNumber: info.episodeNumber,
    seriesTitle: seriesTitle || undefined,
    transcodeUrl: info.sourceUrl,
    duration: info.duration,
    subtitles: info.subtitles,
    level: info.level,
    aspectRatio: info.ratio,
    downloadSessionId: newDownloadSessionId(mediaId, type),
  })
}

/*
 * Gathers what a row of the downloads can do with its task: play it, start or stop it, and the
 * entries of its menu. The functions close over the task of the current render, so their choices
 * follow its status. Starting, stopping and removing go to the downloads bloc, while playing and
 * the media's own page go through the router. Playing is also logged.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { pathOf, pushRoute } from 'material_app/router/navigation.ts'
import { mediaAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { type DownloaderTaskInfo, identityHash } from 'shared/models/DownloaderTaskInfo.ts'
import { fileMediaFromDownloadTask } from 'shared/models/FileMedia.ts'
import { Media } from 'shared/models/Media.ts'
import { type MediaType, mediaTypeOf } from 'shared/models/MediaType.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { showDownloadQualities } from '../../components/Downloads/showDownloadQualities.tsx'
import { showAlertSheet } from '../../components/Sheets/AlertSheet.tsx'

/**
 * The label is a key, translated when the menu is built. What run returns is ignored by the row
 * that calls it.
 */
type Entry = readonly [label: TextKey, icon: IconName, run: () => unknown]

/** All that can be done with a download, as far as it is now. */
export function useDownloadActions(task: DownloaderTaskInfo) {
  const text = useText()
  const { address } = usePage()
  const media = fileMediaFromDownloadTask(task)
  const { status, downloadSessionId } = task
  const resume = () => void downloads.add(task)
  const pause = () => void downloads.pause(task)

  // The player opens beneath the address of the current page. Its argument travels as JSON, and
  // identityHash tells it which download to play, by the same hash that keys the rows of the list.
  const play = () => {
    const type = mediaTypeOf(task.type)
    logPlaying(task, type)
    const argument = VideoPlayerArgument.create({
      media,
      type,
      id: task.mediaId,
      playerLastRoute: text('data_management'),
      category: text('data_management'),
      enableTimer: true,
      shouldContinue: true,
      downloadTaskUniqId: identityHash(task),
      downloadSessionId,
    })
    void pushRoute(`${pathOf(address)}/videoPlayer/${mediaInfo(media).mediaKey}`, VideoPlayerArgument.toJson(argument))
  }

  const remove = async () => {
    const question = {
      title: text('delete_task_description'),
      cancelText: text('forget_it'),
      confirmText: text('yes_i_am_sure'),
    }
    // Nothing is removed unless the sheet is answered with yes.
    if (await showAlertSheet(question)) await downloads.remove(task)
  }

  const entries = () => {
    const isRunning = status === 'downloading'
    // The key of the file's media is read back into a plain Media, whose address is that of its
    // page. An undefined address leaves out the entry for it.
    const bare = Media.fromRouteKey(mediaInfo(media).mediaKey)
    const about = bare && mediaAddress(address, bare)
    // Conditions that fail leave false behind, which the filter below drops. A failed task gets
    // resume, quality, info and delete; a running one info and cancel; one in the queue info and
    // delete. Cancel only pauses the task and doesn't ask first.
    const shown: readonly (Entry | false | undefined)[] = [
      !isRunning && status !== 'downloaded' && status !== 'inQueue' && ['resume_download', 'ic_retry', resume],
      (status === 'failed' || status === 'downloaded') && [
        'view_quality',
        'ic_download',
        () => showDownloadQualities(media),
      ],
      about !== undefined && ['view_media_info', 'ic_watched', () => pushRoute(about)],
      isRunning ? ['cancel_downloading', 'ic_clear', pause] : ['delete', 'ic_delete', remove],
    ]
    // The value of an entry is its function itself, so whoever shows the menu just calls what was
    // selected.
    return shown
      .filter(entry => !!entry)
      .map(([label, iconAsset, run]) => ({ value: run, label: text(label), iconAsset }))
  }

  // While it is downloading, a toggle pauses. In other states it adds the same task to the
  // downloads again.
  return { play, entries, toggle: status === 'downloading' ? pause : resume }
}

function logPlaying(task: DownloaderTaskInfo, media_type: MediaType): void {
  const { downloadSessionId, type, mediaId, channelId, seriesId, playlistId, videoId, seasonId, episodeId } = task
  // Logs the whole to which a file belongs, chosen by the task's own type and not by the
  // media_type passed in. An episode with mediaId 40 and seriesId '12' is logged as '12', a movie
  // with mediaId 40 as '40'. If the id of the whole is undefined, mediaId stands in.
  const whole = type === 'movie' ? undefined : type === 'stream' || type === 'channel' ? channelId : seriesId
  const media_id = whole ?? String(mediaId)
  const { logEvent, logPlayFromDownloadList } = PostHogAnalyticsEventRepository
  // A task without a session leaves out this event; the one below is logged in both cases.
  if (downloadSessionId) {
    logEvent('DownloadSessionPlayed', { download_session_id: downloadSessionId, media_id, media_type })
  }
  logPlayFromDownloadList({
    media_type,
    media_id,
    channel_id: channelId,
    playlist_id: playlistId,
    video_id: videoId,
    season_id: seasonId,
    episode_id: episodeId,
  })
}

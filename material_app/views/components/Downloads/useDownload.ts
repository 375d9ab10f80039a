import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { isRunning } from 'material_app/blocs/downloads/step.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { showDownloadQualities } from './showDownloadQualities.tsx'

export type DownloadState = 'none' | 'running' | 'done'

export interface Download {
  readonly state: DownloadState
  /** How far it has come, from 0 to 1, while it runs. */
  readonly progress: number | undefined
  /** Starts it, or stops the one that runs. */
  press(): void
}

/**
 * The download of a film, episode or video. Nothing where there is neither an address nor a download, and where the
 * device can't keep files.
 */
export function useDownload(media: Media | undefined, choose = showDownloadQualities): Download | undefined {
  const { type, mediaId = 0, sourceUrl } = media ? mediaInfo(media) : {}
  const { state, progress } = useBloc(downloads, (bloc): Pick<Download, 'state' | 'progress'> => {
    const task = bloc.taskOf(type, mediaId)
    if (task && isRunning(task)) return { state: 'running', progress: (task.progress ?? 100) / 100 }
    return { state: task ? 'done' : 'none', progress: undefined }
  })
  const isThere = state !== 'none'
  if (!media || !(sourceUrl || isThere) || !keptFiles.isAvailable) return undefined
  return {
    state,
    progress,
    press: () => {
      const task = downloads.taskOf(type, mediaId)
      if (task && isRunning(task)) void downloads.pause(task)
      else choose(media)
    },
  }
}

import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { isRunning } from 'material_app/blocs/downloads/step.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { showDownloadQualities } from './DownloadQualitiesSheet.tsx'

export type DownloadState = 'none' | 'running' | 'done'

export interface Download {
  readonly state: DownloadState
  /** Starts it, or stops the one that runs. */
  press(): void
}

/** The download of a film, episode or video. Nothing where it has no address, and where the device can't keep files. */
export function useDownload(media: Media | undefined, choose = showDownloadQualities): Download | undefined {
  const { type, mediaId = 0, sourceUrl } = media ? mediaInfo(media) : {}
  const state = useBloc(downloads, bloc => {
    const task = bloc.taskOf(type, mediaId)
    return !task ? 'none' : isRunning(task) ? 'running' : 'done'
  })
  if (!media || !sourceUrl || !keptFiles.isAvailable) return undefined
  return {
    state,
    press: () => {
      const task = downloads.taskOf(type, mediaId)
      if (task && isRunning(task)) void downloads.pause(task)
      else choose(media)
    },
  }
}

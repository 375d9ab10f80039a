/*
 * Shows the download of a title as one of its action buttons. `useDownload` supplies the state and
 * what a press does, `downloadLabels` the icon and words for that state, and the bloc the
 * progress.
 */
import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { MediaAction } from '../Media/MediaActions.tsx'
import { downloadLabels } from './downloadLabels.ts'
import { useDownload } from './useDownload.ts'

/** Among the actions of a title. */
export function DownloadAction({ media, look }: { media: Media; look: 'tiles' | 'buttons' }) {
  const { type, mediaId } = mediaInfo(media)
  const download = useDownload(media)
  // Counted in percent, so a task at 45 draws 0.45. Both hooks have to run before the early return
  // below.
  const progress = useBloc(downloads, bloc => bloc.taskOf(type, mediaId)?.progress ?? 0)
  if (!download) return null
  const { state, press } = download
  return (
    <MediaAction
      {...downloadLabels[state]}
      name="download"
      look={look}
      isOn={state === 'done'}
      isWaiting={false}
      progress={state === 'running' ? progress / 100 : undefined}
      run={press}
    />
  )
}

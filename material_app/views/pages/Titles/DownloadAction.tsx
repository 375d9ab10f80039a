/*
 * Turns what `useDownload` knows about a title into one action button: the state picks the label
 * and decides whether it is on, and a press runs the hook's own `press`. Without a download there
 * is no button.
 */
import type { Media } from 'shared/models/Media.ts'
import { downloadLabels } from '../../components/Downloads/downloadLabels.ts'
import { useDownload } from '../../components/Downloads/useDownload.ts'
import { MediaAction } from '../../components/Media/MediaActions.tsx'

/** Among the actions of a title. */
export function DownloadAction({ media, look }: { media: Media; look: 'tiles' | 'buttons' }) {
  const download = useDownload(media)
  if (!download) return null
  const { state, progress, press } = download
  return (
    <MediaAction
      {...downloadLabels[state]}
      name="download"
      look={look}
      isOn={state === 'done'}
      isWaiting={false}
      progress={progress}
      run={press}
    />
  )
}

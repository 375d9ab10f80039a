import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { downloadLabels } from '../Downloads/downloadLabels.ts'
import { useDownload } from '../Downloads/useDownload.ts'
import { usePlayer } from './PlayerContext.ts'
import { SplashCircularIcon } from './SplashCircularIcon.tsx'

/** Brings the title that plays to the device, or stops that. */
export function DownloadIcon() {
  const player = usePlayer()
  const current = useBloc(player.media, ({ currentMedia }) => currentMedia)
  const download = useDownload(current, () => player.chooseDownload())
  if (!download) return null
  const { icon, hint } = downloadLabels[download.state]
  return <SplashCircularIcon icon={icon} label={hint} onTap={download.press} />
}

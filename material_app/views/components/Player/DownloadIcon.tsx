/*
 * Joins the title that plays with its download state and draws one button for it. The icon, hint
 * and colour follow that state, and the press is the one that useDownload supplies.
 */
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
  const isWithheld = useBloc(player.controller, ({ needChangeIp }) => needChangeIp)
  // A withheld title can't be started from here, but a download that already exists keeps its
  // button.
  if (!download || (isWithheld && download.state === 'none')) return null
  const { state, progress, press } = download
  const { icon, hint } = downloadLabels[state]
  const color = state === 'done' ? 'var(--secondary)' : undefined
  return <SplashCircularIcon icon={icon} label={hint} onTap={press} progress={progress} color={color} />
}

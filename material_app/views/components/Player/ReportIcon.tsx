import { positionText } from 'material_app/blocs/player/positionText.ts'
import { features } from 'material_app/start/features.ts'
import { showOfflineModeBanner } from '../Banners/showMiniBanner.tsx'
import { usePlayer } from './PlayerContext.ts'
import { SplashCircularIcon } from './SplashCircularIcon.tsx'

/** Something is wrong with the title that plays, or with the app where none could be had. */
export function ReportIcon() {
  const { actions, controller, events, media } = usePlayer()
  const report = () => {
    if (!navigator.onLine) return showOfflineModeBanner()
    controller.pause()
    events.log('MediaPlayerSessionReportClicked', { videoPlayerDuration: positionText(controller.position) })
    if (media.currentMedia) void actions.toggleMediaSheet('report')
    else void features.giveFeedback('playerReportFallback')
  }
  return <SplashCircularIcon icon="ic_report" label="report" onTap={report} />
}

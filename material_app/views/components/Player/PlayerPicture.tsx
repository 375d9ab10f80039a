import { useText } from 'material_app/utils/texts.ts'
import { VideoSurface } from 'playdeck/ui/VideoSurface.tsx'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { ReactiveThumbnail } from '../Pictures/ReactiveThumbnail.tsx'
import { LeitnerBadgesComponent } from './LeitnerBadgesComponent.tsx'
import { PictureGestures } from './PictureGestures.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './PlayerPicture.module.css'
import { PlayerTrouble } from './PlayerTrouble.tsx'
import { PlayerVpnBanner } from './PlayerVpnBanner.tsx'
import { ToggleFullScreenIcon } from './ToggleFullScreenIcon.tsx'
import { useIsCutOff } from './useIsCutOff.ts'

/** The picture with all that lies on it. */
export function PlayerPicture() {
  const text = useText()
  const player = usePlayer()
  const { controller, actions, intro, media } = player
  const { isStarted, needChangeIp, hasFailed, hasPicture, isWaiting } = useBloc(controller, controller => ({
    isStarted: controller.isStarted,
    needChangeIp: controller.needChangeIp,
    hasFailed: controller.recovery.failure !== undefined,
    hasPicture: controller.aspectRatio !== undefined && !controller.isChangingSource,
    // At first the media itself may have to be read.
    isWaiting:
      (!controller.isStarted || controller.isChangingSource || controller.isBuffering) && !controller.recovery.failure,
  }))
  // Before it is given a film, the player looks whether the device keeps it.
  const isCutOff = useIsCutOff() && isStarted
  const hasNoSource = useBloc(player, ({ hasNoSource }) => hasNoSource)
  const isOpening = useBloc(intro, ({ phase }) => phase !== 'idle')
  const isCovered = needChangeIp || hasFailed || hasNoSource || isOpening
  // What covers the picture takes the taps that would bring the bars back, and with them the way out.
  // biome-ignore lint/correctness/useExhaustiveDependencies: afterwards they may leave again
  useEffect(() => actions.showBars(), [isCovered, actions])
  const isOnPage = useBloc(actions, ({ layout }) => layout === 'page')
  const currentMedia = useBloc(media, ({ currentMedia }) => currentMedia)
  return (
    <div className={styles.picture}>
      <VideoSurface controller={controller} />
      {!hasPicture && (
        <div className={styles.thumbnail}>
          <ReactiveThumbnail media={currentMedia} />
        </div>
      )}
      <PictureGestures />
      {isWaiting && !needChangeIp && !hasNoSource && (
        <span className={styles.waiting} data-cut-off={isCutOff || undefined}>
          <LoadingWidget color="#ffffff" />
          {isCutOff && (
            <span role="alert" className={styles.message}>
              {text('offline_mode_error_text')}
            </span>
          )}
        </span>
      )}
      {isOnPage && (
        <div dir="ltr" className={styles.top} data-bar="top">
          <LeitnerBadgesComponent />
          <ToggleFullScreenIcon />
        </div>
      )}
      {needChangeIp ? <PlayerVpnBanner /> : <PlayerTrouble />}
    </div>
  )
}

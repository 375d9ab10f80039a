import { introMagnifyTitle } from 'material_app/blocs/player/playerTitle.ts'
import { useCallback } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { MagnifyText } from './MagnifyText.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './VideoIntroOverlay.module.css'
import { VideoIntroPreview } from './VideoIntroPreview.tsx'

/** What comes before a title: over the blurred picture, and the preview on a phone over all that lies below it too. */
export function VideoIntroOverlay() {
  const { intro, media } = usePlayer()
  const phase = useBloc(intro, ({ phase }) => phase)
  const title = useBloc(media, ({ currentMedia }) => currentMedia && introMagnifyTitle(currentMedia))
  const beginPreview = useCallback(() => intro.beginPreview(), [intro])
  if (phase === 'idle') return null
  return (
    <div className={styles.overlay} data-phase={phase}>
      {phase === 'waiting' && <LoadingWidget color="#ffffff" />}
      {phase === 'magnify' && <MagnifyText text={title ?? ''} onEnd={beginPreview} />}
      {phase === 'preview' && <VideoIntroPreview />}
    </div>
  )
}

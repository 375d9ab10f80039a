/*
 * Draws a round countdown over the picture of the current title. The seconds left come from the
 * intro bloc and the title from the media bloc, and a change in either redraws it. The same
 * seconds set both the number in the middle and the length of the ring.
 */
import { previewSeconds } from 'material_app/blocs/player/VideoIntro.ts'
import { digits, useLanguage } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ReactiveThumbnail } from '../Pictures/ReactiveThumbnail.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './VideoIntroPreviewCountdown.module.css'

/** How long the preview still shows, on the picture of the title. */
export function VideoIntroPreviewCountdown() {
  const language = useLanguage()
  const { intro, media } = usePlayer()
  const seconds = useBloc(intro, ({ secondsRemaining }) => secondsRemaining)
  const currentMedia = useBloc(media, ({ currentMedia }) => currentMedia)
  // `pathLength` makes the circle 1 long, so the dash is the share of time left: 4 of 10 seconds
  // would give `0.4 1`, and the gap of 1 keeps a second dash from starting.
  return (
    <span role="timer" className={styles.countdown}>
      <span className={styles.cover}>
        <ReactiveThumbnail media={currentMedia} />
      </span>
      <svg viewBox="0 0 80 80" aria-hidden="true" className={styles.ring}>
        <circle cx="40" cy="40" r="38" />
        <circle cx="40" cy="40" r="38" pathLength="1" strokeDasharray={`${seconds / previewSeconds} 1`} />
      </svg>
      <span className={styles.seconds}>{digits(seconds, language)}</span>
    </span>
  )
}

import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CurrentSubtitleText } from './CurrentSubtitleText.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './PlayerLines.module.css'
import { SplashCircularIcon } from './SplashCircularIcon.tsx'
import { useLineSteps } from './useLineSteps.ts'

/** The lines with an arrow on either side. */
export function PlayerLines() {
  const { controller, actions } = usePlayer()
  const { captions } = controller
  const { hasPrevious, hasNext, hasLines } = useLineSteps(controller)
  // The sheet of a word has the line above it.
  const isAboveSheet = useBloc(
    actions,
    ({ mediaSheetType, layout }) => mediaSheetType === 'translate' && !hasDrawer(layout),
  )
  if (!hasLines) return <div className={styles.lines} />
  return (
    <div dir="ltr" className={styles.lines} data-hidden={isAboveSheet || undefined}>
      <SplashCircularIcon
        icon="ic_arrow_circle_left"
        label="previous_line"
        isDimmed={!hasPrevious}
        onTap={() => void captions.goToPreviousCaption()}
      />
      <CurrentSubtitleText />
      <SplashCircularIcon
        icon="ic_arrow_circle_right"
        label="next_line"
        isDimmed={!hasNext}
        onTap={() => void captions.goToNextCaption()}
      />
    </div>
  )
}

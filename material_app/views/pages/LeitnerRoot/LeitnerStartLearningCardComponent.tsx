/*
 * Draws the card that starts a round of learning: a picture that can be tapped, above a button.
 * The first item of the section decides whether the button leads to due words or to new ones. Both
 * taps use the same useStartExam, so the button shows it is loading whichever of them began the
 * round. A placeholder with the same card style stands in while sections load.
 */
import reviewing from 'material_app/assets/Images/continuation_longing.svg'
import beginning from 'material_app/assets/Images/start_learning.svg'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useRef } from 'react'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { StartExamButton } from '../../components/Leitner/StartExamButton.tsx'
import { useStartExam } from '../../components/Leitner/useStartExam.ts'
import { onSeen } from '../../components/Media/onSeen.ts'
import { prefersReducedMotion } from '../../components/Transitions/prefersReducedMotion.ts'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'
import styles from './LeitnerStartLearningCardComponent.module.css'

/** Leads to the words that are due, or else to new ones. */
export function LeitnerStartLearningCardComponent({ section }: { section: SectionOf<'exam'> }) {
  const text = useText()
  // Without items nothing counts as due, so the card offers new words.
  const { has_exam: isDue = false, button_text } = section.items?.[0] ?? {}
  const start = (reviewType: string) => ({ startPointType: 'startLearning', reviewType }) as const
  const { isStarting, startExam } = useStartExam()
  // An empty button_text falls back as well, which ?? would not do.
  const label = button_text || text('start_learning')
  return (
    <div className={styles.card}>
      {/* While words are due, only the picture leads to new ones. */}
      <span aria-hidden={!isDue} style={{ display: 'contents' }}>
        <TapTavikComponent
          onTap={() => void startExam(start('learning'))}
          semanticLabel={text('start_learning')}
          isExtra={!isDue}
          borderRadius={16}
          className={styles.scene}
        >
          <LivelyPicture picture={isDue ? reviewing : beginning} />
        </TapTavikComponent>
      </span>
      <StartExamButton
        start={start(isDue ? 'exam' : 'learning')}
        from="leitnerRootCard"
        label={label}
        isLoading={isStarting}
      />
    </div>
  )
}

export const StartCardToCome = () => (
  <div className={styles.card}>
    <span className={styles.sceneToCome} />
    <span className={styles.buttonToCome} />
  </div>
)

/** Moves once whenever all of it has come to the screen. */
function LivelyPicture({ picture }: { picture: string }) {
  const frame = useRef<HTMLSpanElement>(null)
  const image = useRef<HTMLImageElement>(null)
  useEffect(() => {
    // Leaving here means nothing is observed and there is nothing to clean up. The preference is
    // read once, on mount.
    if (!frame.current || prefersReducedMotion()) return
    // The empty first and last steps take the picture's own style, so it starts and ends at rest.
    const steps = [{}, { scale: 1.04, rotate: '-1.5deg' }, { scale: 1.02, rotate: '1.5deg' }, {}]
    // An observer also reports a frame on its way out, hence the check: at a ratio of 0.5 nothing
    // moves, at 1 the picture does.
    const greet = ({ intersectionRatio }: IntersectionObserverEntry) =>
      intersectionRatio > 0.98 && image.current?.animate(steps, { duration: 1200, easing: 'ease-in-out' })
    // The frame, not the picture, which leaves the screen a little as it moves: it would greet again and again.
    return onSeen(frame.current, greet, { threshold: [0.99] })
  }, [])
  return (
    <span ref={frame} className={styles.frame}>
      <img ref={image} src={picture} alt="" className={styles.picture} />
    </span>
  )
}

/*
 * Draws the six review steps as cards along a path that fits the room it gets. An observer
 * measures the outer box; from its width come the drawing width, the scale and, through
 * reviewPath, the lines and dots. The counts of each step decide whether it is reached, which
 * marks the path and makes its card a link. Levels, path, pictures and cards all go by the same
 * index, so their order must agree.
 */
import flag from 'material_app/assets/Images/img_active_flag.svg'
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react'
import type { LevelStats, ReviewStats } from 'shared/models/Exam.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { boxesAndWords } from '../../components/Leitner/boxesAndWords.ts'
import styles from './ReviewStateTimeline.module.css'
import { reviewPath } from './reviewPath.ts'
import { stepPictures, titleOfStep } from './reviewSteps.ts'

/** The steps need so much room beside each other: on narrower screens the whole drawing shrinks. */
const leastWidth = 410
/**
 * Height of the drawing before it is scaled.
 */
const height = 1050

/** Six steps on a winding path, the same way round in both languages. Those that hold words can be opened. */
export function ReviewStateTimeline({ stats }: { stats: ReviewStats }) {
  const box = useRef<HTMLDivElement>(null)
  // 0 until the first measurement; the drawing waits for it, as there is no width to lay out the
  // path.
  const [given, setGiven] = useState(0)
  useLayoutEffect(() => {
    if (!box.current) return
    // The observer also reports the size at the start, so no separate first measurement is needed.
    const observer = new ResizeObserver(([entry]) => setGiven(entry?.contentRect.width ?? 0))
    observer.observe(box.current)
    return () => observer.disconnect()
  }, [])
  const width = Math.max(given, leastWidth)
  // A box 328 wide gets a drawing of 410 at scale 0.8. From 410 on, the drawing is as wide as the
  // box and the scale is 1.
  const scale = given / width
  // The place in this array is the number of the step.
  const levels = [stats.level_0, stats.level_1, stats.level_2, stats.level_3, stats.level_4, stats.level_5]
  // Step 0 counts as reached even without words. For the others words_count decides: with 0 words
  // and 2 boxes a step isn't reached. The boxes matter just where words_count is lacking.
  const reached = levels.map(({ words_count, leitners_count }, step) => !step || !!(words_count ?? leitners_count))
  const { lines, dots } = reviewPath(width, reached)
  // Scaling changes the look but not the room an element takes, so the outer box gets the scaled
  // height itself: 1050 at 0.8 makes 840. Otherwise a gap would stay below.
  return (
    <div ref={box} dir="ltr" className={styles.timeline} style={{ height: height * scale }}>
      {given > 0 && (
        <div className={styles.drawing} style={{ width, height, scale }}>
          <svg className={styles.path} width={width} height={height} aria-hidden="true">
            {lines.map(({ d, isReached }) => (
              <path key={d} d={d} data-reached={isReached || undefined} />
            ))}
            {dots.map(({ x, y, isReached }) => (
              <circle key={`${x} ${y}`} cx={x} cy={y} r="4" data-reached={isReached || undefined} />
            ))}
          </svg>
          <ol>
            {levels.map((level, step) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a step is nothing but its place
              <li key={step} className={styles.step} data-step={step} style={{ '--step': step } as CSSProperties}>
                <ReviewStepCard step={step} level={level} isActive={reached[step] === true} />
              </li>
            ))}
          </ol>
        </div>
      )}
    </div>
  )
}

interface CardProps {
  step: number
  level: LevelStats
  /**
   * Whether the step is reached: then the card has a flag and can be opened.
   */
  isActive: boolean
}

function ReviewStepCard({ step, level, isActive }: CardProps) {
  const text = useText()
  const language = useLanguage()
  const { address } = usePage()
  // The same content serves both forms of the card. It sets its own direction because the timeline
  // around it is left to right even in Persian.
  const card = (
    <>
      <span className={styles.icon}>
        <img src={stepPictures[step]} alt="" className={styles.picture} />
        {isActive && <img src={flag} alt="" className={styles.flag} />}
      </span>
      <span dir={language === 'fa' ? 'rtl' : 'ltr'} className={styles.texts}>
        <strong className={styles.title}>{titleOfStep(step, text)}</strong>
        <span>{boxesAndWords(text, level)}</span>
        {step > 0 && <span className={styles.level}>{text('level_algorithm', { level: step })}</span>}
      </span>
    </>
  )
  // A step that isn't reached becomes a plain span without link. The others lead to
  // 'step-leitners/' and their number, below the present path.
  return isActive ? (
    <TapTavikComponent href={`${pathOf(address)}/step-leitners/${step}`} clip={false} className={styles.card}>
      {card}
    </TapTavikComponent>
  ) : (
    <span className={styles.card} data-waiting>
      {card}
    </span>
  )
}

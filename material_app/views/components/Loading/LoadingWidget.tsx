import { useText } from 'material_app/utils/texts.ts'
import { ProgressBarContext, useSlottedContext } from 'react-aria-components'
import styles from './LoadingWidget.module.css'

interface Props {
  /** Half the width of the ring, in pixels. */
  radius?: number
  strokeWidth?: number
  /** Stands for a whole page: the ring is centred in two thirds of the screen. */
  fullHeight?: boolean
  usePrimaryColor?: boolean
  color?: string
}

/** The app's one spinner. */
export function LoadingWidget({
  radius = 20,
  strokeWidth = 5,
  fullHeight = false,
  usePrimaryColor = false,
  color = usePrimaryColor ? 'var(--primary)' : 'var(--tertiary)',
}: Props) {
  const text = useText()
  const size = 2 * radius
  // A button that waits is called after its spinner too.
  const progress = useSlottedContext(ProgressBarContext)
  return (
    <span
      id={progress?.id}
      role="progressbar"
      aria-label={text('loading')}
      className={fullHeight ? styles.page : styles.place}
      style={{ color }}
    >
      <svg
        aria-hidden="true"
        data-keeps-moving
        className={styles.ring}
        width={size}
        height={size}
        viewBox={`0 0 ${size} ${size}`}
      >
        <circle cx={radius} cy={radius} r={radius - strokeWidth / 2} strokeWidth={strokeWidth} pathLength={100} />
      </svg>
    </span>
  )
}

import { useText } from '../../../utils/texts.ts'
import styles from './LinearProgressComponent.module.css'

interface Props {
  /** From 0 to 1. */
  value: number
  height: number
  trackColor?: string
  fillColor?: string
}

/** How much of something has been watched. Like the player's own bar it runs from left to right in every language. */
export function LinearProgressComponent({ value, height, trackColor, fillColor }: Props) {
  const text = useText()
  const percent = Math.max(0, Math.min(value, 1)) * 100
  return (
    <div
      dir="ltr"
      role="img"
      aria-label={text('percent', { percent: Math.round(percent) })}
      className={styles.track}
      data-thick={height >= 8 || undefined}
      style={{ height, background: trackColor }}
    >
      {percent > 0 && <div className={styles.fill} style={{ width: `${percent}%`, background: fillColor }} />}
    </div>
  )
}

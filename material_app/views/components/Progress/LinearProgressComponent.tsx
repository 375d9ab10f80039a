import { useLanguage } from 'material_app/utils/texts.ts'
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
  const language = useLanguage()
  const share = Math.max(0, Math.min(value, 1))
  return (
    <div
      dir="ltr"
      role="img"
      aria-label={share.toLocaleString(language, { style: 'percent' })}
      className={styles.track}
      data-thick={height >= 8 || undefined}
      style={{ height, background: trackColor }}
    >
      {share > 0 && <div className={styles.fill} style={{ width: `${share * 100}%`, background: fillColor }} />}
    </div>
  )
}

import { parseMediaLevel } from 'shared/models/MediaLevel.ts'
import styles from './MediaLevelBadge.module.css'

/** How hard the English of a media is, such as B1 or A2-C1. */
export function MediaLevelBadge({ level: written }: { level: string | undefined }) {
  const level = parseMediaLevel(written)
  if (!level) return null
  return (
    <span dir="ltr" lang="en" className={styles.badge} data-family={level.highest ? 'range' : level.lowest.charAt(0)}>
      {written}
    </span>
  )
}

import { CustomAssetPicture } from 'material_app/views/components/Pictures/CustomAssetPicture.tsx'
import type { CSSProperties } from 'react'
import styles from './CorrectStarsAnimation.module.css'

/** Where the stars of a corner end up, and when each sets out. */
const corners = {
  top: [
    { size: 16, place: [20, 12], delay: 0 },
    { size: 13, place: [13, 6], delay: 90 },
    { size: 9, place: [30, 3], delay: 170 },
  ],
  bottom: [
    { size: 16, place: [6, 18], delay: 0 },
    { size: 13, place: [24, 6], delay: 90 },
    { size: 9, place: [17, 30], delay: 170 },
  ],
} as const

/** Stars at two corners of what was rightly chosen. */
export const CorrectStarsAnimation = () =>
  (['top', 'bottom'] as const).map(corner => (
    <span key={corner} aria-hidden className={styles[corner]}>
      {corners[corner].map(({ size, place: [left, top], delay }) => (
        <span key={delay} className={styles.star} style={{ left, top, '--delay': `${delay}ms` } as CSSProperties}>
          <CustomAssetPicture asset="ic_rating" size={size} />
        </span>
      ))}
    </span>
  ))

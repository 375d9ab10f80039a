/*
 * Draws a decorative scene, hidden from screen readers, in which each coin hands its place and
 * delay to the style sheet as custom properties.
 */
import type { CSSProperties } from 'react'
import styles from './AffiliateCongratsAnimation.module.css'
import { Chest } from './Chest.tsx'

/**
 * With `index * 5 % 7` the delays are 0, 5, 3, 1, 6, 4, 2: no two alike, and no neighbours in
 * direct succession.
 */
const coins = [-3, -2, -1, 0, 1, 2, 3]

/** A chest that shines, and coins that jump out of it. */
export const AffiliateCongratsAnimation = () => (
  <div className={styles.place} aria-hidden="true">
    <span className={styles.rays} />
    {coins.map((side, index) => (
      <span
        key={side}
        className={styles.coin}
        style={{ '--side': side, '--delay': `${(index * 5) % 7}` } as CSSProperties}
      />
    ))}
    <span className={styles.chest}>
      <Chest type="gold" size={168} />
    </span>
  </div>
)

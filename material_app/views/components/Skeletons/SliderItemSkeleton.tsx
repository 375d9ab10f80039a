import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import styles from './SliderItemSkeleton.module.css'

/** A slider with its title and first pictures: square ones for streams, upright ones for all others. */
export const SliderItemSkeleton = ({ type }: { type: PlaylistItemType }) => (
  <div aria-hidden="true" className={styles.slider} data-square={type === 'stream' || undefined}>
    <span className={styles.title} />
    <div className={styles.items}>
      {[1, 2, 3, 4, 5].map(item => (
        <span key={item} className={styles.item}>
          <span className={styles.picture} />
          <span className={styles.line} />
        </span>
      ))}
    </div>
  </div>
)

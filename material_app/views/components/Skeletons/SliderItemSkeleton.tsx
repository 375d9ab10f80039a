import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import styles from './SliderItemSkeleton.module.css'

/** A slider of the home page: its title and the first pictures. Those of streams are square. */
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

import type { ReactNode } from 'react'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './skeletons.module.css'

/** Where a picture will be. */
export const Thumbnail = ({ shape = 'landscape' }: { shape?: 'landscape' | 'portrait' }) => (
  <span className={`${styles.thumbnail} ${styles[shape]}`} />
)

/** Where a line of text will be. It never grows beyond its place. */
export const Bar = ({ width = '100%', height = 16 }: { width?: string; height?: number }) => (
  <span className={styles.bar} style={{ width: `min(100%, ${width})`, height }} />
)

/** A title and the button for further options. */
export const TitleWithOptions = () => (
  <span className={styles.titleLine}>
    <Bar />
    <CustomAssetPicture asset="ic_dots" size={20} />
  </span>
)

interface Props {
  /** The item's own looks. */
  kind?: string
  children: ReactNode
}

export const Tile = ({ kind = '', children }: Props) => (
  <div aria-hidden="true" className={`${styles.tile} ${kind}`}>
    {children}
  </div>
)

/** A picture beside its lines. */
export const Row = ({ kind = '', thumbnail, children }: Props & { thumbnail: ReactNode }) => (
  <div aria-hidden="true" className={`${styles.row} ${kind}`}>
    {thumbnail}
    <div className={styles.lines}>{children}</div>
  </div>
)

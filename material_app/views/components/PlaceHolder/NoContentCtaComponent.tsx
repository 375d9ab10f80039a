import picture from 'material_app/assets/Images/img_no_content.svg'
import type { CSSProperties } from 'react'
import styles from './NoContentCtaComponent.module.css'

interface Props {
  title?: string
  description: string
  /** The height of the picture on phones; larger screens show it larger. */
  imageSize?: number
}

/** Stands where a list or a page has nothing to show yet. */
export const NoContentCtaComponent = ({ title, description, imageSize = 140 }: Props) => (
  <div
    className={styles.place}
    data-titled={title !== undefined || undefined}
    style={{ '--image-size': `${imageSize}px` } as CSSProperties}
  >
    <img src={picture} alt="" className={styles.picture} />
    {title && <h2 className={styles.title}>{title}</h2>}
    <p className={styles.description}>{description}</p>
  </div>
)

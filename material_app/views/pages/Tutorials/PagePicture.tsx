import styles from './PagePicture.module.css'

interface Props {
  src: string
  /** What is to be seen on it, where no message says so. */
  alt?: string
}

/** One of the app's own pages, as a phone shows it. */
export const PagePicture = ({ src, alt = '' }: Props) => <img src={src} alt={alt} className={styles.picture} />

import styles from './PagePicture.module.css'

/** One of the app's own pages, as a phone shows it. What is to be seen there, the messages say. */
export const PagePicture = ({ src }: { src: string }) => <img src={src} alt="" className={styles.picture} />

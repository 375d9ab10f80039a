import styles from './ColoredInfoItem.module.css'

/** One entry of a legend. */
export const ColoredInfoItem = ({ color, text }: { color: string; text: string }) => (
  <span className={styles.item}>
    <span className={styles.swatch} style={{ background: color }} />
    {text}
  </span>
)

import styles from './AnimatedLabel.module.css'

/** The text that an icon chip opens up to, on hovering for example. */
export function AnimatedLabel({ show, label }: { show: boolean; label: string }) {
  return (
    <span className={styles.place} data-shown={show || undefined} aria-hidden={!show}>
      <span className={styles.label}>{label}</span>
    </span>
  )
}

import { type CSSProperties, useState } from 'react'
import styles from './AnimatedText.module.css'

interface Props {
  text: string
  /** In milliseconds. */
  duration: number
  className?: string
}

/** A short text of which every change moves: the old one leaves upwards, the new one drops into place. */
export function AnimatedText({ text, duration, className = '' }: Props) {
  const [shown, setShown] = useState({ text, before: '', changes: 0 })
  if (shown.text !== text) setShown({ text, before: shown.text, changes: shown.changes + 1 })
  return (
    <span className={`${styles.place} ${className}`} style={{ '--duration': `${duration}ms` } as CSSProperties}>
      <span key={shown.changes} className={styles.text}>
        {shown.text}
      </span>
      <span key={`before ${shown.changes}`} className={styles.before} aria-hidden="true">
        {shown.before}
      </span>
    </span>
  )
}

import { useEffect, useRef } from 'react'
import styles from './forms.module.css'

/** Takes the focus from the button below, so that keys and screen readers go on with the new question. */
export function QuestionTitle({ children }: { children: string }) {
  const title = useRef<HTMLHeadingElement>(null)
  useEffect(() => title.current?.focus({ preventScroll: true }), [])
  return (
    <h1 ref={title} tabIndex={-1} className={styles.title}>
      {children}
    </h1>
  )
}

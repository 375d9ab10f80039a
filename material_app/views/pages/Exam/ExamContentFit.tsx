import { type ReactNode, useLayoutEffect, useRef } from 'react'
import styles from './ExamContentFit.module.css'

/** Smaller, a question can't be read: then it scrolls. */
const smallest = 0.6

/** Shows a question as a whole: one that is larger than its place shrinks. Only what scrolls reaches into the padding. */
export function ExamContentFit({ children }: { children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null)
  const content = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (!place.current || !content.current) return
    const [outer, inner] = [place.current, content.current]
    const fit = () => {
      const height = outer.clientHeight - Number.parseFloat(getComputedStyle(outer).paddingBottom)
      const scale = Math.min(1, outer.clientWidth / inner.scrollWidth, height / inner.offsetHeight)
      outer.toggleAttribute('data-scrolls', scale < smallest)
      inner.style.scale = String(scale < smallest ? 1 : scale)
    }
    fit()
    const observer = new ResizeObserver(fit)
    for (const each of [outer, inner]) observer.observe(each)
    return () => observer.disconnect()
  }, [])
  return (
    <div ref={place} className={styles.place}>
      <div ref={content} className={styles.content}>
        {children}
      </div>
    </div>
  )
}

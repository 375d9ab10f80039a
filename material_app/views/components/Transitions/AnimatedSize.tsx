import { type ReactNode, useLayoutEffect, useRef } from 'react'
import styles from './AnimatedSize.module.css'
import { prefersReducedMotion } from './prefersReducedMotion.ts'

interface Props {
  /** In milliseconds. */
  duration: number
  /** The part of the content that is seen first and last. */
  alignment?: 'start' | 'center'
  children: ReactNode
}

/** Follows the height of its content smoothly, so that what lies below slides instead of jumping. */
export function AnimatedSize({ duration, alignment = 'start', children }: Props) {
  const box = useRef<HTMLDivElement>(null)
  const content = useRef<HTMLDivElement>(null)

  useLayoutEffect(() => {
    if (!box.current || !content.current) return
    const [outer, inner] = [box.current, content.current]
    let height = inner.offsetHeight
    const observer = new ResizeObserver(() => {
      const next = inner.offsetHeight
      if (next === height || prefersReducedMotion()) return
      // A change in the middle of another goes on from the height that is seen.
      const [running] = outer.getAnimations()
      const from = running ? outer.offsetHeight : height
      running?.cancel()
      outer.animate({ height: [`${from}px`, `${next}px`] }, { duration, easing: 'ease-in-out' })
      height = next
    })
    observer.observe(inner)
    return () => observer.disconnect()
  }, [duration])

  return (
    <div ref={box} className={styles.box} style={{ alignContent: alignment }}>
      <div ref={content} className={styles.content}>
        {children}
      </div>
    </div>
  )
}

import { type ReactNode, useLayoutEffect, useRef } from 'react'
import styles from './ExamContentFit.module.css'

/** In percent. Smaller, a question can't be read: then it scrolls. */
const sizes = [100, 95, 90, 85, 80, 75, 70, 65, 60]

interface Props {
  children: ReactNode
  /** Whether one that scrolls stays small, since its parts are needed side by side. Others may be read one by one. */
  scrollsSmall?: boolean
}

/** Shows a question as a whole: one that is larger than its place shrinks. Only what scrolls reaches into the padding. */
export function ExamContentFit({ children, scrollsSmall = false }: Props) {
  const place = useRef<HTMLDivElement>(null)
  const content = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (!place.current || !content.current) return
    const [outer, inner] = [place.current, content.current]
    // What shrinks keeps the width of its place: longer lines need fewer rows.
    const show = (percent: number) => {
      inner.style.scale = String(percent / 100)
      inner.style.width = `${10_000 / percent}%`
    }
    const fits = (percent: number) => {
      show(percent)
      const height = outer.clientHeight - Number.parseFloat(getComputedStyle(outer).paddingBottom)
      return inner.scrollWidth <= inner.offsetWidth + 1 && (inner.offsetHeight * percent) / 100 <= height
    }
    const fit = () => {
      const isWhole = sizes.some(fits)
      if (!isWhole && !scrollsSmall) show(100)
      outer.toggleAttribute('data-scrolls', !isWhole)
      // The layout knows nothing of the scale.
      inner.style.marginBottom = `${inner.offsetHeight * (Number(inner.style.scale) - 1)}px`
    }
    fit()
    // In the next frame: what changes sizes while they are told is an error to browsers.
    const observer = new ResizeObserver(() => requestAnimationFrame(fit))
    for (const each of [outer, inner]) observer.observe(each)
    return () => observer.disconnect()
  }, [scrollsSmall])
  return (
    <div ref={place} className={styles.place}>
      <div ref={content} className={styles.content}>
        {children}
      </div>
    </div>
  )
}

import { type RefObject, useLayoutEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'

interface Folding {
  /** For the text, which shows some of its lines as long as it is folded. The button stands beside it. */
  readonly words: RefObject<HTMLParagraphElement | null>
  readonly isOpen: boolean
  /** Whether there is anything to fold. */
  readonly isLong: boolean
  toggle(): void
}

/** A text that people may unfold where it is cut. */
export function useFolding(): Folding {
  const words = useRef<HTMLParagraphElement>(null)
  const [isOpen, setOpen] = useState(false)
  const [isLong, setLong] = useState(false)
  // Before it is drawn: what stands below must not jump.
  useLayoutEffect(() => {
    const { current } = words
    if (!current || isOpen) return
    const measure = () => setLong(current.scrollHeight > current.clientHeight + 1)
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(current)
    return () => observer.disconnect()
  }, [isOpen])
  const toggle = () => {
    const place = words.current?.parentElement
    if (!place) return
    // Whoever unfolds a text reads on from its top. Whoever folds it finds its beginning again: what was pressed stays
    // under the finger.
    const edge = () => place.getBoundingClientRect()[isOpen ? 'bottom' : 'top']
    const before = edge()
    const hold = () => place.closest('[data-scroll-content]')?.parentElement?.scrollBy(0, edge() - before)
    flushSync(() => setOpen(!isOpen))
    hold()
    // Just after scrolling, a list takes the change for one above the reader, and moves as soon as it has measured it.
    const observer = new ResizeObserver(() => {
      observer.disconnect()
      hold()
    })
    observer.observe(place)
  }
  return { words, isOpen, isLong, toggle }
}

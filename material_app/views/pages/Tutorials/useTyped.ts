import { useEffect, useRef, useState } from 'react'
import { prefersReducedMotion } from '../../components/Transitions/prefersReducedMotion.ts'

const letters = new Intl.Segmenter('fa')
const letterMs = 15

/** How much of a text is typed by now: never half an emoji. Who wants no motion has it whole. */
export function useTyped(text: string): number {
  const [typed, setTyped] = useState(() => (prefersReducedMotion() ? text.length : 0))
  const latest = useRef(typed)
  const isOver = typed >= text.length
  useEffect(() => {
    if (isOver) return
    const ends = Array.from(letters.segment(text), ({ index, segment }) => index + segment.length)
    // A busy device types in larger steps, not slower. After a pause it goes on where it was.
    const start = performance.now() - latest.current * letterMs
    const timer = setInterval(() => {
      const due = (performance.now() - start) / letterMs
      latest.current = ends.findLast(end => end <= due) ?? 0
      setTyped(latest.current)
    }, letterMs)
    return () => clearInterval(timer)
  }, [text, isOver])
  return typed
}

import { type ReactNode, startTransition, useEffect, useState } from 'react'
import { useScrollArea } from './ScrollArea.tsx'

/** Those that fill the screen of a phone. */
const atOnce = 2

/** The parts of a long page, one drawn after the other: taps and scrolling never wait for all of them. */
export function DrawnInTurn({ children }: { children: readonly ReactNode[] }) {
  const scrollArea = useScrollArea()
  const [drawn, setDrawn] = useState(atOnce)
  const isLeft = drawn < children.length
  useEffect(() => {
    if (isLeft) startTransition(() => setDrawn(drawn + 1))
    // Without the room below, the end may be near: whoever waits for that looks again as after a scroll.
    else for (const event of ['scroll', 'scrollend']) scrollArea.current?.dispatchEvent(new Event(event))
  }, [drawn, isLeft, scrollArea])
  return (
    <>
      {children.slice(0, drawn)}
      {/* Without it, the list would seem to end here and ask for its next page. */}
      {isLeft && <div style={{ height: '300vh' }} />}
    </>
  )
}

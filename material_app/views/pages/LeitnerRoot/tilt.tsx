import { createContext, type ReactNode, use, useEffect, useMemo, useRef, useState } from 'react'
import { shuffled } from 'shared/utils/shuffled.ts'
import { useScrollArea } from '../../components/Pages/ScrollArea.tsx'

const TiltContext = createContext(false)

/** From here on the reader has begun to look around, in pixels. */
const threshold = 50
/** In milliseconds. */
const duration = 2000

/** Some cards tilt for a moment when the reader begins to scroll, to show that they can be taken out. */
export function TiltOnScroll({ children }: { children: ReactNode }) {
  const area = useScrollArea()
  const [isTilting, setTilting] = useState(false)
  const isPast = useRef(false)
  useEffect(() => {
    const scrolled = () => {
      const wasPast = isPast.current
      isPast.current = (area.current?.scrollTop ?? 0) > threshold
      if (isPast.current && !wasPast) setTilting(true)
    }
    const element = area.current
    element?.addEventListener('scroll', scrolled, { passive: true })
    return () => element?.removeEventListener('scroll', scrolled)
  }, [area])
  useEffect(() => {
    if (!isTilting) return
    const timer = setTimeout(() => setTilting(false), duration)
    return () => clearTimeout(timer)
  }, [isTilting])
  return <TiltContext value={isTilting}>{children}</TiltContext>
}

export const useTilt = () => use(TiltContext)

/** The places of the cards that tilt now, at most so many. */
export function useTilted(count: number, most: number): ReadonlySet<number> {
  const isTilting = useTilt()
  return useMemo(
    () => new Set(isTilting ? shuffled([...Array(count).keys()]).slice(0, most) : []),
    [isTilting, count, most],
  )
}

import { type RefObject, useEffect, useRef, useState } from 'react'
import type { VirtualizerHandle } from 'virtua'
import { onScrollEnd } from './onScrollEnd.ts'
import { useScrollArea } from './ScrollArea.tsx'

/** In pixels from the upper edge: what is made ready for the next scroll, and what is kept for the way back. */
const ahead = 5000
const behind = 1500
/** Leaves a slow phone time to answer a finger in between. */
const pause = 60

const within = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value))

/**
 * The blocks of a list that stand ready far beyond the screen. They are made one by one while the reader rests: most
 * scrolls then have nothing to do but to move them.
 */
export function useBlocksAhead(list: RefObject<VirtualizerHandle | null>): readonly number[] {
  const [blocks, setBlocks] = useState<readonly number[]>([])
  const ready = useRef({ from: 0, to: 0 })
  const scrollArea = useScrollArea()

  useEffect(() => {
    const area = scrollArea.current
    if (!area) return
    let timer: ReturnType<typeof setTimeout> | undefined
    const addOne = () => {
      if (!list.current) return
      const { scrollOffset, findItemIndex } = list.current
      const here = findItemIndex(scrollOffset)
      const last = findItemIndex(scrollOffset + ahead)
      const first = findItemIndex(scrollOffset - behind)
      const from = within(ready.current.from, first, here)
      const to = within(ready.current.to, here, last)
      if (from === first && to === last) return
      ready.current = to < last ? { from, to: to + 1 } : { from: from - 1, to }
      setBlocks(Array.from({ length: ready.current.to - ready.current.from + 1 }, (_, i) => ready.current.from + i))
      timer = setTimeout(addOne, pause)
    }
    const stop = () => clearTimeout(timer)
    const begin = () => {
      stop()
      timer = setTimeout(addOne, pause)
    }
    begin()
    area.addEventListener('scroll', stop, { passive: true })
    const stopWaiting = onScrollEnd(area, begin)
    return () => {
      stop()
      area.removeEventListener('scroll', stop)
      stopWaiting()
    }
  }, [list, scrollArea])
  return blocks
}

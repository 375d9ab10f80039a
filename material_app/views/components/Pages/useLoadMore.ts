import { currentScreen } from 'material_app/utils/responsive.ts'
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { onScrollEnd } from './onScrollEnd.ts'
import { PageLoader } from './PageLoader.ts'

interface Paging {
  /** How many items show: tells that a page has come, or that the list began anew. */
  readonly itemCount?: number
  /** Loads the next page, if there is one. */
  readonly onLoadMore?: () => Promise<unknown>
}

/** A page that is too short to scroll still hears that the reader wants more. */
const steps = ['scroll', 'wheel', 'touchmove'] as const

export function useLoadMore(areaRef: RefObject<HTMLElement | null>, { itemCount, onLoadMore }: Paging): void {
  const [loader] = useState(() => new PageLoader())
  const isPaged = onLoadMore !== undefined
  const loadMore = useEffectEvent(async () => onLoadMore?.())
  const countNow = useEffectEvent(() => itemCount)

  useEffect(() => {
    const area = areaRef.current
    if (!area || !isPaged) return
    const isNearEnd = () => area.scrollTop >= area.scrollHeight - area.clientHeight - currentScreen().height
    let isShown = true
    const loadIfNeeded = async () => {
      // Items that have just come get their real heights by then, and may well reach beyond the screen.
      const count = countNow()
      await nextFrame()
      await nextFrame()
      if (isShown && count === countNow() && isNearEnd()) await loadMore()
    }
    loader.start({ isNearEnd, loadMore: loadIfNeeded })
    for (const step of steps) area.addEventListener(step, loader.scrolled, { passive: true })
    const stopWaiting = onScrollEnd(area, loader.rested)
    // A turned tablet or a larger window has room for more.
    const size = new ResizeObserver(loader.rested)
    size.observe(area)
    return () => {
      stopWaiting()
      size.disconnect()
      isShown = false
      for (const step of steps) area.removeEventListener(step, loader.scrolled)
      loader.stop()
    }
  }, [areaRef, isPaged, loader])

  const shownCount = useRef(itemCount)
  useEffect(() => {
    if (itemCount !== shownCount.current) loader.itemsChanged(shownCount.current, itemCount)
    shownCount.current = itemCount
  }, [itemCount, loader])
}

const nextFrame = () => new Promise(requestAnimationFrame)

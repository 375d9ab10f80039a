/*
 * Turns a downward drag at the top of a scroll area into a call of onRefresh, and shows a ring for
 * it. While the finger moves, the ring's place is written straight to the element, without
 * rendering. The state changes when a refresh begins and ends: it swaps the picture in the ring,
 * and through the effect's dependency it stops following touches meanwhile.
 */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { followTouch, isEnlarged } from '../Sheets/followTouch.ts'
import { isScrolled } from '../Sheets/useSheetDrag.ts'
import styles from './PullToRefresh.module.css'
import { restingPlace, ringPlace } from './pull.ts'

interface Props {
  area: RefObject<HTMLElement | null>
  /** The ring turns until this has ended. */
  onRefresh: () => Promise<unknown>
}

/** A finger that pulls the content down from its very top loads it anew. */
export function PullToRefresh({ area: areaRef, onRefresh }: Props) {
  const ring = useRef<HTMLDivElement>(null)
  const [isRefreshing, setRefreshing] = useState(false)
  // As an effect event it calls the latest onRefresh without being a dependency. Otherwise a new
  // function from the parent would restart the effect in the middle of a pull and lose start and
  // place.
  const refresh = useEffectEvent(async () => {
    setRefreshing(true)
    // A failure is caught here so that the next line still runs; else the ring would turn on and
    // no further pull would be followed.
    await onRefresh().catch(Bloc.reportException)
    setRefreshing(false)
  })

  useEffect(() => {
    const area = areaRef.current
    if (!area || isRefreshing) return
    let start: Touch | undefined
    let place = 0
    const hangAt = (next: number) => {
      place = next
      if (!ring.current) return
      ring.current.style.setProperty('--place', `${place}px`)
      ring.current.dataset.pulled = String(place > 0)
    }
    const begin = ({ touches, target }: TouchEvent) => {
      // A second finger that comes while the ring hangs changes nothing; before that it ends the
      // attempt, as there are then two touches.
      if (place > 0) return
      start = touches.length === 1 && !isEnlarged() && !isScrolled(target, area) ? touches[0] : undefined
    }
    const move = ({ touches: [touch] }: TouchEvent) => {
      if (!start || !touch) return
      // From (200, 300) to (210, 400) gives 10 across and 100 down. The direction counts while the
      // ring is still at 0; once it hangs, a slanted finger keeps it.
      const [across, down] = [touch.clientX - start.clientX, touch.clientY - start.clientY]
      // It scrolls the content or a row inside instead.
      if (area.scrollTop > 0 || (place === 0 && Math.abs(across) > Math.abs(down))) start = undefined
      hangAt(start ? ringPlace(down, area.clientHeight) : 0)
    }
    const end = ({ type }: TouchEvent) => {
      // Has to be worked out before the next two lines, which clear start and place.
      const isFarEnough = start && type === 'touchend' && place >= restingPlace
      start = undefined
      hangAt(0)
      if (isFarEnough) void refresh()
    }
    return followTouch(area, { begin, move, end }, { passive: true })
  }, [areaRef, isRefreshing])

  // False would be written out as an attribute with the value "false", which a selector for the
  // bare attribute still matches; undefined leaves it away.
  return (
    <div ref={ring} className={styles.ring} data-refreshing={isRefreshing || undefined}>
      {isRefreshing ? (
        <LoadingWidget radius={10} strokeWidth={2.5} color="currentColor" />
      ) : (
        <CustomAssetPicture asset="ic_update" size={20} />
      )}
    </div>
  )
}

import { createContext, type ReactNode, type RefObject, use, useRef } from 'react'
import styles from './ScrollArea.module.css'
import { useIsLong } from './useIsLong.ts'
import { useKeptPlace } from './useKeptPlace.ts'
import { useScrollKeys } from './useScrollKeys.ts'

type AreaRef = RefObject<HTMLDivElement | null>

const ScrollAreaContext = createContext<AreaRef | undefined>(undefined)

/** The area in which the content around this view scrolls. */
export function useScrollArea(): AreaRef {
  const area = use(ScrollAreaContext)
  if (!area) throw new Error('there is no scroll area around this view')
  return area
}

/** The ref of a button that floats over the content of its scroll area, which leaves room for it. */
export function floatingButton(place: HTMLElement | null) {
  const area = place?.closest('[data-scroll-content]')?.parentElement
  area?.setAttribute('data-floats', '')
  return () => area?.removeAttribute('data-floats')
}

interface Props {
  /** For those outside who scroll it. */
  ref?: AreaRef
  children: ReactNode
}

/** Where a page scrolls. It is there again as it was left when the page comes back. */
export function ScrollArea({ ref, children }: Props) {
  const own = useRef<HTMLDivElement>(null)
  const area = ref ?? own
  useKeptPlace(area)
  useScrollKeys(area)
  const isLong = useIsLong(area)
  return (
    <ScrollAreaContext value={area}>
      {/* Arrow keys scroll it, also where nothing inside takes the focus. */}
      <div ref={area} className={styles.area} tabIndex={isLong ? 0 : -1}>
        <div className={styles.content} data-scroll-content>
          {children}
        </div>
      </div>
    </ScrollAreaContext>
  )
}

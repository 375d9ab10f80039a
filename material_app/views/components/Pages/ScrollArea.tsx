import { createContext, type ReactNode, type RefObject, use, useRef } from 'react'
import styles from './ScrollArea.module.css'
import { useIsLong } from './useIsLong.ts'
import { useKeptPlace } from './useKeptPlace.ts'
import { useScrollKeys } from './useScrollKeys.ts'

type BoxRef = RefObject<HTMLDivElement | null>

const ScrollBoxContext = createContext<BoxRef | undefined>(undefined)

/** The box in which the content around this view scrolls. */
export function useScrollBox(): BoxRef {
  const box = use(ScrollBoxContext)
  if (!box) throw new Error('there is no scroll box around this view')
  return box
}

interface Props {
  /** For those outside who scroll it. */
  ref?: BoxRef
  children: ReactNode
}

/** Where a page scrolls. It is there again as it was left when the page comes back. */
export function ScrollBox({ ref, children }: Props) {
  const own = useRef<HTMLDivElement>(null)
  const box = ref ?? own
  useKeptPlace(box)
  useScrollKeys(box)
  const isLong = useIsLong(box)
  return (
    <ScrollBoxContext value={box}>
      {/* Arrow keys scroll it, also where nothing inside takes the focus. */}
      <div ref={box} className={styles.box} tabIndex={isLong ? 0 : -1}>
        <div className={styles.content} data-scroll-content>
          {children}
        </div>
      </div>
    </ScrollBoxContext>
  )
}

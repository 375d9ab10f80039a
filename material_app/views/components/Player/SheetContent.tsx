import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react'
import { untilMoved } from '../Pages/untilMoved.ts'
import styles from './MediaSheet.module.css'

/** How far the sheet and what scrolls within it were scrolled. */
export type Places = RefObject<readonly number[]>

/** The phone may be turned in the middle of a list: drawer and sheet stand at the same place in it. */
export function SheetContent({ places, children }: { places: Places; children: ReactNode }) {
  const content = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const sheet = content.current?.closest('[role=dialog]')
    if (!content.current || !sheet) return
    // Some lists come later than the sheet, with their code.
    const areas = () => {
      const lists = [...sheet.querySelectorAll('[data-scroll-content]')]
      return [sheet, ...lists.flatMap(({ parentElement }) => parentElement ?? [])]
    }
    const goBack = () => {
      for (const [index, area] of areas().entries()) area.scrollTo({ top: places.current[index], behavior: 'instant' })
    }
    const end = places.current.some(Boolean) ? untilMoved(content.current, goBack) : undefined
    return () => {
      end?.()
      places.current = areas().map(({ scrollTop }) => scrollTop)
    }
  }, [places])
  return (
    <div ref={content} className={styles.content}>
      {children}
    </div>
  )
}

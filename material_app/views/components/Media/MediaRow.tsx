import { type ReactNode, type RefObject, startTransition, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { dragScroll } from './dragScroll.ts'
import { type HeadingProps, HomeSubsectionTitleHeader } from './HomeSubsectionTitleHeader.tsx'
import styles from './MediaRow.module.css'
import { onSeen } from './onSeen.ts'

interface Props<T> extends Omit<HeadingProps, 'isLoading'> {
  /** Absent while they are still to come. */
  items: readonly T[] | undefined
  /** Draws an item, or the place of one that is still to come. */
  children: (item: T | undefined, index: number) => ReactNode
  /** Between two cards, in pixels. */
  gap?: number
  /** Shows its heading even without a card. */
  hasEmptyRow?: boolean
}

const toCome = [undefined, undefined, undefined, undefined]

/** A heading over cards that scroll sideways. Without a card there is usually no row. */
export function MediaRow<T>({ items, children, gap = 8, hasEmptyRow, ...header }: Props<T>) {
  const cards: readonly (T | undefined)[] = items ?? toCome
  if (!cards.length && !hasEmptyRow) return null
  return (
    <div className={styles.row}>
      <HomeSubsectionTitleHeader {...header} isLoading={!items} />
      <Cards gap={gap}>{cards.map(children)}</Cards>
    </div>
  )
}

/** So many come at once, and as many again before the reader has come to the last of them. */
const cardsAtOnce = 6

function Cards({ gap, children }: { gap: number; children: readonly ReactNode[] }) {
  const row = useRef<HTMLUListElement>(null)
  const [drawn, setDrawn] = useState(cardsAtOnce)
  const isLeft = drawn < children.length
  useEffect(() => (row.current ? dragScroll(row.current) : undefined), [])
  const notePlace = usePlaceWhileGrowing(row, drawn)
  useEffect(() => {
    const last = row.current?.children[drawn - 1]
    if (!last || !isLeft) return
    const drawMore = () => startTransition(() => setDrawn(drawn + cardsAtOnce))
    const ahead = { root: row.current, rootMargin: '0px 100%' }
    return onSeen(last, ({ isIntersecting }) => isIntersecting && drawMore(), ahead)
  }, [drawn, isLeft])
  return (
    <ul ref={row} tabIndex={-1} className={styles.cards} style={{ gap }} onScroll={notePlace}>
      {children.slice(0, drawn).map((card, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a card keeps nothing of its own
        <li key={index} className={styles.card}>
          {card}
        </li>
      ))}
    </ul>
  )
}

/** Safari moves a row that snaps by the width of what is added to it: the first cards would be gone. */
function usePlaceWhileGrowing(row: RefObject<HTMLElement | null>, length: number): () => void {
  const place = useRef(0)
  const before = useRef(length)
  useLayoutEffect(() => {
    const { current } = row
    // Only then: to ask for the place makes the browser lay out the row.
    if (current && before.current !== length && current.scrollLeft !== place.current) current.scrollLeft = place.current
    before.current = length
  }, [row, length])
  return () => {
    place.current = row.current?.scrollLeft ?? 0
  }
}

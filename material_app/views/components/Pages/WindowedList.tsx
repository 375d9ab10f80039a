import {
  memo,
  type ReactNode,
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { Virtualizer } from 'virtua'
import { useScrollBox } from './ScrollBox.tsx'
import styles from './WindowedList.module.css'

interface ItemProps<T> {
  itemKey: (item: T) => string | number
  children: (item: T, index: number) => ReactNode
  /** Items side by side. */
  columns?: number
  /** Between two items, in pixels. */
  gap?: number
}

interface Props<T> extends ItemProps<T> {
  items: readonly T[]
  /** What the list is, for those who can't see it. */
  label?: string
}

/** How far beyond the screen items are ready, in pixels. */
const buffer = 500

/** A list of any length in a page: only the items near the screen exist. They may have any height. */
export function WindowedList<T>({ items, label, columns = 1, ...look }: Props<T>) {
  const list = useRef<HTMLDivElement>(null)
  const scrollBox = useScrollBox()
  const start = useStart(list)
  // A focused item stays when it is scrolled away, or the keyboard would lose its place.
  const [focusedRow, setFocusedRow] = useState<number>()
  const rows = useMemo(() => {
    const firsts = Array.from({ length: Math.ceil(items.length / columns) }, (_, row) => row * columns)
    return firsts.map(first => items.slice(first, first + columns))
  }, [items, columns])
  return (
    // biome-ignore lint/a11y/useSemanticElements: a ul may hold no boxes between itself and its items
    <div ref={list} role="list" aria-label={label}>
      <Virtualizer
        data={rows}
        scrollRef={scrollBox}
        startMargin={start}
        bufferSize={buffer}
        keepMounted={focusedRow === undefined ? undefined : [focusedRow]}
      >
        {(row, index) => (
          <Row
            key={row[0] && look.itemKey(row[0])}
            {...look}
            row={row}
            first={index * columns}
            columns={columns}
            itemCount={items.length}
            onFocus={setFocusedRow}
          />
        )}
      </Virtualizer>
    </div>
  )
}

interface RowProps<T> extends ItemProps<T> {
  row: readonly T[]
  first: number
  columns: number
  itemCount: number
  onFocus: (row: number) => void
}

/** Rows that stay on the screen are not rendered again while the list scrolls. */
const Row = memo(function Row<T>({ row, first, itemCount, onFocus, itemKey, children, columns, gap }: RowProps<T>) {
  const grid = { gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`, columnGap: gap, paddingBottom: gap }
  return (
    <div className={styles.row} style={grid}>
      {row.map((item, column) => (
        // biome-ignore lint/a11y/useSemanticElements: see the list
        <div
          key={itemKey(item)}
          role="listitem"
          aria-posinset={first + column + 1}
          aria-setsize={itemCount}
          onFocus={() => onFocus(first / columns)}
        >
          {children(item, first + column)}
        </div>
      ))}
    </div>
  )
}) as <T>(props: RowProps<T>) => ReactNode

/** How much content lies above the list. It may change: a picture comes, a row goes. */
function useStart(list: RefObject<HTMLElement | null>): number {
  const [start, setStart] = useState(0)
  const scrollBox = useScrollBox()
  const measure = useEffectEvent(() => {
    const content = list.current?.closest('[data-scroll-content]')
    if (list.current && content) setStart(Math.round(top(list.current) - top(content)))
  })
  // A size observer around rows that are being measured would complain of a loop.
  useLayoutEffect(() => measure())
  useEffect(() => {
    const box = scrollBox.current
    box?.addEventListener('scroll', measure, { passive: true })
    return () => box?.removeEventListener('scroll', measure)
  }, [scrollBox])
  return start
}

const top = (element: Element) => element.getBoundingClientRect().top

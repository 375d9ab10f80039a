import {
  memo,
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import {
  type CustomContainerComponentProps,
  type CustomItemComponentProps,
  Virtualizer,
  type VirtualizerHandle,
} from 'virtua'
import { KeptPlace } from './KeptPlace.tsx'
import { onScrollEnd } from './onScrollEnd.ts'
import { useScrollArea } from './ScrollArea.tsx'
import { useBlocksAhead } from './useBlocksAhead.ts'
import styles from './WindowedList.module.css'

interface Props<T> {
  items: readonly T[]
  itemKey: (item: T) => string | number
  /** Draws an item. As long as it is the same function, those that are there are not drawn again for a further page. */
  children: (item: T, index: number) => ReactNode
  /** Items side by side. */
  columns?: number
  /** Between two items, in pixels. */
  gap?: number
  /** What the list is, for those who can't see it. */
  label?: string
  ref?: Ref<WindowedListHandle>
}

export interface WindowedListHandle {
  /** Scrolls an item to the middle, by its place in the list: it may not exist yet. */
  show(index: number): void
}

/** How far beyond the screen items are ready even in a long scroll, in pixels. */
const buffer = 500
/** So many rows come and go together: each time costs the browser about as much as one alone. */
const rowsAtOnce = 4
/** Until their heights are known, a whole page of items would seem to have room on the screen. */
const blocksAtFirst = 2

/** A list of any length in a page: only the items near the screen exist. They may have any height. */
export function WindowedList<T>({ items, itemKey, children, columns = 1, gap = 0, label, ref }: Props<T>) {
  const list = useRef<HTMLDivElement>(null)
  const scrollArea = useScrollArea()
  const start = useStart(list)
  const virtualizer = useRef<VirtualizerHandle>(null)
  const blocksAhead = useBlocksAhead(virtualizer)
  useImperativeHandle(ref, () => ({
    show(index) {
      const rowHeight = (list.current?.querySelector('[role=listitem]')?.clientHeight ?? 0) + gap
      const row = Math.floor(index / columns)
      const offset = ((row % rowsAtOnce) - (rowsAtOnce - 1) / 2) * rowHeight
      virtualizer.current?.scrollToIndex(Math.floor(row / rowsAtOnce), { align: 'center', offset })
    },
  }))
  // What has the focus stays when it is scrolled away, or the keyboard would lose its place.
  const [focusedBlock, setFocusedBlock] = useState<number>()
  // Elements that stay the same are not rendered again while the list scrolls.
  const blocks = useMemo(() => {
    const size = columns * rowsAtOnce
    return Array.from({ length: Math.ceil(items.length / size) }, (_, block) => (
      <Block
        // biome-ignore lint/suspicious/noArrayIndexKey: an item that goes must not renew all that follow
        key={block}
        {...{ items, itemKey, children, columns, gap }}
        from={block * size}
        to={(block + 1) * size}
        onFocus={() => setFocusedBlock(block)}
      />
    ))
  }, [items, itemKey, children, columns, gap])
  return (
    // biome-ignore lint/a11y/useSemanticElements: a ul may hold no boxes between itself and its items
    <div ref={list} role="list" aria-label={label}>
      <KeptPlace {...{ items, itemKey, list, scrollArea }}>
        <Virtualizer
          ref={virtualizer}
          scrollRef={scrollArea}
          startMargin={start}
          bufferSize={buffer}
          ssrCount={blocksAtFirst}
          as={Place}
          item={Place}
          keepMounted={focusedBlock === undefined ? blocksAhead : [...blocksAhead, focusedBlock]}
        >
          {blocks}
        </Virtualizer>
      </KeptPlace>
    </div>
  )
}

interface BlockProps<T> extends Omit<Props<T>, 'ref'> {
  from: number
  to: number
  onFocus: () => void
}

function Block<T>({ items, itemKey, children, columns, gap, from, to, onFocus }: BlockProps<T>) {
  const grid = { gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`, gap, paddingBottom: gap }
  return (
    <div className={styles.block} style={grid}>
      {items.slice(from, to).map((item, index) => (
        // biome-ignore lint/a11y/useSemanticElements: see the list
        <div
          key={itemKey(item)}
          role="listitem"
          aria-posinset={from + index + 1}
          aria-setsize={items.length}
          onFocus={onFocus}
        >
          <Item item={item} index={from + index} draw={children} />
        </div>
      ))}
    </div>
  )
}

interface ItemProps<T> {
  item: T
  index: number
  draw(item: T, index: number): ReactNode
}

const Item = memo(function Item<T>({ item, index, draw }: ItemProps<T>) {
  return draw(item, index)
})

/**
 * The library's boxes without two of their rules, which cost every item inside a new style: items are hidden until they
 * are measured, though they lie outside the screen then, and react to no pointer while the list scrolls.
 */
const Place = ({ ref, style, children }: CustomItemComponentProps | CustomContainerComponentProps) => (
  <div ref={ref} style={{ ...style, visibility: undefined, pointerEvents: undefined }}>
    {children}
  </div>
)

/** How much content lies above the list. It may change: a picture comes, a row goes. */
function useStart(list: RefObject<HTMLElement | null>): number {
  const [start, setStart] = useState(0)
  const scrollArea = useScrollArea()
  const measure = useEffectEvent(() => {
    const content = list.current?.closest('[data-scroll-content]')
    if (list.current && content) setStart(Math.round(top(list.current) - top(content)))
  })
  useLayoutEffect(() => measure(), [])
  // A size observer around rows that are being measured would complain of a loop. By the next frame the browser has to
  // lay them out anyway.
  useEffect(() => {
    const frame = requestAnimationFrame(() => measure())
    return () => cancelAnimationFrame(frame)
  })
  useEffect(() => {
    const area = scrollArea.current
    if (!area) return
    const stopMeasuring = onScrollEnd(area, measure)
    area.addEventListener('keydown', jumpToStart)
    return () => {
      stopMeasuring()
      area.removeEventListener('keydown', jumpToStart)
    }
  }, [scrollArea])
  return start
}

/** The browser would glide there, and stop short of it when rows on the way turn out higher than thought. */
function jumpToStart(event: KeyboardEvent): void {
  const isTyping = event.target instanceof HTMLElement && event.target.matches('input, textarea, [contenteditable]')
  if (event.key !== 'Home' || event.defaultPrevented || isTyping) return
  event.preventDefault()
  ;(event.currentTarget as HTMLElement).scrollTop = 0
}

const top = (element: Element) => element.getBoundingClientRect().top

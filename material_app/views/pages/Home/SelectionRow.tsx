import { type CSSProperties, type ReactNode, useEffect, useRef, useState } from 'react'
import { dragScroll } from '../../components/Media/dragScroll.ts'
import styles from './SelectionRow.module.css'

interface Props<T> {
  /** Absent while they are still to come. */
  items: readonly T[] | undefined
  /** Draws an item. The ones beside the selected one may load what they show when their turn comes. */
  children: (item: T | undefined, isSelected: boolean, isNear: boolean) => ReactNode
}

/** In pixels. */
const [narrow, wide, gap] = [120, 300, 8]
const step = narrow + gap
const sizes = { '--step': `${step}px`, '--narrow': `${narrow}px`, '--wide': `${wide}px` } as CSSProperties

/** So many items are made at a time, as the reader comes near them. */
const batch = 10

const toCome = [undefined, undefined, undefined, undefined]

/** A strip of narrow items, of which the one at its start is wide. */
export function SelectionRow<T>({ items = toCome as never, ...props }: Props<T>) {
  // Another list begins at its first item.
  return <Strip key={items.length} items={items} {...props} />
}

function Strip<T>({ items = [], children }: Props<T>) {
  const row = useRef<HTMLDivElement>(null)
  const [selected, select] = useState(0)
  const [made, setMade] = useState(batch)
  useEffect(() => {
    const box = row.current
    return box ? dragScroll(box, box.querySelectorAll(`.${styles.stop}`)) : undefined
  }, [])
  const follow = (box: HTMLElement) => {
    const nearest = Math.max(0, Math.min(items.length - 1, Math.round(Math.abs(box.scrollLeft) / step)))
    select(nearest)
    // Half a batch ahead.
    setMade(Math.max(made, Math.ceil((nearest + 1 + batch / 2) / batch) * batch))
  }
  return (
    <div ref={row} tabIndex={-1} className={styles.row} onScroll={event => follow(event.currentTarget)} style={sizes}>
      <div className={styles.strip} style={{ gap, '--steps': items.length - 1 } as CSSProperties}>
        {items.map((_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a stop is nothing but its place
          <span key={index} className={styles.stop} style={{ '--index': index } as CSSProperties} />
        ))}
        {items.slice(0, made).map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an item keeps nothing of its own
          <div key={index} className={styles.item} data-selected={index === selected || undefined}>
            {children(item, index === selected, Math.abs(index - selected) <= 2)}
          </div>
        ))}
      </div>
    </div>
  )
}

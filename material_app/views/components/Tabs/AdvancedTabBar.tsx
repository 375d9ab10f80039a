import { onRelease } from 'material_app/utils/onRelease.ts'
import { type ComponentProps, type PointerEvent, useEffect, useEffectEvent, useRef } from 'react'
import { SelectionIndicator, Tab, TabList, Tabs } from 'react-aria-components'
import styles from './AdvancedTabBar.module.css'

interface Props<Key extends string | number> {
  /** The texts of the tabs by their keys, in their order. */
  tabs: ReadonlyMap<Key, string>
  /** The key of the chosen tab, when the page keeps it. A finger may then also be drawn along the bar. */
  selected?: Key
  /** Where a bar begins that keeps its choice itself, and begins anew when this changes. */
  initialIndex?: number
  onChanged?: (key: Key) => void
  /** What is chosen here, for those who can't see the page around it. */
  semanticLabel: string
  /** The rounded look, for use inside a sheet. */
  isPill?: boolean
}

/** How far a finger moves before it is clear where to, in pixels. */
const slop = 10

/** Two to four labels with a thumb that slides behind the chosen one. */
export function AdvancedTabBar<Key extends string | number>(props: Props<Key>) {
  const { tabs, selected, initialIndex = 0, onChanged, semanticLabel, isPill } = props
  const keys = [...tabs.keys()]
  const list = useRef<HTMLDivElement>(null)

  const hasGone = selected !== undefined && !tabs.has(selected)
  const [first] = keys
  const chooseFirst = useEffectEvent(() => first !== undefined && onChanged?.(first))
  useEffect(() => {
    if (hasGone) chooseFirst()
  }, [hasGone])

  // Where there isn't room for all, a finger moves the bar itself, and the chosen tab comes into view.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another tab is to come into view then
  useEffect(() => {
    const bar = list.current
    if (!bar) return
    const sizes = new ResizeObserver(() => {
      const tab = bar.querySelector('[aria-selected=true]')
      if (!tab) return
      bar.toggleAttribute('data-scrolls', bar.scrollWidth > bar.clientWidth + 1)
      const [outer, inner] = [bar.getBoundingClientRect(), tab.getBoundingClientRect()]
      bar.scrollLeft += inner.left + inner.width / 2 - outer.left - outer.width / 2
    })
    sizes.observe(bar)
    return () => sizes.disconnect()
  }, [selected, tabs.size, initialIndex])

  const pressed = useRef<{ readonly x: number; readonly y: number }>(undefined)
  const isDragged = useRef(false)
  const beginDrag = ({ clientX: x, clientY: y }: PointerEvent) => {
    pressed.current = { x, y }
    isDragged.current = false
    onRelease(() => {
      pressed.current = undefined
    })
  }
  const drag = ({ clientX, clientY, buttons }: PointerEvent) => {
    const { current: from } = pressed
    if (!from || buttons !== 1 || !list.current || list.current.hasAttribute('data-scrolls')) return
    if (!isDragged.current) {
      const [across, down] = [Math.abs(clientX - from.x), Math.abs(clientY - from.y)]
      if (Math.hypot(across, down) < slop) return
      if (across <= down) {
        // It scrolls the page, or pulls the sheet.
        pressed.current = undefined
        return
      }
      isDragged.current = true
    }
    const key = keys[tabIndexAt(list.current, clientX)]
    if (key !== undefined && key !== selected) onChanged?.(key)
  }

  return (
    <Tabs
      key={initialIndex}
      selectedKey={hasGone ? first : selected}
      defaultSelectedKey={keys[initialIndex]}
      onSelectionChange={key => onChanged?.(key as Key)}
      className={styles.place}
      // On the way down: the tabs keep it to themselves.
      onPointerDownCapture={beginDrag}
      onPointerMove={selected === undefined ? undefined : drag}
    >
      <TabList ref={list} aria-label={semanticLabel} className={styles.bar} data-pill={isPill || undefined}>
        {keys.map(key => (
          <Tab
            key={key}
            id={key}
            className={styles.tab}
            // What a tab shows is the page's own matter, and has not the name that the library would give it.
            render={tab => <div {...(tab as ComponentProps<'div'>)} aria-controls={undefined} />}
          >
            <SelectionIndicator className={styles.thumb} />
            {tabs.get(key)}
          </Tab>
        ))}
      </TabList>
    </Tabs>
  )
}

const tabIndexAt = (list: HTMLElement, x: number) =>
  [...list.querySelectorAll('[role=tab]')].findIndex(tab => {
    const { left, right } = tab.getBoundingClientRect()
    return left <= x && x < right
  })

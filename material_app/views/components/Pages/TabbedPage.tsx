import { useScreen } from 'material_app/utils/responsive.ts'
import { Activity, createContext, type ReactNode, use, useLayoutEffect, useRef, useState } from 'react'
import type { HeaderProps } from '../AppBars/headerProps.ts'
import { AdvancedTabBar } from '../Tabs/AdvancedTabBar.tsx'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'
import { BelowHeaderContext } from './PinnedBar.tsx'
import { PinnedTabBar } from './PinnedTabBar.tsx'
import { useScrollBox } from './ScrollBox.tsx'
import { SliverPage } from './SliverPage.tsx'
import styles from './TabbedPage.module.css'
import { useSwipe } from './useSwipe.ts'

interface PageTab {
  readonly label: string
  readonly content: ReactNode
}

interface TabsProps<Key extends string> {
  /** In their order. */
  tabs: Readonly<Record<Key, PageTab>>
  /** The one that shows first. The others are made when they are asked for. */
  first: NoInfer<Key>
}

interface Props<Key extends string> extends HeaderProps, TabsProps<Key> {
  /** What the page is about. It leaves with the content; the tabs stay. */
  head?: ReactNode
}

const ShowTabContext = createContext<(key: string) => void>(() => undefined)

/** For what stands in one tab and leads to another. */
export const useShowTab = () => use(ShowTabContext)

/** A page about one thing, told in tabs. */
export const TabbedPage = <Key extends string>({ head, tabs, first, ...header }: Props<Key>) => (
  <SliverPage {...header}>
    {head}
    <PageTabs tabs={tabs} first={first} label={header.title} />
  </SliverPage>
)

function PageTabs<Key extends string>({ tabs, first, label }: TabsProps<Key> & { label: string }) {
  const keys = Object.keys(tabs) as Key[]
  const bar = useRef<HTMLDivElement>(null)
  const panels = useRef<HTMLDivElement>(null)
  const [shown, setShown] = useState(first)
  const [opened, setOpened] = useState<readonly Key[]>([first])
  const keepPlace = useTabPlaces(shown, keys, bar, panels)
  const show = (key: Key) => {
    if (key === shown) return
    keepPlace.now()
    setShown(key)
    setOpened([...new Set([...opened, key])])
  }
  const step = (step: number) => {
    const next = keys[keys.indexOf(shown) + step]
    if (next) show(next)
  }
  useSwipe(panels, useScreen().kind === 'mobile' ? step : undefined)
  return (
    <>
      <div ref={bar} onKeyDownCapture={keepPlace.before} onKeyUpCapture={keepPlace.after}>
        {keys.length > 1 && (
          <PinnedTabBar>
            <AdvancedTabBar
              tabs={new Map(keys.map(key => [key, tabs[key].label]))}
              selected={shown}
              onChanged={show}
              semanticLabel={label}
            />
          </PinnedTabBar>
        )}
      </div>
      <div ref={panels} className={styles.panels}>
        <ShowTabContext value={key => show(key as Key)}>
          {opened.map(key => (
            <Activity key={key} mode={key === shown ? 'visible' : 'hidden'}>
              <div role="tabpanel" aria-label={tabs[key].label}>
                {tabs[key].content}
              </div>
            </Activity>
          ))}
        </ShowTabContext>
      </div>
    </>
  )
}

type Box = React.RefObject<HTMLDivElement | null>

/** Each tab is there again as it was left, and the bar stays where it is. To be told before another tab shows. */
function useTabPlaces<Key extends string>(shown: Key, keys: readonly Key[], bar: Box, panels: Box) {
  const scrollBox = useScrollBox()
  const { offset } = use(BelowHeaderContext)
  const places = useRef(new Map<Key, number>())
  const left = useRef<Key>(undefined)
  useLayoutEffect(() => {
    const [box, home, content] = [scrollBox.current, bar.current, panels.current]
    const from = left.current
    left.current = undefined
    if (from === undefined || !box || !home || !content) return
    const place = places.current.get(from) ?? 0
    const pinnedFrom = home.getBoundingClientRect().top - box.getBoundingClientRect().top + box.scrollTop - offset
    // A short tab would pull the bar down.
    const least = place < pinnedFrom ? 0 : box.clientHeight - offset - home.offsetHeight
    content.style.minHeight = `${least}px`
    box.scrollTop = Math.max(places.current.get(shown) ?? 0, Math.min(place, pinnedFrom))
    if (prefersReducedMotion()) return
    const isForward = keys.indexOf(shown) > keys.indexOf(from)
    const side = isForward === (getComputedStyle(content).direction === 'rtl') ? -1 : 1
    content.animate({ translate: [`${side * 48}px`, '0'], opacity: [0, 1] }, { duration: 200, easing: 'ease-out' })
  })
  // A key moves the focus before the tab changes, and the browser scrolls to it.
  const beforeKey = useRef<number>(undefined)
  const place = () => scrollBox.current?.scrollTop ?? 0
  return {
    now: () => {
      left.current = shown
      places.current.set(shown, beforeKey.current ?? place())
    },
    before: () => {
      beforeKey.current = place()
    },
    after: () => {
      beforeKey.current = undefined
    },
  }
}

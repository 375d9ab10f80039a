import { useHeldState } from 'material_app/router/useHeldState.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { Activity, createContext, type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react'
import type { HeaderProps } from '../AppBars/headerProps.ts'
import { AdvancedTabBar } from '../Tabs/AdvancedTabBar.tsx'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'
import { BelowHeaderContext } from './PinnedBar.tsx'
import { PinnedTabBar } from './PinnedTabBar.tsx'
import { useScrollArea } from './ScrollArea.tsx'
import { SliverPage } from './SliverPage.tsx'
import styles from './TabbedPage.module.css'
import { untilMoved } from './untilMoved.ts'
import { useSwipe } from './useSwipe.ts'

interface PageTab {
  readonly label: string
  readonly content: ReactNode
  /** Floats over the page, its head included, while this tab shows. */
  readonly floating?: ReactNode
}

interface TabsProps<Key extends string> {
  /** In their order. */
  tabs: Readonly<Record<Key, PageTab>>
  /** The one that shows first. The others are made when they are asked for. */
  first: NoInfer<Key>
}

interface Props<Key extends string> extends HeaderProps, TabsProps<Key> {
  /** The page opens for its first tab: the head is scrolled away. */
  startsAtTabs?: boolean
  /** What the page is about. It leaves with the content; the tabs stay. */
  head?: ReactNode
  /** See `SliverPage`. */
  pageName?: string
  /** The header leaves with the content on every screen, not only on phones. */
  useSliverHeader?: boolean
}

const ShowTabContext = createContext<(key: string) => void>(() => undefined)

/** For what stands in one tab and leads to another. */
export const useShowTab = () => use(ShowTabContext)

/** A page about one thing, told in tabs. */
export const TabbedPage = <Key extends string>({ head, tabs, first, startsAtTabs, ...header }: Props<Key>) => (
  <SliverPage {...header}>
    {head}
    <PageTabs {...{ tabs, first, startsAtTabs }} label={header.title} hasHead={Boolean(head)} />
  </SliverPage>
)

interface PageTabsProps<Key extends string> extends TabsProps<Key> {
  startsAtTabs: boolean | undefined
  label: string
  hasHead: boolean
}

function PageTabs<Key extends string>({ tabs, first, startsAtTabs, label, hasHead }: PageTabsProps<Key>) {
  const keys = Object.keys(tabs) as Key[]
  const bar = useRef<HTMLDivElement>(null)
  const panels = useRef<HTMLDivElement>(null)
  const [chosen, setChosen] = useHeldState<Key>('tab', first)
  // The backend may no longer list the one that was chosen.
  const shown = chosen in tabs ? chosen : first
  const [opened, setOpened] = useState<readonly Key[]>([...new Set([first, chosen])])
  const keepPlace = useTabPlaces(shown, keys, bar, panels)
  useStartAtTabs(startsAtTabs, bar, panels)
  const show = (key: Key) => {
    if (key === shown) return
    keepPlace.now()
    setChosen(key)
    setOpened([...new Set([...opened, key])])
  }
  // Some call it late, when another tab may show: so they get the latest one.
  const latestShow = useRef(show)
  useLayoutEffect(() => {
    latestShow.current = show
  })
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
      <div ref={panels} className={styles.panels} data-below-head={hasHead || undefined}>
        <ShowTabContext value={key => latestShow.current(key as Key)}>
          {opened
            .filter(key => key in tabs)
            .map(key => (
              <Activity key={key} mode={key === shown ? 'visible' : 'hidden'}>
                <div role="tabpanel" aria-label={tabs[key].label}>
                  {tabs[key].content}
                </div>
              </Activity>
            ))}
        </ShowTabContext>
      </div>
      {tabs[shown].floating}
    </>
  )
}

type Part = React.RefObject<HTMLDivElement | null>

/** From where on the bar stands still. */
const pinnedPlace = (area: HTMLElement, bar: HTMLElement, offset: number) =>
  bar.getBoundingClientRect().top - area.getBoundingClientRect().top + area.scrollTop - offset

/** What the page leaves free at its end counts: with more, a short tab could be scrolled. */
function heightBelow(area: HTMLElement, bar: HTMLElement, offset: number): number {
  const { paddingBottom } = getComputedStyle(bar.parentElement ?? area)
  return area.clientHeight - offset - bar.offsetHeight - Number.parseFloat(paddingBottom)
}

/** The head grows while the page fills: the tabs stay in sight until the reader moves. */
function useStartAtTabs(isWanted = false, bar: Part, panels: Part): void {
  const scrollArea = useScrollArea()
  const { offset, travel } = use(BelowHeaderContext)
  // By then the header has left, and takes no room above the tabs.
  const top = offset - travel
  const isOver = useRef(!isWanted)
  useEffect(() => {
    const [area, home, content] = [scrollArea.current, bar.current, panels.current]
    if (isOver.current || !area || !home?.parentElement || !content) return
    const toTabs = () => {
      content.style.minHeight = `${heightBelow(area, home, top)}px`
      area.scrollTop = pinnedPlace(area, home, top)
    }
    return untilMoved(home.parentElement, toTabs, () => {
      isOver.current = true
    })
  }, [scrollArea, bar, panels, top])
}

/** Each tab is there again as it was left, and the bar stays where it is. To be told before another tab shows. */
function useTabPlaces<Key extends string>(shown: Key, keys: readonly Key[], bar: Part, panels: Part) {
  const scrollArea = useScrollArea()
  const { offset } = use(BelowHeaderContext)
  const places = useRef(new Map<Key, number>())
  const left = useRef<Key>(undefined)
  useLayoutEffect(() => {
    const [area, home, content] = [scrollArea.current, bar.current, panels.current]
    const from = left.current
    left.current = undefined
    if (from === undefined || !area || !home || !content) return
    const place = places.current.get(from) ?? 0
    const pinnedFrom = pinnedPlace(area, home, offset)
    // A short tab would pull the bar down.
    const least = place < pinnedFrom ? 0 : heightBelow(area, home, offset)
    content.style.minHeight = `${least}px`
    area.scrollTop = Math.max(places.current.get(shown) ?? 0, Math.min(place, pinnedFrom))
    // What was pressed in the other tab to get here had the focus, and is hidden now.
    if (content.contains(document.activeElement) && !document.activeElement?.checkVisibility()) {
      home.querySelector<HTMLElement>('[aria-selected=true]')?.focus({ preventScroll: true })
    }
    if (prefersReducedMotion()) return
    const isForward = keys.indexOf(shown) > keys.indexOf(from)
    const side = isForward === (getComputedStyle(content).direction === 'rtl') ? -1 : 1
    // Never `content` itself, which lasts: once a sheet has closed, Chromium at times goes on taking it for inert.
    const panel = [...content.children].find(each => each.checkVisibility())
    panel?.animate({ translate: [`${side * 48}px`, '0'], opacity: [0, 1] }, { duration: 200, easing: 'ease-out' })
  })
  // Where the page stood before a key was pressed: keys move the focus first, and the browser scrolls to it.
  const beforeKey = useRef<number>(undefined)
  const place = () => scrollArea.current?.scrollTop ?? 0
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

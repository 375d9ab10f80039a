/**
 * What an entry of the browser's history holds, and which steps lead from one to the next. Everything on the screen
 * follows from the entry alone, so reload, back, forward and shared links need no memory. All functions are pure.
 */

import { pathOf } from './navigation.ts'

export type Tab = 0 | 1 | 2 | 3 | 4
/** The addresses of the tabs, in their order. */
export const tabRoots: readonly [string, string, string, string, string] = [
  '/home',
  '/searchRoot',
  '/downloadManagement',
  '/videoRoot',
  '/leitnerRoot',
]
export const homeTab: Tab = 0
export const downloadTab: Tab = 2
export const videoTab: Tab = 3
export const leitnerTab: Tab = 4

export interface PageRef {
  readonly id: string
  /** Path and query. */
  readonly address: string
  /** Plain data that was handed over when the page was opened. */
  readonly extra?: unknown
  /** The sheets and dialogs over the page, each with an entry of its own. */
  readonly overlays: readonly string[]
}

/** Rises with each change of what an entry holds: browsers keep entries longer than we keep a release. */
export const entryFormat = 1

export interface Entry {
  readonly index: number
  /** None for the pages before sign-in. */
  readonly tab: Tab | undefined
  /** From the tab's root up to the page on the screen. */
  readonly pages: readonly PageRef[]
  /** The index at which the history of this tab begins: below it lies another tab, or nothing of ours. */
  readonly start: number
  /** Whether the entry below `start` is the one at which the home tab was left. */
  readonly aboveHome: boolean
}

export type Step = { readonly go: number } | { readonly push: Entry } | { readonly replace: Entry }

export const topPage = (entry: Entry): PageRef => entry.pages[entry.pages.length - 1] as PageRef

const withTop = (entry: Entry, page: PageRef): Entry => ({ ...entry, pages: [...entry.pages.slice(0, -1), page] })

export const replaceExtra = (entry: Entry, extra: unknown, address = topPage(entry).address): readonly Step[] => [
  { replace: withTop(entry, { ...topPage(entry), extra, address }) },
]

/** An entry that stands for itself: a first visit, a link from outside, the page after sign-in. */
export const firstEntry = (tab: Tab | undefined, pages: readonly PageRef[], index = 0): Entry => ({
  index,
  tab,
  pages,
  start: index,
  aboveHome: false,
})

export const openPage = (from: Entry, page: PageRef): readonly Step[] => [
  { push: { ...from, index: from.index + 1, pages: [...from.pages, page] } },
]

/**
 * For links that may be followed again: whoever sees the page already stays there. If it is asked for something else, the
 * new one takes its place. The root of a tab is asked for the same story as often as somebody likes, and stays below it as
 * it was left. A story that is still open over other pages is not told twice.
 */
export function openPageOnce(from: Entry, page: PageRef): readonly Step[] {
  const { address, overlays } = topPage(from)
  const path = pathOf(page.address)
  const isStoryOpen = overlays.length > 0 && from.pages.length > 1
  if (address === page.address && (isStoryOpen || !tabRoots.includes(path))) return []
  const isSamePage = pathOf(address) === path && !overlays.length && !tabRoots.includes(address)
  return isSamePage ? [{ replace: withTop(from, page) }] : openPage(from, page)
}

/** "Close this sheet, then open that page": the page takes the sheet's place. */
export function openPageInsteadOfOverlay(from: Entry, page: PageRef): readonly Step[] {
  const below = topPage(from)
  const pages = [...from.pages.slice(0, -1), { ...below, overlays: below.overlays.slice(0, -1) }, page]
  return [{ replace: { ...from, pages } }]
}

export function openOverlay(from: Entry, overlay: string): readonly Step[] {
  const page = topPage(from)
  return [{ push: { ...withTop(from, { ...page, overlays: [...page.overlays, overlay] }), index: from.index + 1 } }]
}

/** Leaves the overlay or page on the top. No step: it is the root of its tab. */
export function back(from: Entry): readonly Step[] {
  if (from.index > from.start) return [{ go: -1 }]
  const page = topPage(from)
  if (page.overlays.length) return [{ replace: withTop(from, { ...page, overlays: page.overlays.slice(0, -1) }) }]
  // After a link from outside the pages below have no entries of their own: they are made as they are reached.
  if (from.pages.length > 1) return [{ replace: { ...from, pages: from.pages.slice(0, -1) } }]
  return from.aboveHome ? [{ go: -1 }] : []
}

/** Browsers that have been closed bring back only the last few entries: from now on nothing lies below this one. */
export const lowest = (entry: Entry): Entry => ({ ...entry, index: 0, start: 0, aboveHome: false })

/** An entry that was lost on its way into the history, and now stands in the place of the one below it. */
export function displaced(entry: Entry): Entry {
  const page = topPage(entry)
  const index = entry.index - 1
  const hasBelow = index >= entry.start
  return {
    ...withTop(entry, { ...page, overlays: page.overlays.slice(0, -1) }),
    index,
    start: hasBelow ? entry.start : index,
    aboveHome: hasBelow && entry.aboveHome,
  }
}

/**
 * Leaving the home tab adds entries above it, changing between the others replaces them, and choosing home goes back
 * to where it was left. `pages` is the stack that the tab had when it was last seen, or its root alone.
 */
export function selectTab(from: Entry, tab: Tab, pages: readonly PageRef[]): readonly Step[] {
  if (tab === from.tab) return []
  if (tab === homeTab && from.aboveHome) return [{ go: from.start - 1 - from.index }]
  if (tab === homeTab || from.tab !== homeTab) {
    return [...toStart(from), ...levels(pages, { ...from, tab, index: from.start }, 'replace')]
  }
  const start = from.index + 1
  return levels(pages, { ...from, tab, index: start, start, aboveHome: true }, 'push')
}

/** The tab that is shown begins anew with another root page. */
export const restartTab = (from: Entry, root: PageRef): readonly Step[] => [
  ...toStart(from),
  ...levels([root], { ...from, index: from.start }, 'replace'),
]

const toStart = (from: Entry): readonly Step[] => (from.index > from.start ? [{ go: from.start - from.index }] : [])

/** One entry for each page of a stack, so that the browser's own back button leads down through it. */
function levels(pages: readonly PageRef[], first: Entry, how: 'push' | 'replace'): readonly Step[] {
  return pages.map((_, level) => {
    const entry = { ...first, index: first.index + level, pages: pages.slice(0, level + 1).map(withoutOverlays) }
    return level === 0 && how === 'replace' ? { replace: entry } : { push: entry }
  })
}

const withoutOverlays = (page: PageRef): PageRef => ({ ...page, overlays: [] })

/**
 * Begins anew: nothing of before stays below, and nothing above, where the next user would find it. Only a new entry cuts
 * off the older ones above: a copy of a page that stands alone stays there.
 */
export const startOver = (from: Entry, tab: Tab | undefined, pages: readonly PageRef[]): readonly Step[] => [
  ...(from.index > 0 ? [{ go: -from.index }] : []),
  ...levels(pages, firstEntry(tab, pages), 'replace'),
  ...(pages.length > 1 ? [] : [{ push: firstEntry(tab, pages, 1) }, { go: -1 }]),
]

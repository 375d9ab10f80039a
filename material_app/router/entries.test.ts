/*
 * Plays the steps from `entries.ts` into a small model of the browser's history and compares what
 * the screen would show. Each action takes the entry where the model stands, asks for its steps,
 * carries them out and returns the addresses of the pages from the bottom up, then the overlays of
 * the top one. The model keeps its place between calls, so their order within a test matters.
 * `depth` and `above` tell what that text can't: where the entry lies, and what is still above it.
 */
import { describe, expect, it } from 'vitest'
import {
  back,
  type Entry,
  firstEntry,
  openOverlay,
  openPage,
  openPageInsteadOfOverlay,
  type PageRef,
  type Step,
  selectTab,
  startOver,
  topPage,
} from './entries.ts'

/**
 * The address serves as the id too, which is enough because the steps are worked out without
 * comparing ids.
 */
const page = (address: string): PageRef => ({ id: address, address, overlays: [] })

/** A browser's history in small: where we are, and what lies below and above. */
function browser(first: Entry) {
  let [entries, at] = [[first], 0]
  const visit = (steps: readonly Step[]) => {
    for (const step of steps) {
      if ('go' in step) at += step.go
      else if ('replace' in step) entries[at] = step.replace
      else entries = [...entries.slice(0, ++at), step.push]
      // Checked after each step and not only at the end, since a later step could lead back in and
      // hide the mistake.
      expect(entries[at], 'a step led out of our own entries').toBeDefined()
    }
    return shown()
  }
  const entry = () => entries[at] as Entry
  const shown = () => [...entry().pages.map(each => each.address), ...topPage(entry()).overlays].join(' ')
  return {
    entry,
    shown,
    open: (address: string) => visit(openPage(entry(), page(address))),
    sheet: (id: string) => visit(openOverlay(entry(), id)),
    back: () => visit(back(entry())),
    // Goes past `back`, which may replace an entry instead of leaving it: this shows what really
    // lies below.
    browserBack: () => visit([{ go: -1 }]),
    above: () => entries.slice(at + 1).map(({ pages }) => pages.map(each => each.address).join(' ')),
    tab: (tab: 0 | 1 | 2 | 3 | 4, ...addresses: string[]) => visit(selectTab(entry(), tab, addresses.map(page))),
    visit,
    depth: () => at,
  }
}

const atHome = () => browser(firstEntry(0, [page('/home')]))

describe('pages and sheets', () => {
  it('open above each other and leave one by one', () => {
    const user = atHome()
    expect(user.open('/home/movies/5')).toBe('/home /home/movies/5')
    expect(user.sheet('share')).toBe('/home /home/movies/5 share')
    expect(user.back()).toBe('/home /home/movies/5')
    expect(user.back()).toBe('/home')
    expect(back(user.entry())).toEqual([])
  })

  it('let a page take the place of the sheet that opened it', () => {
    const user = atHome()
    user.sheet('menu')
    expect(user.visit(openPageInsteadOfOverlay(user.entry(), page('/home/settings')))).toBe('/home /home/settings')
    // The entry below was made before the menu opened, so the menu doesn't come back.
    expect(user.browserBack()).toBe('/home')
  })

  it('keep a sheet under the page that was opened from it', () => {
    const user = atHome()
    user.sheet('word')
    expect(user.open('/home/wordInfo/1')).toBe('/home /home/wordInfo/1')
    // The word sheet still belongs to the home page while the other page covers it; `shown` lists
    // only the overlays of the top page.
    expect(user.back()).toBe('/home word')
  })

  it('find the pages below a link from outside, and open above them', () => {
    // Three pages in a single entry. Once back at it, each step replaces it with one page less, so
    // the depth stays 0.
    const user = browser(firstEntry(0, ['/home', '/home/series/9', '/home/series/9/playlist'].map(page)))
    user.open('/home/series/9/playlist/1')
    expect(user.back()).toBe('/home /home/series/9 /home/series/9/playlist')
    expect(user.back()).toBe('/home /home/series/9')
    expect(user.back()).toBe('/home')
    expect(user.depth()).toBe(0)
  })
})

describe('tabs', () => {
  it('lie above home one at a time, and home is as it was left', () => {
    const user = atHome()
    user.open('/home/movies/5')
    expect(user.tab(1, '/searchRoot')).toBe('/searchRoot')
    user.open('/searchRoot/series/2')
    // The search tab starts at 2 and the user is at 3: one step back, then the video root replaces
    // entry 2 and the film is pushed as 3.
    expect(user.tab(3, '/videoRoot', '/videoRoot/movies/7')).toBe('/videoRoot /videoRoot/movies/7')
    expect(user.back()).toBe('/videoRoot')
    expect(user.browserBack()).toBe('/home /home/movies/5')
    user.tab(1, '/searchRoot', '/searchRoot/series/2')
    // From 3, with the tab's start at 2, home lies at 2 - 1 = 1, so a single step of -2 leads
    // there.
    expect(user.tab(0, '/home')).toBe('/home /home/movies/5')
    expect(user.depth()).toBe(1)
  })

  it('keep a page of another tab above the current one, also when that other tab is shown in between', () => {
    const user = atHome()
    user.tab(1, '/searchRoot')
    expect(user.open('/leitnerRoot/bank')).toBe('/searchRoot /leitnerRoot/bank')
    user.sheet('filter')
    expect(user.tab(4, '/leitnerRoot')).toBe('/leitnerRoot')
    // Both tabs start at 1 and take each other's place there. The stack is built anew without
    // overlays, so the filter sheet is gone.
    expect(user.tab(1, '/searchRoot', '/leitnerRoot/bank')).toBe('/searchRoot /leitnerRoot/bank')
    expect(user.back()).toBe('/searchRoot')
    expect(user.back()).toBe('/home')
  })

  it('change after a link that led straight into one', () => {
    const user = browser(firstEntry(4, [page('/leitnerRoot'), page('/leitnerRoot/reviewState')]))
    // No home entry lies below the link, so tabs replace entry 0, home included. Only leaving home
    // pushes one.
    expect(user.tab(3, '/videoRoot')).toBe('/videoRoot')
    expect(user.tab(0, '/home')).toBe('/home')
    expect(user.tab(2, '/downloadManagement')).toBe('/downloadManagement')
    expect(user.browserBack()).toBe('/home')
  })
})

it('begins anew with nothing below and nothing of before above, wherever the user was', () => {
  const user = atHome()
  const leave = (address: string) => user.visit(startOver(user.entry(), undefined, [page(address)]))
  user.open('/home/account')
  user.sheet('sure?')
  user.back()
  expect(leave('/signIn')).toBe('/signIn')
  // A new entry must be pushed to cut off the account page above, so a copy of the sign-in page
  // stays there.
  expect([user.depth(), user.above()]).toEqual([0, ['/signIn']])

  // The copy starts at its own index 1, so `back` finds nothing below it, although entry 0 exists.
  user.visit([{ go: 1 }])
  expect(back(user.entry())).toEqual([])
  user.open('/verify')
  expect(leave('/home')).toBe('/home')
  expect([user.depth(), user.above()]).toEqual([0, ['/home']])

  user.visit(startOver(user.entry(), 0, ['/home', '/home/movies/5'].map(page)))
  // With two pages the push of the second one cuts off the rest, and no copy is needed.
  expect([user.shown(), user.above()]).toEqual(['/home /home/movies/5', []])
  expect(user.browserBack()).toBe('/home')
})

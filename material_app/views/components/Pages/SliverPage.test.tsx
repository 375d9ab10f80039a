/*
 * Runs SliverPage in a browser with real layout, scrolling and timers, from loading further rows
 * to pulling, header and focus. Each test calls open, which shows one of the small pages below as
 * /films beside /other and returns the element that scrolls. The pages and the tests talk through
 * variables of the module: what a page reads while rendering, such as refresh, has to be set
 * before open. The pauses mostly outlast the loader's own waits or let scrolling come to rest.
 */
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { type ComponentProps, type ComponentType, useState } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page as browserPage, userEvent } from 'vitest/browser'
import { PinnedTabBar } from './PinnedTabBar.tsx'
import { SliverPage } from './SliverPage.tsx'
import { WindowedList } from './WindowedList.tsx'

const loaded = vi.fn()
/** When further rows have come. */
let arrival = Promise.resolve()
/**
 * While it is undefined, SliverPage leaves out PullToRefresh altogether.
 */
let refresh: ComponentProps<typeof SliverPage>['onRefresh']
beforeEach(() => {
  loaded.mockClear()
  refresh = undefined
})

/** Loads 20 rows at a time, each of another height. */
function Films() {
  const [count, setCount] = useState(20)
  // The rows are added before the wait, so they can show while the load itself is still open until
  // arrival resolves.
  const loadMore = async () => {
    loaded()
    setCount(count + 20)
    await arrival
  }
  // The heights go 40, 60, 80, 100, 120 and begin anew: 400 pixels for five rows, 1600 for each
  // 20.
  return (
    <SliverPage title="Films" itemCount={count} onLoadMore={loadMore} onRefresh={refresh}>
      <WindowedList items={Array.from({ length: count }, (_, row) => row)} itemKey={row => row}>
        {row => <div style={{ height: 40 + (row % 5) * 20 }}>Film {row}</div>}
      </WindowedList>
    </SliverPage>
  )
}

const Other = () => <SliverPage title="Other">Something else</SliverPage>

const WithTabs = () => (
  <SliverPage title="Films">
    <PinnedTabBar>
      <div style={{ height: 50 }}>Tabs</div>
    </PinnedTabBar>
    {Array.from({ length: 20 }, (_, row) => row).map(row => (
      <button key={row} type="button" style={{ display: 'block', height: 90 }}>
        Film {row}
      </button>
    ))}
  </SliverPage>
)

async function open(Page: ComponentType = Films, width = 400) {
  await browserPage.viewport(width, 800)
  const { stack, screen } = await renderPages({ '/films': Page, '/other': Other })
  screen.container.style.height = '100vh'
  // Whatever page is passed in must therefore show this text. Without exact, Film 30 would match
  // as well.
  await expect.element(browserPage.getByText('Film 3', { exact: true })).toBeVisible()
  const area = document.querySelector('[data-scroll-content]')?.parentElement as HTMLElement
  // A long list opens with the first rows only.
  if (Page === Films) await expect.poll(() => area.scrollHeight).toBeGreaterThan(1200)
  // Bars get their height while the first frame is drawn: nobody scrolls before.
  await frame()
  // A frame's callback runs before its layout, and the ResizeObserver of PinnedBar after it, so
  // the height it sets is there by the second frame.
  await frame()
  return { stack, area }
}

const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time))
const frame = () => new Promise(resolve => requestAnimationFrame(resolve))
/**
 * Gives 0 for a missing element too, the same as for one at the very top.
 */
const topOf = (element: Element | null | undefined) => Math.round(element?.getBoundingClientRect().top ?? 0)

it('loads before the reader comes to the end, and not while it is hidden', async () => {
  const { stack, area } = await open()
  const left = () => area.scrollHeight - area.clientHeight - area.scrollTop
  await expect.poll(left).toBeGreaterThan(800)
  // Longer than the 400 ms for which a load still counts as running after its end.
  await pause(500)
  const pages = loaded.mock.calls.length
  let arrive = () => {}
  // The next load waits for this promise. The executor runs at once, so arrive is the real
  // resolver from here on.
  arrival = new Promise(resolve => {
    arrive = resolve
  })
  // Leaves 700 pixels below the screen, less than its height of 800, which is near enough to the
  // end to load.
  area.scrollTop += left() - 700
  await expect.poll(() => loaded.mock.calls.length).toBe(pages + 1)
  await expect.poll(left).toBeGreaterThan(800)
  // At the end again, but the load is still open, so no other can begin before the page is hidden.
  area.scrollTop += left()
  stack.open('/other')
  await expect.element(browserPage.getByText('Something else')).toBeVisible()
  // Ends the load while the page is hidden. Later tests share this promise, and their loads would
  // hang if it stayed open.
  arrive()
  await pause(1000)
  expect(loaded).toHaveBeenCalledTimes(pages + 1)
  await stack.back()
  await expect.poll(() => loaded.mock.calls.length).toBeGreaterThan(pages + 1)
})

it('loads more as soon as the window has room for it', async () => {
  await open()
  await pause(500)
  const pages = loaded.mock.calls.length
  // Nothing scrolls here: the larger window alone has to make the loader look again.
  await browserPage.viewport(400, 4000)
  await expect.poll(() => loaded.mock.calls.length).toBeGreaterThan(pages)
})

it('tries again after failures when the reader wants more of a page that is too short to scroll', async () => {
  vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  const load = vi.fn(() => Promise.reject(new Error('offline')))
  const { area } = await open(() => (
    <SliverPage title="Films" itemCount={1} onLoadMore={load}>
      Film 3
    </SliverPage>
  ))
  // The first load and three tries of its own. The item count stays at 1, so nothing sets the
  // tries back.
  await expect.poll(() => load.mock.calls.length).toBe(4)
  await pause(500)
  // Content this short sends no scroll event; the wheel is the sign that the reader wants more.
  area.dispatchEvent(new WheelEvent('wheel', { deltaY: 100 }))
  await expect.poll(() => load.mock.calls.length).toBe(5)
})

it('is there again as it was left before anything is painted', async () => {
  const { stack, area } = await open()
  const look = () =>
    [...area.querySelectorAll('[role=listitem]')]
      .filter(item => topOf(item) < 800)
      .map(item => `${item.textContent} at ${topOf(item)}`)
      .join()
  area.scrollTop = 600
  await pause(1000)
  const left = look()
  // Films 0 to 9 take 800 pixels, so Film 10 is in sight at 600. This also makes sure that two
  // empty views aren't compared below.
  expect(left).toContain('Film 10')
  stack.open('/other')
  await expect.element(browserPage.getByText('Something else')).toBeVisible()
  const painted: string[] = []
  const watch = async () => {
    while (painted.length < 5) {
      await frame()
      // A hidden area has no height, so the frames before the page is back don't count.
      if (area.clientHeight) painted.push(look())
    }
  }
  // The watch starts first so as not to miss the first frame of the return. One frame that differs
  // would add a second entry to the set.
  await Promise.all([watch(), stack.back()])
  expect(new Set(painted)).toEqual(new Set([left]))
})

it('keeps what is read in its place when something above it grows', async () => {
  const { area } = await open(WithTabs)
  area.scrollTop = 900
  await pause(300)
  const read = browserPage.getByRole('button', { name: 'Film 12' }).element()
  const place = topOf(read)
  // Grows from 90 to 300 above the screen, which would push Film 12 down by 210 if the scroll
  // place were not corrected.
  browserPage.getByRole('button', { name: 'Film 2', exact: true }).element().style.height = '300px'
  await pause(300)
  expect(topOf(read)).toBe(place)
})

let addFive = () => {}

function Growing() {
  const [first, setFirst] = useState(0)
  // Set anew by each render, so that a second call counts on from the first: 0, -5, -10.
  addFive = () => setFirst(first - 5)
  return (
    <SliverPage title="Films">
      <WindowedList items={Array.from({ length: 60 }, (_, row) => first + row)} itemKey={row => row}>
        {row => <div style={{ height: 40 + Math.abs(row % 5) * 20 }}>Film {row}</div>}
      </WindowedList>
    </SliverPage>
  )
}

it('keeps what is read in its place when items come above it, and shows them to whoever is at the top', async () => {
  const { area } = await open(Growing)
  const film = (row: number) => browserPage.getByText(`Film ${row}`, { exact: true })
  addFive()
  await expect.element(film(-5)).toBeInViewport()
  area.scrollTop = 1500
  await pause(500)
  const place = topOf(film(20).element())
  addFive()
  // The list now begins at -10, so Film 20 has 30 items before it and is the 31st. Waiting for
  // this makes sure that the new rows, 400 pixels in all, are there before its place is measured.
  await expect.poll(() => film(20).element().closest('[role=listitem]')?.getAttribute('aria-posinset')).toBe('31')
  await pause(200)
  expect(Math.abs(topOf(film(20).element()) - place)).toBeLessThan(2)
})

it('refreshes when a finger pulls it down far enough from its very top', async () => {
  let answer = (): void => undefined
  // Stays open until the test calls answer, so that the turning ring can be seen.
  refresh = vi.fn(() => new Promise<void>(resolve => (answer = resolve)))
  const { area } = await open()
  const pull = (distance: number) => {
    const touch = (type: string, clientY: number) => {
      // At the end of a touch the lifted finger is no longer among the touches.
      const touches = type === 'touchend' ? [] : [new Touch({ identifier: 1, target: area, clientX: 200, clientY })]
      area.dispatchEvent(new TouchEvent(type, { touches, bubbles: true }))
    }
    touch('touchstart', 300)
    touch('touchmove', 300 + distance / 2)
    touch('touchmove', 300 + distance)
    touch('touchend', 0)
  }
  // The first pull is too short, the second begins away from the top; neither may refresh.
  pull(60)
  area.scrollTop = 300
  pull(300)
  expect(refresh).not.toHaveBeenCalled()
  area.scrollTop = 0
  pull(300)
  await expect.element(browserPage.getByRole('progressbar')).toBeVisible()
  answer()
  await expect.element(browserPage.getByRole('progressbar')).not.toBeInTheDocument()
  expect(refresh).toHaveBeenCalledTimes(1)
})

it('scrolls by the keyboard also from a button of the header', async () => {
  const { area } = await open(Films, 900)
  browserPage.getByRole('button').first().element().focus()
  await userEvent.keyboard('{PageDown}')
  await expect.poll(() => area.scrollTop).toBeGreaterThan(300)
})

it('hides the header when the reader scrolls on, and brings it back in full when they turn back', async () => {
  const { area } = await open(WithTabs)
  const header = () => topOf(browserPage.getByRole('heading').element().parentElement)
  // Listens before the scroll begins, since the event could otherwise be over already.
  const hasArrived = new Promise(resolve => area.addEventListener('scrollend', resolve, { once: true }))
  area.scrollTop = 500
  await expect.poll(header).toBe(-56)
  await hasArrived
  // Turns back by 20 pixels, less than the header's 56, and yet all of it has to show.
  area.scrollTop = 480
  await expect.poll(header).toBe(0)
})

it.each([400, 900])('keeps tabs right under the header, and the focus out from under them, %i wide', async width => {
  const { area } = await open(WithTabs, width)
  // Going back by 80 is more than the header's 56, so one that leaves with the content is in full
  // view again.
  for (const place of [900, 820]) {
    area.scrollTop = place
    await pause(300)
  }
  browserPage.getByRole('button', { name: 'Film 11' }).element().focus()
  // Two steps back from Film 11 lead to Film 9, near the bars. The scroll padding that PinnedBar
  // sets makes the browser stop it below them.
  await userEvent.keyboard('{Shift>}{Tab}{Tab}{/Shift}')
  await pause(300)
  const header = browserPage.getByRole('heading').element().parentElement?.getBoundingClientRect()
  const tabs = browserPage.getByText('Tabs').element().getBoundingClientRect()
  expect(tabs.top).toBe(header?.bottom)
  expect(document.activeElement?.textContent).toBe('Film 9')
  expect(topOf(document.activeElement)).toBeGreaterThanOrEqual(tabs.bottom)
})

import { type ComponentProps, type ComponentType, useState } from 'react'
import { expect, it, vi } from 'vitest'
import { page as browserPage } from 'vitest/browser'
import { renderPages } from '../../../testing/renderPages.tsx'
import { SliverPage } from './SliverPage.tsx'
import { WindowedList } from './WindowedList.tsx'

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index)
const frame = () => new Promise(resolve => requestAnimationFrame(resolve))
const Other = () => <SliverPage title="Other">Something else</SliverPage>

/** A page whose list loads 20 rows at a time, each of another height. */
function listPage(props: Partial<ComponentProps<typeof SliverPage>> = {}) {
  const loaded = vi.fn()
  function List() {
    const [count, setCount] = useState(20)
    const loadMore = async () => {
      loaded()
      setCount(count + 20)
    }
    return (
      <SliverPage title="Films" itemCount={count} onLoadMore={loadMore} {...props}>
        <WindowedList items={numbers(count)} itemKey={row => row}>
          {row => <div style={{ height: 40 + (row % 5) * 20 }}>Film {row}</div>}
        </WindowedList>
      </SliverPage>
    )
  }
  return { loaded, List }
}

async function open(Page: ComponentType) {
  await browserPage.viewport(400, 800)
  const { stack, screen } = await renderPages({ '/films': Page, '/other': Other })
  screen.container.style.height = '100vh'
  const box = () => {
    const content = [...screen.container.querySelectorAll('[data-scroll-content]')].find(each => each.clientHeight > 0)
    return content?.parentElement as HTMLElement
  }
  await expect.poll(box).toBeTruthy()
  return { stack, screen, box }
}

const firstShown = () =>
  [...document.querySelectorAll('[role=listitem]')]
    .map(item => `${item.textContent} at ${Math.round(item.getBoundingClientRect().top)}`)
    .find(text => !text.includes('-'))

it('loads before the reader comes to the end, and not while it is hidden', async () => {
  const { loaded, List } = listPage()
  const { stack, box } = await open(List)
  await vi.waitFor(() => expect(box().scrollHeight - box().clientHeight).toBeGreaterThan(800), { timeout: 4000 })
  const pages = loaded.mock.calls.length
  box().scrollTop = box().scrollHeight - box().clientHeight - 700
  await vi.waitFor(() => expect(loaded).toHaveBeenCalledTimes(pages + 1))
  await stack.open('/other')
  await new Promise(resolve => setTimeout(resolve, 1000))
  expect(loaded).toHaveBeenCalledTimes(pages + 1)
})

it('is there again as it was left before anything is painted', async () => {
  const { List } = listPage({ onLoadMore: undefined })
  const { stack, box } = await open(List)
  await expect.poll(firstShown).toContain('Film 0')
  box().scrollTop = 600
  await vi.waitFor(() => expect(firstShown()).toMatch(/Film [5-9]/))
  const left = firstShown()
  await stack.open('/other')
  await expect.element(browserPage.getByText('Something else')).toBeVisible()
  const seen: unknown[] = []
  const watch = new MutationObserver(() => requestAnimationFrame(() => seen.push(firstShown())))
  watch.observe(document.body, { subtree: true, attributes: true })
  await stack.back()
  await vi.waitFor(() => expect(seen.length).toBeGreaterThan(0))
  await frame()
  expect(new Set(seen)).toEqual(new Set([left]))
})

it('refreshes when a finger pulls it down far enough from its very top', async () => {
  let answer = (): void => undefined
  const onRefresh = vi.fn(() => new Promise<void>(resolve => (answer = resolve)))
  const { List } = listPage({ onLoadMore: undefined, onRefresh })
  const { box } = await open(List)
  const pull = (distance: number) => {
    const touch = (type: string, clientY: number) => {
      const touches = type === 'touchend' ? [] : [new Touch({ identifier: 1, target: box(), clientX: 200, clientY })]
      box().dispatchEvent(new TouchEvent(type, { touches, bubbles: true }))
    }
    touch('touchstart', 300)
    touch('touchmove', 300 + distance / 2)
    touch('touchmove', 300 + distance)
    touch('touchend', 0)
  }
  pull(60)
  box().scrollTop = 300
  pull(300)
  expect(onRefresh).not.toHaveBeenCalled()
  box().scrollTop = 0
  pull(300)
  await expect.element(browserPage.getByRole('progressbar')).toBeVisible()
  answer()
  await expect.element(browserPage.getByRole('progressbar')).not.toBeInTheDocument()
  expect(onRefresh).toHaveBeenCalledTimes(1)
})

it('brings the header back in full as soon as the reader scrolls back', async () => {
  const { List } = listPage({ onLoadMore: undefined })
  const { box } = await open(List)
  const header = () =>
    Math.round(browserPage.getByRole('heading').element().parentElement?.getBoundingClientRect().top ?? 0)
  box().scrollTop = 500
  await expect.poll(header).toBe(-56)
  box().scrollTop = 480
  expect(header()).toBe(-36)
  await expect.poll(header).toBe(0)
})

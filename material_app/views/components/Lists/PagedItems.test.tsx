/*
 * Draws paged lists in a real browser page and checks what a reader sees when they are empty,
 * refused, cut off or scrolled further. Each test puts a `PagedList` over a fake backend, renders
 * a page around it, then compares the screen with the number of calls made. The variable `list`
 * links the two: the views read it while they draw, so a test must fill it before it renders.
 */
import { pushRoute } from 'material_app/router/navigation.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { PageQuery } from 'shared/models/PageAbleContent.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { WindowedList } from '../Pages/WindowedList.tsx'
import { ListPage } from './ListPage.tsx'

beforeEach(() => loadTexts('en'))

let list: PagedList<number>

const Rows = () => (
  <ListPage title="Rows" list={list} empty="No rows yet">
    {rows => rows.map(row => <p key={row} style={{ height: 60 }}>{`Row ${row}`}</p>)}
  </ListPage>
)

/** A list of so many rows, 20 a page. One of the calls for a page may be refused. */
async function open(total: number, refusedCall?: number, view = Rows, isDrawn = Promise.resolve()) {
  // With a total of 30, page 1 gives rows 1 to 20 and page 2 gives min(20, 30 - 20) = 10 rows, 21
  // to 30. A total of 0 gives an empty first page.
  const ask = vi.fn(async ({ page }: PageQuery) => {
    // Settled before the wait below, while the number of calls made still tells which one this is.
    const isRefused = ask.mock.calls.length === refusedCall
    await isDrawn
    // A refused call throws when offline, as a lost connection would; otherwise it is answered,
    // with a message for the reader.
    if (isRefused && !navigator.onLine) throw new Error('no network')
    if (isRefused) return { status: false, message: 'The library is closed' }
    const count = Math.max(0, Math.min(20, total - (page - 1) * 20))
    return {
      status: true,
      data: {
        result: Array.from({ length: count }, (_, index) => (page - 1) * 20 + index + 1),
        meta: { current_page: page, last_page: Math.ceil(total / 20), per_page: 20 },
      },
    }
  })
  list = new PagedList<number>(ask as never, { keyOf: row => row })
  // Not awaited, so that the page may be drawn while the first call is still on its way.
  void list.begin()
  await page.viewport(400, 600)
  await renderPages({ '/home': view })
  return ask
}

const tryAgain = page.getByRole('button', { name: 'Try again' })

it('says that there is nothing', async () => {
  await open(0)
  await expect.element(page.getByText('No rows yet')).toBeVisible()
})

it('says why the first page did not come, and tries again only when asked', async () => {
  const ask = await open(3, 1)
  await expect.element(page.getByRole('alert')).toHaveTextContent('The library is closed')
  // Leaves time for a call that nobody asked for, which the count would then show.
  await new Promise(resolve => setTimeout(resolve, 1000))
  expect(ask).toHaveBeenCalledTimes(1)
  await tryAgain.click()
  await expect.element(page.getByText('Row 3')).toBeVisible()
  await expect.element(tryAgain).not.toBeInTheDocument()
})

it('keeps the rows when a further page does not come, and goes on from there', async () => {
  const ask = await open(30, 2)
  await expect.element(page.getByText('Row 20')).toBeInTheDocument()
  page.getByText('Row 20').element().scrollIntoView()
  await tryAgain.click()
  await expect.element(page.getByText('Row 30')).toBeInTheDocument()
  // The retry asks for page 2 again and does not start over at page 1.
  expect(ask.mock.calls.map(([{ page }]) => page)).toEqual([1, 2, 2])
})

it('comes by itself once the connection is back', async () => {
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const ask = await open(3, 1)
  await expect.element(tryAgain).toBeVisible()
  onLine.mockRestore()
  // A connection that is back is not noticed by itself: only the event dispatched next makes
  // `ListTrouble` ask again.
  expect(ask).toHaveBeenCalledTimes(1)
  dispatchEvent(new Event('online'))
  await expect.element(page.getByText('Row 3')).toBeVisible()
  expect(ask).toHaveBeenCalledTimes(2)
})

it('asks once more for what failed while nobody waited for it, and no more than once', async () => {
  const ask = vi.fn(async () => Promise.reject(new Error('no answer')))
  list = new PagedList<number>(ask as never, { keyOf: row => row })
  // Awaited before anything is rendered, so the failure happens with no view there to see it.
  // Drawing the page then makes the second call.
  await list.begin()
  await renderPages({ '/home': Rows, '/other': () => 'Other' })
  await expect.poll(() => ask.mock.calls.length).toBe(2)
  await expect.element(tryAgain).toBeVisible()
  // Far shorter than the 5000 ms that `ListTrouble` rests before it listens for other answers, so
  // a third call here could only come from a repeated second try.
  await new Promise(resolve => setTimeout(resolve, 300))
  expect(ask).toHaveBeenCalledTimes(2)

  void pushRoute('/other')
  await expect.element(page.getByText('Other')).toBeVisible()
  // Coming back runs the effects of `useSecondTry` again, which allows one more call.
  history.back()
  await expect.poll(() => ask.mock.calls.length).toBe(3)
})

const drawn: number[] = []
/**
 * Stands outside the component so that it stays the same function at each render, and notes every
 * row it draws.
 */
const draw = (row: number) => {
  drawn.push(row)
  return <p style={{ height: 120 }}>{`Row ${row}`}</p>
}

const WindowedRows = () => (
  <ListPage title="Rows" list={list} empty="No rows yet">
    {rows => (
      <WindowedList items={rows} itemKey={list.keyOf}>
        {draw}
      </WindowedList>
    )}
  </ListPage>
)

/** As on a slow phone. */
const drawSlowly = (row: number) => {
  const start = performance.now()
  // Blocks the thread for 15 ms a row, so ten rows hold up the browser for about 150 ms.
  while (performance.now() < start + 15);
  return <p style={{ height: 120 }}>{`Row ${row}`}</p>
}

const SlowRows = () => (
  <div style={{ height: '100vh' }}>
    <ListPage title="Rows" list={list} empty="No rows yet">
      {rows => (
        <WindowedList items={rows} itemKey={list.keyOf}>
          {drawSlowly}
        </WindowedList>
      )}
    </ListPage>
  </div>
)

it('asks for no second page where the first fills the screen of a slow phone', async () => {
  // Holds back the first answer until the page has been rendered, so that the slow rows arrive in
  // a page that is already there.
  const { promise, resolve: answer } = Promise.withResolvers<void>()
  const ask = await open(100, undefined, SlowRows, promise)
  answer()
  await expect.element(page.getByText('Row 1', { exact: true })).toBeVisible()
  await new Promise(resolve => setTimeout(resolve, 600))
  expect(ask).toHaveBeenCalledTimes(1)
})

it('draws the rows that are there no second time when a further page comes', async () => {
  // The array is shared by the whole module, so rows drawn earlier must not count here.
  drawn.length = 0
  await open(30, undefined, WindowedRows)
  const first = page.getByText('Row 1', { exact: true })
  await expect.element(first).toBeVisible()
  page.getByText(/Row/).last().element().scrollIntoView()
  await expect.poll(() => drawn).toContain(30)
  expect(first.element().closest('[role=listitem]')).toHaveAttribute('aria-setsize', '30')
  // A row drawn twice stands twice on the left but once in the set: 1, 1, 2 against 1, 2.
  expect(drawn.toSorted((a, b) => a - b)).toEqual([...new Set(drawn)].sort((a, b) => a - b))
})

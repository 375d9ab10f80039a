/*
 * Runs the page host in a real browser with small made-up pages, moving between them through the
 * stack that renderPages returns. The tests check what survives when a page breaks, suspends, is
 * covered or is returned to: its bloc, focus, animations and rendered content. The bloc counter
 * and the loading promise are shared by the whole module, so the order of the tests matters to
 * them.
 */
import { lazy, type ReactNode, use } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { renderPages } from '../testing/renderPages.tsx'
import { loadTexts } from '../utils/texts.ts'
import { usePageBloc } from './PageHost.tsx'

function Broken(): never {
  throw new Error('no such file')
}

it('reports a page that breaks, offers to try again or to go back, and keeps the others', async () => {
  await loadTexts('en')
  const report = vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  const { stack } = await renderPages({ '/home': () => <h1>Home</h1>, '/home/film': Broken })
  stack.open('/home/film')
  await expect.element(page.getByRole('button', { name: 'Try again' })).toBeVisible()
  expect(report).toHaveBeenCalledExactlyOnceWith(new Error('no such file'))
  await page.getByRole('button', { name: 'Back' }).click()
  await expect.element(page.getByRole('heading', { name: 'Home' })).toBeVisible()
})

/**
 * Counts constructions across tests; a test that runs after another user of Playback must clear it
 * first.
 */
const made = vi.fn()
class Playback extends Bloc {
  constructor() {
    super()
    made()
  }
}
/**
 * Kept outside the component, because React discards the state of a first rendering that suspends:
 * a promise made inside would be new on each attempt and never settle for use.
 */
let loading: Promise<unknown> | undefined
function Picture() {
  loading ??= new Promise(resolve => setTimeout(resolve, 50))
  use(loading)
  return <h1>Film</h1>
}
/**
 * The bloc is made before the child suspends, so the abandoned rendering has already constructed
 * one, and the next attempt must find it again.
 */
function Player() {
  usePageBloc(() => new Playback())
  return <Picture />
}

it('makes the bloc of a page once, though its first rendering may be given up', async () => {
  await renderPages({ '/home': Player })
  await expect.element(page.getByRole('heading', { name: 'Film' })).toBeVisible()
  expect(made).toHaveBeenCalledOnce()
})

it('shows that a page is on its way whose code comes late, and begins it once it is seen', async () => {
  made.mockClear()
  // Resolved by hand, so the test decides that the code arrives only after the user has moved on
  // to another page.
  const code = Promise.withResolvers<{ default: () => ReactNode }>()
  const Late = lazy(() => code.promise)
  const { stack } = await renderPages({
    '/home': () => <h1>Home</h1>,
    '/home/film': () => <Late />,
    '/home/word': () => <h1>Word</h1>,
  })
  stack.open('/home/film')
  await expect.element(page.getByRole('progressbar')).toBeVisible()
  stack.open('/home/word')
  await expect.element(page.getByRole('heading', { name: 'Word' })).toBeVisible()
  code.resolve({ default: Player })
  // Gives the covered page time to render with its code; without the wait, the next check would
  // pass before anything could have gone wrong.
  await new Promise(resolve => setTimeout(resolve, 300))
  expect(made).not.toHaveBeenCalled()
  await stack.back()
  await expect.element(page.getByRole('heading', { name: 'Film' })).toBeVisible()
  expect(made).toHaveBeenCalledOnce()
})

/**
 * The paragraph starts at opacity 0 and takes 500 ms to appear, long enough to catch an animation
 * that plays again.
 */
const Home = () => (
  <main>
    <h1>Home</h1>
    <style>{'@keyframes appear { from { opacity: 0 } }'}</style>
    <p style={{ animation: 'appear 500ms' }}>Today</p>
    <a href="#film">The night train</a>
  </main>
)
const Film = () => <h1>Film</h1>

it('has the focus on its heading when it opens, and where it was when the user comes back', async () => {
  const { stack } = await renderPages({ '/home': Home, '/home/film': Film })
  await expect.element(page.getByRole('heading', { name: 'Home' })).toHaveFocus()
  const link = page.getByRole('link', { name: 'The night train' })
  // Moves the focus off the heading, so that coming back to the link differs from a fresh arrival.
  link.element().focus()
  stack.open('/home/film')
  await expect.element(page.getByRole('heading', { name: 'Film' })).toHaveFocus()
  await stack.back()
  await expect.element(link).toHaveFocus()
})

it('plays what appears in it once, not each time the user comes back', async () => {
  const { stack } = await renderPages({ '/home': Home, '/home/film': Film })
  const today = page.getByText('Today')
  await expect.element(today).toBeVisible()
  stack.open('/home/film')
  await expect.element(page.getByRole('heading', { name: 'Film' })).toBeVisible()
  await stack.back()
  // One frame after the return, a restarted animation would still be near opacity 0, while a
  // finished one reads 1.
  await new Promise(resolve => requestAnimationFrame(resolve))
  expect(getComputedStyle(today.element()).opacity).toBe('1')
})

it('leaves the kept pages alone when others open and close', async () => {
  const render = vi.fn(() => <h1>Home</h1>)
  const { stack } = await renderPages({ '/home': render, '/home/film': () => <h1>Film</h1> })
  await expect.element(page.getByRole('heading', { name: 'Home' })).toBeVisible()
  // Taken as a baseline instead of assuming one call, since the first showing may render more than
  // once; only renders after this point count.
  const before = render.mock.calls.length
  stack.open('/home/film')
  await expect.element(page.getByRole('heading', { name: 'Film' })).toBeVisible()
  await stack.back()
  await expect.element(page.getByRole('heading', { name: 'Home' })).toBeVisible()
  expect(render).toHaveBeenCalledTimes(before)
})

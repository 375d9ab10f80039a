/*
 * Checks the tab bar in a browser, both where it keeps its choice itself and where the page does.
 * Tests without `selected` watch a mock `onChanged`. The others render `Downloads`, whose state
 * goes into the bar and comes back through `setSelected`, and read the outcome from
 * `aria-selected` or the paragraph. Finger drags start and end at points measured on the rendered
 * tabs, so they depend on real layout.
 */
import { centreOf, finger } from 'material_app/testing/finger.ts'
import { useState } from 'react'
import { I18nProvider } from 'react-aria-components'
import { expect, it, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { AdvancedTabBar } from './AdvancedTabBar.tsx'

const tabs = new Map([
  ['all', 'All'],
  ['paused', 'Paused'],
  ['done', 'Downloaded'],
])

it('moves with the arrows in the reading direction', async () => {
  const change = vi.fn()
  const screen = await render(
    <I18nProvider locale="fa">
      <AdvancedTabBar tabs={tabs} onChanged={change} semanticLabel="Downloads" />
    </I18nProvider>,
  )
  await expect.element(screen.getByRole('tab', { name: 'All' })).toHaveAttribute('aria-selected', 'true')
  // Persian runs from right to left, so the tab after "All" lies to its left. The Tab key only
  // brings the focus into the bar: had that been reported as a choice, the next check would count
  // two calls.
  await userEvent.keyboard('{Tab}{ArrowLeft}')
  expect(change).toHaveBeenCalledExactlyOnceWith('paused')
  await screen.getByRole('tab', { name: 'Downloaded' }).click()
  expect(change).toHaveBeenLastCalledWith('done')
})

function Downloads({ shown = tabs }: { shown?: ReadonlyMap<string, string> }) {
  const [selected, setSelected] = useState('all')
  return (
    <>
      <AdvancedTabBar tabs={shown} selected={selected} onChanged={setSelected} semanticLabel="Downloads" />
      <button type="button" onClick={() => setSelected('done')}>
        Show what is done
      </button>
      <p>Showing {selected}</p>
    </>
  )
}

it('follows the page’s choice, and a finger that is drawn along it', async () => {
  const screen = await render(<Downloads />)
  const tab = (name: string) => screen.getByRole('tab', { name })
  await screen.getByRole('button').click()
  await expect.element(tab('Downloaded')).toHaveAttribute('aria-selected', 'true')

  // Both drags start from "Downloaded", though "Paused" is already chosen by the second. What
  // counts is the tab under the finger, not the one where the drag began.
  const from = centreOf(tab('Downloaded').element())
  for (const name of ['Paused', 'All']) {
    await finger.drag(from, [centreOf(tab(name).element()).x - from.x, 0])
    await expect.element(tab(name)).toHaveAttribute('aria-selected', 'true')
  }

  // The finger ends 4 pixels left of this tab's edge, but 60 pixels further down. Since 60 is more
  // than 6, the bar takes it for scrolling and "All" stays chosen.
  const between = { ...from, x: tab('Downloaded').element().getBoundingClientRect().left + 2 }
  await finger.drag(between, [-6, 60])
  await expect.element(tab('All')).toHaveAttribute('aria-selected', 'true')
})

it('leaves the choice to a mouse that only passes by with something else', async () => {
  const screen = await render(<Downloads />)
  // The button goes down outside the bar, so no starting point is noted and the moves over the
  // tabs are ignored.
  await userEvent.dragAndDrop(screen.getByText('Showing'), screen.getByRole('tab', { name: 'Downloaded' }))
  await expect.element(screen.getByText('Showing all')).toBeVisible()
})

const fewer = new Map([
  ['all', 'All'],
  ['paused', 'Paused'],
])

it('tells the page that keeps the choice when the chosen tab has gone', async () => {
  const screen = await render(<Downloads />)
  await screen.getByRole('button').click()
  // `selected` is still "done", which the new map lacks. The bar reports its first key, and only
  // that call brings the paragraph back to "all".
  await screen.rerender(<Downloads shown={fewer} />)
  await expect.element(screen.getByText('Showing all')).toBeVisible()
})

it('chooses the first tab when the chosen one has gone', async () => {
  const change = vi.fn()
  const bar = (shown: ReadonlyMap<string, string>) => (
    <AdvancedTabBar tabs={shown} initialIndex={2} onChanged={change} semanticLabel="Downloads" />
  )
  const screen = await render(bar(tabs))
  // `initialIndex` stays 2, so the bar isn't mounted anew and its own choice has to move off the
  // missing tab.
  await screen.rerender(bar(fewer))
  await expect.element(screen.getByRole('tab', { name: 'All' })).toHaveAttribute('aria-selected', 'true')
  expect(change).toHaveBeenCalledExactlyOnceWith('all')
})

it('begins anew where the page wants it to, without telling it so', async () => {
  const change = vi.fn()
  const bar = (initialIndex: number) => (
    <AdvancedTabBar tabs={tabs} initialIndex={initialIndex} onChanged={change} semanticLabel="Downloads" />
  )
  const screen = await render(bar(0))
  // A new `initialIndex` is a new key for the tabs: they mount again with "done" as their default,
  // which isn't reported as a change.
  await screen.rerender(bar(2))
  await expect.element(screen.getByRole('tab', { name: 'Downloaded' })).toHaveAttribute('aria-selected', 'true')
  expect(change).not.toHaveBeenCalled()
})

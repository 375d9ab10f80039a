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
  await userEvent.keyboard('{Tab}{ArrowLeft}')
  expect(change).toHaveBeenCalledExactlyOnceWith('paused')
  await screen.getByRole('tab', { name: 'Downloaded' }).click()
  expect(change).toHaveBeenLastCalledWith('done')
})

function Downloads() {
  const [selected, setSelected] = useState('all')
  return (
    <>
      <AdvancedTabBar tabs={tabs} selected={selected} onChanged={setSelected} semanticLabel="Downloads" />
      <button type="button" onClick={() => setSelected('done')}>
        Show what is done
      </button>
    </>
  )
}

it('follows the page’s choice, and a finger that is drawn along it', async () => {
  const screen = await render(<Downloads />)
  const tab = (name: string) => screen.getByRole('tab', { name })
  await screen.getByRole('button').click()
  await expect.element(tab('Downloaded')).toHaveAttribute('aria-selected', 'true')

  for (const name of ['Paused', 'All']) {
    const { left, top } = tab(name).element().getBoundingClientRect()
    const move = new PointerEvent('pointermove', { bubbles: true, buttons: 1, clientX: left + 5, clientY: top + 5 })
    tab('Downloaded').element().dispatchEvent(move)
    await expect.element(tab(name)).toHaveAttribute('aria-selected', 'true')
  }
})

it('chooses the first tab when the chosen one has gone', async () => {
  const change = vi.fn()
  const bar = (shown: ReadonlyMap<string, string>) => (
    <AdvancedTabBar tabs={shown} initialIndex={2} onChanged={change} semanticLabel="Downloads" />
  )
  const screen = await render(bar(tabs))
  await screen.rerender(
    bar(
      new Map([
        ['all', 'All'],
        ['paused', 'Paused'],
      ]),
    ),
  )
  await expect.element(screen.getByRole('tab', { name: 'All' })).toHaveAttribute('aria-selected', 'true')
  expect(change).toHaveBeenCalledExactlyOnceWith('all')
})

it('begins anew where the page wants it to, without telling it so', async () => {
  const change = vi.fn()
  const bar = (initialIndex: number) => (
    <AdvancedTabBar tabs={tabs} initialIndex={initialIndex} onChanged={change} semanticLabel="Downloads" />
  )
  const screen = await render(bar(0))
  await screen.rerender(bar(2))
  await expect.element(screen.getByRole('tab', { name: 'Downloaded' })).toHaveAttribute('aria-selected', 'true')
  expect(change).not.toHaveBeenCalled()
})

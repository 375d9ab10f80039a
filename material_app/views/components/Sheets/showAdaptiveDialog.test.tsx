import { Button } from 'react-aria-components'
import { expect, it, vi } from 'vitest'
import { page as browserPage, userEvent } from 'vitest/browser'
import { pushRoute } from '../../../router/navigation.ts'
import { renderPages } from '../../../testing/renderPages.tsx'
import { screenOf } from '../../../utils/responsive.ts'
import { overlayKindOf, type PresentationOptions, showAdaptiveDialog } from './showAdaptiveDialog.ts'

const result = vi.fn()
let options: PresentationOptions

function Film() {
  const ask = async () => {
    const answer = await showAdaptiveDialog<string>(
      close => (
        <>
          <p>Delete the box?</p>
          <Button onPress={() => close('yes')}>Yes</Button>
          <Button onPress={() => pushRoute('/help')}>Help</Button>
        </>
      ),
      options,
    )
    result(answer ?? 'nothing')
  }
  return <Button onPress={ask}>Delete</Button>
}

const Help = () => <p>How boxes work</p>

async function openSheet(with_: PresentationOptions = {}) {
  options = { label: 'Delete', ...with_ }
  result.mockClear()
  await browserPage.viewport(400, 800)
  const pages = await renderPages({ '/film': Film, '/help': Help })
  await pages.screen.getByRole('button', { name: 'Delete' }).click()
  await expect.element(browserPage.getByRole('dialog')).toBeVisible()
  return pages
}

it.each([
  ['upright phone', 400, 800, 'sheet'],
  ['phone on its side', 800, 400, 'dialog'],
  ['upright tablet', 1032, 1300, 'sheet'],
  ['desktop', 1033, 1300, 'dialog'],
])('shows a %s the right frame', (_, width, height, kind) => {
  expect(overlayKindOf(screenOf(width, height))).toBe(kind)
})

it('hands over the result', async () => {
  const { stack } = await openSheet()
  await browserPage.getByRole('button', { name: 'Yes' }).click()
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('yes'))
  expect(stack.entry.index).toBe(0)
  await expect.element(browserPage.getByRole('button', { name: 'Delete' })).toHaveFocus()
})

it.each([
  ['Escape', () => userEvent.keyboard('{Escape}')],
  ['the browser’s back button', async () => history.back()],
  ['a press outside', () => userEvent.click(document.elementFromPoint(200, 20) as Element)],
])('gives nothing when it is closed by %s', async (_, close) => {
  await openSheet()
  await close()
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('nothing'))
})

it('follows a finger down, and closes when it is let go far enough', async () => {
  await openSheet()
  const text = browserPage.getByText('Delete the box?').element()
  const touch = (type: string, clientY: number) => {
    const point = new Touch({ identifier: 1, target: text, clientX: 200, clientY })
    const touches = type === 'touchend' ? [] : [point]
    text.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
  }
  touch('touchstart', 500)
  touch('touchmove', 560)
  expect(text.closest<HTMLElement>('section')?.parentElement?.style.translate).toBe('0px 60px')
  touch('touchmove', 790)
  touch('touchend', 790)
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('nothing'))
})

it('stays when it must be answered', async () => {
  const { stack } = await openSheet({ barrierDismissible: false })
  await userEvent.keyboard('{Escape}')
  await userEvent.click(document.elementFromPoint(200, 20) as Element)
  expect(stack.top.overlays).toHaveLength(1)
  await browserPage.getByRole('button', { name: 'Yes' }).click()
})

it('hides under a page that is opened from it, and comes back with its own', async () => {
  const { stack } = await openSheet()
  await browserPage.getByRole('button', { name: 'Help' }).click()
  await expect.element(browserPage.getByText('How boxes work')).toBeVisible()
  await expect.element(browserPage.getByText('Delete the box?')).not.toBeVisible()
  await stack.back()
  await expect.element(browserPage.getByText('Delete the box?')).toBeVisible()
  expect(result).not.toHaveBeenCalled()
  await browserPage.getByRole('button', { name: 'Yes' }).click()
})

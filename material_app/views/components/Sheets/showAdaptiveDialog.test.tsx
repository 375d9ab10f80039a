import { Button } from 'react-aria-components'
import { expect, it, vi } from 'vitest'
import { page as browserPage, userEvent } from 'vitest/browser'
import { pushRoute } from '../../../router/navigation.ts'
import { renderPages } from '../../../testing/renderPages.tsx'
import { currentScreen, screenOf } from '../../../utils/responsive.ts'
import { overlays } from './overlays.ts'
import {
  overlayKindOf,
  type PresentationOptions,
  showAdaptiveDialog,
  showAppDialog,
  showScrollableSheet,
} from './showAdaptiveDialog.ts'
import { playingControllers } from './smallPlayers.ts'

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

const text = () => browserPage.getByText('Delete the box?').element()
const frame = () => text().closest<HTMLElement>('section')?.parentElement

function touch(type: 'touchstart' | 'touchmove' | 'touchend', clientY = 0, clientX = 200): void {
  const touches = type === 'touchend' ? [] : [new Touch({ identifier: 1, target: text(), clientX, clientY })]
  text().dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
}

it.each([
  ['upright phone', 400, 800, 'sheet'],
  ['phone on its side', 800, 400, 'dialog'],
  ['upright tablet', 1032, 1300, 'sheet'],
  ['desktop', 1033, 1300, 'dialog'],
])('shows a %s the right frame', (_, width, height, kind) => {
  expect(overlayKindOf(screenOf(width, height))).toBe(kind)
})

it('is still a sheet on a phone whose keyboard takes half of the screen', async () => {
  await browserPage.viewport(400, 800)
  const { screen } = await renderPages({ '/film': () => <input aria-label="Name" /> })
  await screen.getByRole('textbox').click()
  await browserPage.viewport(400, 350)
  await vi.waitFor(() => expect(currentScreen().height).toBe(350))
  expect(overlayKindOf(currentScreen())).toBe('sheet')
})

it('silences the small players, one after the other, before it opens', async () => {
  const steps: string[] = []
  for (const name of ['first', 'second']) {
    const pause = async () => {
      steps.push(`${name} stops`)
      await new Promise(done => setTimeout(done, 10))
      steps.push(`${name} is quiet, ${overlays.list.filter(({ isClosing }) => !isClosing).length} open`)
    }
    playingControllers.set(name, { pause })
  }
  await openSheet()
  expect(steps).toEqual(['first stops', 'first is quiet, 0 open', 'second stops', 'second is quiet, 0 open'])
  expect(playingControllers.size).toBe(0)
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
  touch('touchstart', 500)
  touch('touchmove', 560)
  expect(frame()?.style.translate).toBe('0px 60px')
  touch('touchmove', 790)
  touch('touchend')
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('nothing'))
})

it('leaves a finger that moves sideways to what is inside', async () => {
  await openSheet()
  touch('touchstart', 500, 300)
  touch('touchmove', 510, 200)
  touch('touchmove', 600, 100)
  expect(frame()?.style.translate).toBe('')
  await browserPage.getByRole('button', { name: 'Yes' }).click()
})

it('can be as high as the screen, and rests where it was told to', async () => {
  await browserPage.viewport(400, 800)
  await renderPages({ '/film': Help })
  const closed = showScrollableSheet(() => <p>Delete the box?</p>, [0.9, 1], { label: 'Word' })
  await expect.element(browserPage.getByRole('dialog')).toBeVisible()
  expect(frame()?.offsetHeight).toBe(800)
  touch('touchstart', 300)
  touch('touchmove', 340)
  touch('touchend')
  expect(frame()?.style.translate).toBe('0px 80px')
  touch('touchstart', 300)
  touch('touchmove', 700)
  touch('touchend')
  expect(await closed).toBeUndefined()
})

it('stays when it must be answered', async () => {
  const { stack } = await openSheet({ barrierDismissible: false })
  await userEvent.keyboard('{Escape}')
  await userEvent.click(document.elementFromPoint(200, 20) as Element)
  expect(stack.top.overlays).toHaveLength(1)
  await browserPage.getByRole('button', { name: 'Yes' }).click()
})

it('is gone with its result as soon as nothing lies over it', async () => {
  const { stack } = await openSheet()
  const [sheet = ''] = stack.top.overlays
  const error = showAppDialog(() => <p>No connection</p>, { label: 'Error' })
  await expect.element(browserPage.getByText('No connection')).toBeVisible()
  await stack.closeOverlay(sheet, 'saved')
  await stack.closeOverlay(sheet)
  await expect.element(browserPage.getByText('No connection')).toBeVisible()
  await userEvent.keyboard('{Escape}')
  await error
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('saved'))
  expect(stack.entry.index).toBe(0)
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

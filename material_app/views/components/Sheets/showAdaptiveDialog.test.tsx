/*
 * Opens sheets, dialogs and a menu in a real browser and follows them from the opening press to
 * the value that the caller receives. `Film` is the page with the button: it opens the question
 * with whatever `options` holds and passes the answer to the `result` mock, and `openSheet`
 * prepares both before it presses. Whether something is open is read from the stack's list of
 * overlays, where it stands from the edges of its frame. A viewport of 400 by 800 makes an
 * adaptive dialog a sheet, which the drags depend on.
 */
import { Wheel } from 'datewell/Wheel.tsx'
import { pushRoute } from 'material_app/router/navigation.ts'
import { centreOf, finger } from 'material_app/testing/finger.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { currentScreen, screenOf } from 'material_app/utils/responsive.ts'
import { Button } from 'react-aria-components'
import { expect, it, vi } from 'vitest'
import { page as browserPage, userEvent } from 'vitest/browser'
import { TextFieldComponent } from '../Fields/TextFieldComponent.tsx'
import { showAppPopupMenu } from '../Menus/showAppPopupMenu.tsx'
import { overlays } from './overlays.ts'
import { SheetController } from './SheetController.ts'
import {
  overlayKindOf,
  type PresentationOptions,
  showAdaptiveDialog,
  showAppDialog,
  showScrollableSheet,
} from './showAdaptiveDialog.ts'
import { playingControllers } from './smallPlayers.ts'

/**
 * Shared by the tests, so it has to be cleared before each opening that counts its calls.
 */
const result = vi.fn()
/**
 * Read when the button is pressed, not when the page is rendered: it must be set before the press.
 */
let options: PresentationOptions

function Film() {
  const ask = async () => {
    const answer = await showAdaptiveDialog<string>(
      close => (
        <>
          <Button onPress={() => close('yes')}>Yes</Button>
          <Button onPress={() => pushRoute('/help')}>Help</Button>
          <p style={{ height: 300 }}>Delete the box?</p>
        </>
      ),
      options,
    )
    // A word in place of undefined tells a question that was left without an answer from one that
    // is still open.
    result(answer ?? 'nothing')
  }
  return <Button onPress={ask}>Delete</Button>
}

const Help = () => <p>How boxes work</p>

/**
 * The viewport comes before the press, because the kind of frame is chosen at the moment of
 * opening. It returns once the dialog is visible; a test that measures places still has to wait
 * until the sheet has risen.
 */
async function openSheet(with_: PresentationOptions = {}) {
  options = { label: 'Delete', ...with_ }
  result.mockClear()
  await browserPage.viewport(400, 800)
  const pages = await renderPages({ '/film': Film, '/help': Help })
  await pages.screen.getByRole('button', { name: 'Delete' }).click()
  await expect.element(browserPage.getByRole('dialog')).toBeVisible()
  return pages
}

/** Sooner nobody could mean the sheet. */
async function pressOutside() {
  await new Promise(resolve => setTimeout(resolve, 300))
  await userEvent.click(document.elementFromPoint(200, 20) as Element)
}

const text = () => browserPage.getByText('Delete the box?').element()
/**
 * The element around the section is the one that a drag moves and resizes. `text()` throws when
 * the question isn't in the document, so this is for an open sheet only.
 */
const frame = () => text().closest<HTMLElement>('section')?.parentElement

// The last two rows differ by a single pixel of width. Both screens are higher than wide, so it is
// the kind of screen, not its direction, that turns the last one into a dialog.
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
  // What is left is wider than high, 400 by 350, so the bare numbers would speak for a phone on
  // its side.
  await browserPage.viewport(400, 350)
  await vi.waitFor(() => expect(currentScreen().height).toBe(350))
  expect(overlayKindOf(currentScreen())).toBe('sheet')

  // Turned on its side, and upright again.
  await browserPage.viewport(800, 200)
  await vi.waitFor(() => expect(overlayKindOf(currentScreen())).toBe('dialog'))
  // The same 400 by 350 again, this time straight from a phone on its side. The size can't tell
  // that it stands upright now, so the orientation has to say it.
  vi.spyOn(window.screen.orientation, 'type', 'get').mockReturnValue('portrait-primary')
  await browserPage.viewport(400, 350)
  await vi.waitFor(() => expect(overlayKindOf(currentScreen())).toBe('sheet'))
})

it('silences the small players, one after the other, before it opens', async () => {
  const steps: string[] = []
  for (const name of ['first', 'second']) {
    const pause = async () => {
      steps.push(`${name} stops`)
      // The pause takes a while, so that a second player that didn't wait for the first would mix
      // up the order of the steps.
      await new Promise(done => setTimeout(done, 10))
      // Sheets that are on their way out may still be in the list; only those that stay count as
      // open.
      steps.push(`${name} is quiet, ${overlays.list.filter(({ isClosing }) => !isClosing).length} open`)
    }
    playingControllers.set(name, { pause })
  }
  await openSheet()
  expect(steps).toEqual(['first stops', 'first is quiet, 0 open', 'second stops', 'second is quiet, 0 open'])
  // Each player is taken off the map after its pause, so the next opening doesn't pause it again.
  expect(playingControllers.size).toBe(0)
})

it('hands over the result', async () => {
  const { stack } = await openSheet()
  await browserPage.getByRole('button', { name: 'Yes' }).click()
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('yes'))
  // The stack is back at the entry it began with, and the focus at the button that asked.
  expect(stack.entry.index).toBe(0)
  await expect.element(browserPage.getByRole('button', { name: 'Delete' })).toHaveFocus()
})

// All of these resolve with undefined, which `Film` reports as "nothing".
it.each([
  ['Escape', () => userEvent.keyboard('{Escape}')],
  ['the browser’s back button', async () => history.back()],
  ['a press outside', pressOutside],
])('gives nothing when it is closed by %s', async (_, close) => {
  await openSheet()
  await close()
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('nothing'))
})

it('stays when a second tap on what has opened it reaches a slow phone late', async () => {
  const { stack } = await openSheet()
  for (const type of ['pointerdown', 'pointerup', 'click']) {
    const event = new PointerEvent(type, { bubbles: true, pointerType: 'touch' })
    // An event gets its time when it is made, and the property is read-only. An own property over
    // it makes this tap older than the sheet, though it arrives after the opening.
    Object.defineProperty(event, 'timeStamp', { value: 0 })
    document.elementFromPoint(200, 20)?.dispatchEvent(event)
  }
  // Nothing is expected to happen, so there is nothing to poll for: a wrong closing gets 100
  // milliseconds to show itself.
  await new Promise(resolve => setTimeout(resolve, 100))
  expect(stack.top.overlays).toHaveLength(1)
})

// A tap outside does one thing at a time. While the field has the focus it only takes that away;
// the next one, with the focus on the dialog, closes the sheet.
it('stays with what was typed when a press outside puts the keyboard away', async () => {
  await browserPage.viewport(400, 800)
  const { stack } = await renderPages({ '/film': Help })
  const closed = vi.fn()
  void showAdaptiveDialog(() => <TextFieldComponent label="Report" />, { label: 'Report' }).then(closed)
  const field = browserPage.getByRole('textbox')
  const outside = { x: 200, y: 20 }
  await field.fill('The sound')
  await finger.tap(outside)
  await expect.element(field).not.toHaveFocus()
  await userEvent.type(field, ' stops')
  expect(closed).not.toHaveBeenCalled()
  await finger.tap(outside)
  await expect.element(browserPage.getByRole('dialog')).toHaveFocus()
  await expect.element(field).toHaveValue('The sound stops')
  await finger.tap(outside)
  await expect.poll(() => stack.top.overlays).toEqual([])
})

/**
 * A locator looks for its element anew at each use, so one can serve all tests.
 */
const yes = browserPage.getByRole('button', { name: 'Yes' })

it('follows a finger that pulls it down, back or away, and presses no button under it', async () => {
  await openSheet()
  const place = () => frame()?.getBoundingClientRect().bottom
  // The sheet has to arrive at the lower edge of the window first, or the drag would start from a
  // place that is still moving.
  await expect.poll(place).toBe(800)
  // The paragraph alone is 300 high, so 60 pixels stay well short of half the sheet, and a slow
  // drag brings it back.
  await finger.drag(centreOf(yes.element()), [0, 60])
  await expect.poll(place).toBe(800)
  // The finger went down on "Yes" and came up with the sheet under it. A press that wasn't
  // cancelled would have given its answer by now.
  await new Promise(resolve => setTimeout(resolve, 100))
  expect(result).not.toHaveBeenCalled()
  await finger.drag(centreOf(yes.element()), [0, 200], { isJoined: true })
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('nothing'))
})

it('stays where it is while a finger looks for a place in the text that is typed', async () => {
  await browserPage.viewport(400, 800)
  const { stack } = await renderPages({ '/film': Help })
  const sheet = () => (
    <>
      <p>What is wrong?</p>
      <textarea aria-label="Words" style={{ height: 200 }} />
    </>
  )
  void showAdaptiveDialog(sheet, { label: 'Report' })
  const field = browserPage.getByRole('textbox')
  await field.click()
  await expect.poll(() => field.element().getBoundingClientRect().bottom).toBeLessThanOrEqual(800)
  // Starts in the focused text, where `isScrolled` leaves the finger to the field.
  await finger.drag(centreOf(field.element()), [0, 200])
  await new Promise(resolve => setTimeout(resolve, 100))
  expect(stack.top.overlays).toHaveLength(1)
  // The same distance from the paragraph closes the sheet, which shows that the first drag failed
  // for its starting place and not for its length.
  await finger.drag(centreOf(browserPage.getByText('What is wrong?').element()), [0, 200])
  await expect.poll(() => stack.top.overlays).toHaveLength(0)
})

it('leaves a wheel to the finger, also at its first value', async () => {
  await browserPage.viewport(400, 800)
  await renderPages({ '/film': Help })
  const closed = vi.fn()
  // At index 0 nothing is scrolled down, so the scroll position can't protect the wheel; its role
  // has to.
  const wheel = () => <Wheel label="Day" items={['1', '2', '3']} index={0} onChanged={() => undefined} />
  void showAdaptiveDialog(wheel, { label: 'Birthday' }).then(closed)
  const day = browserPage.getByRole('spinbutton')
  await expect.element(day).toBeVisible()
  const height = () => day.element().getBoundingClientRect().bottom
  await expect.poll(height).toBeLessThanOrEqual(800)
  await finger.drag(centreOf(day.element()), [0, 200], { flicks: true })
  await new Promise(resolve => setTimeout(resolve, 100))
  expect(closed).not.toHaveBeenCalled()
})

it('leaves a finger that moves sideways to what is inside', async () => {
  await openSheet()
  // With 100 pixels sideways and 60 down the sheet gives up the touch before it moves, so its
  // `translate` is never set.
  await finger.drag(centreOf(text()), [-100, 60])
  expect(frame()?.style.translate).toBe('')
  await yes.click()
})

it.each([
  ['finger', (button: Element) => finger.doubleTap(centreOf(button))],
  ['mouse', (button: Element) => userEvent.dblClick(button)],
])('is opened by a double tap of a %s, and not closed again', async (_, tapTwice) => {
  // `openSheet` can't be used here, as it presses the button once itself.
  options = { label: 'Delete' }
  result.mockClear()
  await browserPage.viewport(400, 800)
  const { stack, screen } = await renderPages({ '/film': Film })
  await tapTwice(screen.getByRole('button', { name: 'Delete' }).element())
  await expect.element(yes).toBeVisible()
  // Long enough for the second tap to arrive, which may fall on the sheet or beside it.
  await new Promise(resolve => setTimeout(resolve, 500))
  expect(stack.top.overlays).toHaveLength(1)
  expect(result).not.toHaveBeenCalled()
  await yes.click()
})

// In a window of 800, the size 0.7 is 560 high and hangs 240 below the top place. Pulled up by 180
// it is left at 60, nearer to 0 than to 240, and rises to 800. Pulled down by 200 from there it is
// nearer to 240 and returns to 560.
it('opens at the size that it is given, and moves by finger and by command', async () => {
  await browserPage.viewport(400, 800)
  await renderPages({ '/film': Help })
  const sheet = new SheetController(0.7)
  const closed = showScrollableSheet(() => <p>Delete the box?</p>, [0.7, 1], {
    label: 'Word',
    controller: sheet,
    above: <p>The line of the film</p>,
  })
  await expect.element(browserPage.getByText('The line of the film')).toBeVisible()
  const height = () => frame()?.offsetHeight
  expect(height()).toBe(560)
  await expect.poll(() => frame()?.getBoundingClientRect().bottom).toBe(800)

  const pull = (distance: number) => finger.drag(centreOf(text()), [0, distance])
  await pull(-180)
  await expect.poll(height).toBe(800)
  expect(sheet.size).toBe(1)
  await pull(200)
  await expect.poll(height).toBe(560)
  // The size is worked back from pixels, so it may miss 0.7 by a rounding error.
  expect(sheet.size).toBeCloseTo(0.7)
  sheet.moveTo(1)
  await expect.poll(height).toBe(800)
  sheet.moveTo(0.7)
  await expect.poll(height).toBe(560)
  // From 240 this leads to 360, beyond the limit of 240 + 800 / 10 = 320, so the sheet closes.
  await pull(120)
  expect(await closed).toBeUndefined()
})

it('stays when it must be answered', async () => {
  const { stack } = await openSheet({ barrierDismissible: false })
  await userEvent.keyboard('{Escape}')
  await pressOutside()
  expect(stack.top.overlays).toHaveLength(1)
  await browserPage.getByRole('button', { name: 'Yes' }).click()
})

it('is gone with its result as soon as nothing lies over it', async () => {
  const { stack } = await openSheet()
  const [sheet = ''] = stack.top.overlays
  const error = showAppDialog(() => <p>No connection</p>, { label: 'Error' })
  await expect.element(browserPage.getByText('No connection')).toBeVisible()
  // The error still lies over the sheet, so the result is kept until that is gone. The second call
  // brings none and must not replace "saved".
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
  // Opening a page is no answer: the caller goes on waiting while the sheet is hidden.
  expect(result).not.toHaveBeenCalled()
  await browserPage.getByRole('button', { name: 'Yes' }).click()
})

// Three layers return at once: the sheet, the menu and the dialog. Were an upper one left hidden
// by a lower one, as `useReturn` prevents, its button couldn't be found by role. They are used
// from the top down, and each still resolves its own promise.
it('comes back from a page with what lay over it, one to be used after the other', async () => {
  const { stack } = await openSheet()
  const menu = showAppPopupMenu(yes.element(), [{ value: 'all', label: 'All of them' }], { label: 'Which?' })
  const above = showAppDialog(close => <Button onPress={() => close()}>Once more</Button>, { label: 'Sure?' })
  await expect.element(browserPage.getByRole('button', { name: 'Once more' })).toBeVisible()
  stack.open('/help')
  await expect.element(browserPage.getByText('How boxes work')).toBeVisible()
  await stack.back()
  await browserPage.getByRole('button', { name: 'Once more' }).click()
  await above
  await browserPage.getByRole('menuitem', { name: 'All of them' }).click()
  expect(await menu).toBe('all')
  await yes.click()
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('yes'))
})

/*
 * Opens real menus in a browser and checks where they lie, how they are named, how they are worked
 * by pointer and keyboard, and what they report. Most tests go through show, which stores the
 * setting, fixes the viewport and renders Words, whose button opens the shared entries. Choices
 * land in one mock that is cleared before each test.
 */
import { renderPages } from 'material_app/testing/renderPages.tsx'
import type { CSSProperties } from 'react'
import { I18nProvider } from 'react-aria-components'
import { beforeEach, expect, it, vi } from 'vitest'
import { page as browserPage, userEvent } from 'vitest/browser'
import type { PopupMenuOptions } from './PopupMenu.tsx'
import { TavikPopupMenuButton } from './TavikPopupMenuButton.tsx'

const choose = vi.fn()
beforeEach(() => choose.mockClear())

const entries = [
  { value: 'edit', label: 'Edit' },
  { value: 'move', label: 'Move to a category' },
  'divider',
  { value: 'delete', label: 'Delete' },
] as const

interface Setting {
  place: CSSProperties
  options?: PopupMenuOptions<string>
  locale?: string
}
/**
 * Words is rendered as a page and gets no props, so it reads its setting from here. show must
 * assign it before rendering.
 */
let setting: Setting

const Words = () => (
  <I18nProvider locale={setting.locale ?? 'en'}>
    <div style={{ position: 'fixed', ...setting.place }}>
      <TavikPopupMenuButton
        {...setting.options}
        entryBuilder={() => entries}
        onEntrySelected={choose}
        tooltipMessage="More"
      >
        <span style={{ width: 40, height: 40 }}>⋮</span>
      </TavikPopupMenuButton>
    </div>
  </I18nProvider>
)

async function show(shown: Setting) {
  setting = shown
  // The 400 and 600 in the checks below, and the point pressed outside the menu, depend on this
  // size.
  await browserPage.viewport(400, 600)
  const pages = await renderPages({ '/words': Words })
  const button = browserPage.getByRole('button', { name: 'More' })
  // The button is measured before the menu opens, for comparison with the menu's place afterwards.
  return { ...pages, button: button.element().getBoundingClientRect(), open: () => button.click() }
}

const upperLeft = { top: 50, left: 20 }
/**
 * Looked up anew at each use, so it can stand here before any menu exists.
 */
const menu = browserPage.getByRole('menu', { name: 'More' })
/**
 * The box around the menu is what gets placed and sized, so it is measured instead of the menu.
 */
const surface = () => menu.element().parentElement?.getBoundingClientRect() ?? new DOMRect()

it.each([
  ['top left', { top: 0, left: 0 }, 'en'],
  ['top right', { top: 0, right: 0 }, 'fa'],
  ['bottom left', { bottom: 0, left: 0 }, 'fa'],
  ['bottom right', { bottom: 0, right: 0 }, 'en'],
])('covers its button in the %s corner and stays on the screen', async (_, corner, locale) => {
  const { button, open } = await show({ place: corner, locale })
  await open()
  await expect.element(menu).toBeVisible()
  const { left, right, top, bottom } = surface()
  // The smallest of the four gaps to the edges of the viewport; a negative one would mean that the
  // menu sticks out.
  expect(Math.min(left, top, 400 - right, 600 - bottom)).toBeGreaterThanOrEqual(0)
  // All entries are in sight.
  expect(menu.element().scrollHeight).toBe(menu.element().clientHeight)
  // Each side of the menu must reach the button's side or go past it.
  expect([left <= button.left, right >= button.right, top <= button.top, bottom >= button.bottom]).not.toContain(false)
})

it('opens under its button when it is asked to, in the size that it is given', async () => {
  const { button, open } = await show({
    place: upperLeft,
    options: { anchorMode: 'under', anchorOffset: { x: 0, y: 8 }, constraints: { maxHeight: 80, minWidth: 240 } },
  })
  await open()
  await expect.element(menu).toBeVisible()
  // The entries need more than 80, so maxHeight sets the height. The top is expected in whole
  // pixels, rounded down.
  expect(surface()).toMatchObject({ top: Math.floor(button.bottom + 8), left: button.left, width: 240, height: 80 })
})

// The menu opens over its button, so the end of a slow click or the second click of a double one
// can fall on an entry. Neither may choose it or close the menu.
it.each([
  ['a slow click', (button: Element) => userEvent.click(button, { delay: 150 })],
  ['a double click', (button: Element) => userEvent.dblClick(button)],
])('opens with %s, which chooses nothing that comes to lie under it', async (_, click) => {
  await show({ place: { bottom: 0, left: 0 } })
  await click(browserPage.getByRole('button', { name: 'More' }).element())
  await expect.element(menu).toBeVisible()
  // Gives a late choice time to show up; checking at once would prove little.
  await new Promise(resolve => setTimeout(resolve, 400))
  expect(choose).not.toHaveBeenCalled()
  await expect.element(menu).toBeVisible()
})

// With an empty tooltip message, both the button and the menu take their name from the button's
// text.
it('is called by the value that its button shows', async () => {
  await renderPages({
    '/series': () => (
      <TavikPopupMenuButton entryBuilder={() => entries} onEntrySelected={choose} tooltipMessage="">
        Season 12
      </TavikPopupMenuButton>
    ),
  })
  const button = browserPage.getByRole('button', { name: 'Season 12' })
  await expect.element(button).toHaveAttribute('aria-haspopup', 'menu')
  await button.click()
  await expect.element(browserPage.getByRole('menu', { name: 'Season 12' })).toBeVisible()
})

it('works by keyboard and gives the focus back', async () => {
  await show({ place: upperLeft })
  await userEvent.keyboard('{Tab}{Enter}')
  await expect.element(browserPage.getByRole('menuitem', { name: 'Edit' })).toHaveFocus()
  // From "Edit", two steps down reach "Delete": the first goes to "Move to a category", and the
  // divider is passed over.
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{Enter}')
  // The value comes back through a promise, so the call may follow the key press a little later.
  await vi.waitFor(() => expect(choose).toHaveBeenCalledExactlyOnceWith('delete'))
  await expect.element(browserPage.getByRole('button', { name: 'More' })).toHaveFocus()
})

it('begins at the value that is chosen already', async () => {
  const { open } = await show({ place: upperLeft, options: { initialValue: 'move' } })
  await open()
  // An initial value that is found switches the menu to single selection, which makes its items
  // radio items.
  const chosen = browserPage.getByRole('menuitemradio', { name: 'Move to a category' })
  await expect.element(chosen).toBeChecked()
  await expect.element(chosen).toHaveFocus()
  await chosen.click()
  // Choosing what is already chosen still reports it.
  await vi.waitFor(() => expect(choose).toHaveBeenCalledExactlyOnceWith('move'))
})

it.each([
  ['Escape', () => userEvent.keyboard('{Escape}')],
  ['the browser’s back button', async () => history.back()],
  ['a press outside', () => userEvent.click(document.elementFromPoint(390, 590) as Element)],
])('chooses nothing when it is left by %s', async (_, leave) => {
  const { stack, open } = await show({ place: upperLeft })
  await open()
  await expect.element(menu).toBeVisible()
  await leave()
  await expect.element(menu).not.toBeInTheDocument()
  expect(choose).not.toHaveBeenCalled()
  // The page is still at the first history entry: going back closed the menu, not the page, and
  // the other ways out left no extra entry behind.
  expect(stack.entry.index).toBe(0)
})

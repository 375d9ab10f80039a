/*
 * Checks the clear button of the search bar on a page that scrolls: it searches for the empty text
 * at once, puts the focus back into the field and calls off the search for what was typed before.
 */
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { expect, it, onTestFinished, vi } from 'vitest'
import { page as browserPage, userEvent } from 'vitest/browser'
import { ScrollArea } from '../Pages/ScrollArea.tsx'
import { AppSearchBar } from './AppSearchBar.tsx'

it('searches at once for everything when it is cleared, and lets the user type on', async () => {
  const search = vi.fn()
  await renderPages({
    '/search': () => (
      <ScrollArea>
        <AppSearchBar onFinalSearchTextChange={search} />
      </ScrollArea>
    ),
  })
  const field = browserPage.getByRole('textbox')
  await expect.element(field).toBeVisible()
  // Faked only after the page is visible, and just these two, so that the pending search stands
  // still until the clock is moved by hand.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())

  await userEvent.type(field, 'train')
  await browserPage.getByRole('button', { name: 'clear' }).click()
  expect(search.mock.calls).toEqual([['']])
  expect(field.element()).toHaveFocus()
  expect(field.element()).toHaveValue('')
  // As long as the field waits after the last key, so a search for `train` that was still pending
  // would run now.
  vi.advanceTimersByTime(500)
  expect(search).not.toHaveBeenCalledWith('train')
})

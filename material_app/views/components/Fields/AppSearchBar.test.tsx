import { expect, it, vi } from 'vitest'
import { page as browserPage, userEvent } from 'vitest/browser'
import { renderPages } from '../../../testing/renderPages.tsx'
import { ScrollBox } from '../Pages/ScrollBox.tsx'
import { AppSearchBar } from './AppSearchBar.tsx'

it('asks for nothing more once it has been cleared', async () => {
  const search = vi.fn()
  await renderPages({ '/search': () => <ScrollBox>{<AppSearchBar onFinalSearchTextChange={search} />}</ScrollBox> })
  const field = browserPage.getByRole('textbox')
  await userEvent.type(field, 'train')
  await expect.poll(() => search.mock.lastCall).toEqual(['train'])

  await userEvent.type(field, 's')
  await browserPage.getByRole('button', { name: 'clear' }).click()
  await expect.element(field).toHaveValue('')
  await new Promise(resolve => setTimeout(resolve, 600))
  expect(search).toHaveBeenLastCalledWith('')
})

import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { renderPages } from '../../../testing/renderPages.tsx'
import { type AppBlocs, installAppBlocs } from '../../../utils/locator.ts'
import { LanguageContext, loadTexts } from '../../../utils/texts.ts'
import SelectLanguagePage from './SelectLanguagePage.tsx'

it('confirms the flag that was tapped, though its texts are still on the way', async () => {
  const changeLocale = vi.fn(async () => undefined)
  installAppBlocs({ settings: { changeLocale } } as unknown as AppBlocs)
  await loadTexts('en')
  const { stack } = await renderPages({
    '/selectLanguage': () => (
      <LanguageContext value="en">
        <SelectLanguagePage />
      </LanguageContext>
    ),
    '/intro': () => 'Intro',
  })
  await expect.element(page.getByRole('radio', { name: 'English' })).toBeChecked()
  await page.getByText('Persian').click()
  await page.getByRole('button', { name: 'Continue' }).click()
  await expect.poll(() => stack.top.address).toBe('/intro')
  expect(changeLocale.mock.calls).toEqual([['fa'], ['fa']])
})

/*
 * Renders the first language page in a browser with a stubbed settings bloc, and checks what gets
 * confirmed and where the page stack ends up. Each test hands its own changeLocale to open, which
 * installs the blocs and loads the English texts before it renders.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { type Language, LanguageContext, loadTexts } from 'material_app/utils/texts.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import SelectLanguagePage from './SelectLanguagePage.tsx'

async function open(changeLocale: (locale: Language) => Promise<void>) {
  installTestBlocs({ settings: { changeLocale } })
  await loadTexts('en')
  // The context stays English whatever is tapped, so a page that confirmed the context's language
  // would send 'en' here.
  return renderPages({
    '/selectLanguage': () => (
      <LanguageContext value="en">
        <SelectLanguagePage />
      </LanguageContext>
    ),
    '/intro': () => 'Intro',
  })
}

it('confirms the flag that was tapped, though its texts are still on the way', async () => {
  const changeLocale = vi.fn(async () => undefined)
  const { stack } = await open(changeLocale)
  await expect.element(page.getByRole('radio', { name: 'English' })).toBeChecked()
  await page.getByText('فارسی').click()
  await page.getByRole('button', { name: 'Continue' }).click()
  await expect.poll(() => stack.top.address).toBe('/intro')
  // The first call comes from the tap on the flag, the second from Continue.
  expect(changeLocale.mock.calls).toEqual([['fa'], ['fa']])
})

it('says so when the texts of the language cannot be fetched', async () => {
  const { stack } = await open(() => Promise.reject(new Error('offline')))
  await page.getByRole('button', { name: 'Continue' }).click()
  await expect.element(page.getByText('No internet connection')).toBeVisible()
  expect(stack.top.address).toBe('/selectLanguage')
})

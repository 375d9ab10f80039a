/*
 * Checks that the page marks a tapped language before its texts arrive, and that a later tap wins
 * over an earlier one that is still under way.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { type Language, LanguageContext, loadTexts } from 'material_app/utils/texts.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import SettingLanguagePage from './SettingLanguagePage.tsx'

it('shows what was tapped while its texts are on the way, and takes the tap on the old language too', async () => {
  // Left open by hand, so that Persian is still on its way when English is tapped.
  const persian = Promise.withResolvers<void>()
  const changeLocale = vi.fn((language: Language) => (language === 'fa' ? persian.promise : Promise.resolve()))
  installTestBlocs({ settings: { changeLocale } })
  await loadTexts('en')
  await renderPages({
    '/language': () => (
      <LanguageContext value="en">
        <SettingLanguagePage />
      </LanguageContext>
    ),
  })
  const languages = { en: page.getByRole('radio', { name: 'English' }), fa: page.getByRole('radio', { name: 'فارسی' }) }
  await page.getByText('فارسی').click()
  await expect.element(languages.fa).toBeChecked()
  await page.getByText('English').click()
  expect(changeLocale.mock.lastCall).toEqual(['en'])
  // The older request ends last. By then the page no longer awaits 'fa', so its end must leave
  // English checked.
  persian.resolve()
  await expect.element(languages.en).toBeChecked()
})

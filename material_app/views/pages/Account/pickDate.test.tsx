/*
 * Checks which day the birthday picker begins with, by confirming it untouched: a missing birthday
 * or a date of zeros gives today, and a timestamp gives its first ten characters.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { expect, it, onTestFinished, vi } from 'vitest'
import { page } from 'vitest/browser'
import { pickDate } from './pickDate.ts'

it.each([
  ['', '2026-03-20'],
  ['0000-00-00', '2026-03-20'],
  ['2001-03-19T00:00:00Z', '2001-03-19'],
])('begins with "%s" at %s', async (held, first) => {
  // Months count from 0, so this is noon on 20 March 2026. Only "Date" is faked; timers run on, as
  // the waiting for the page needs them.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 20, 12) })
  onTestFinished(() => void vi.useRealTimers())
  await loadTexts('en')
  installTestBlocs({ settings: { isFarsiLocale: false } })
  await renderPages({ '/home': () => <h1>Home</h1> })
  const picked = pickDate(held)
  await page.getByRole('button', { name: 'Set' }).click()
  expect(await picked).toBe(first)
})

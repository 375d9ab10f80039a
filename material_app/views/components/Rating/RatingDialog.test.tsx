/*
 * Opens the rating dialog over a bare page and checks that a choice reaches onRate once and closes
 * the dialog, while the close button rates nothing. The tests share one mock, so open clears it
 * first, then returns a function that waits for the dialog to go.
 */
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { digits } from 'material_app/utils/texts.ts'
import { expect, it, vi } from 'vitest'
import { page as browserPage, userEvent } from 'vitest/browser'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { RatingDialog } from './RatingDialog.tsx'

/**
 * A star's accessible name is its number, here in Persian digits.
 */
const star = (number: number) => browserPage.getByRole('button', { name: digits(number, 'fa') })
const rate = vi.fn()

async function open() {
  rate.mockClear()
  const { stack } = await renderPages({ '/home': () => <p>Film</p> })
  void showAppDialog(() => <RatingDialog isVideo onRate={rate} />)
  await expect.element(star(3)).toBeVisible()
  // Polls, because after a rating the dialog stays for a short pause before it closes.
  return () => vi.waitFor(() => expect(stack.top.overlays).toEqual([]))
}

it.each([
  ['the left half of a star, which is a whole one', () => star(1).click({ position: { x: 10, y: 20 } }), 1],
  ['two quick taps', () => star(3).dblClick(), 3],
  [
    'the keyboard',
    async () => {
      star(4).element().focus()
      await userEvent.keyboard('{Enter}')
    },
    4,
  ],
])('rates by %s, and closes', async (_, choose, rating) => {
  const closed = await open()
  await choose()
  await closed()
  // Checked after the closing, so a second report from the double tap would be counted too.
  expect(rate).toHaveBeenCalledExactlyOnceWith(rating)
})

it('rates nothing when it is only closed', async () => {
  const closed = await open()
  await browserPage.getByRole('button', { name: 'close' }).click()
  await closed()
  expect(rate).not.toHaveBeenCalled()
})

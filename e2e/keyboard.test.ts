import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, sampleNumber, useApp } from './app.ts'
import { plays } from './watch.ts'

const app = useApp()

/** What the keyboard is on now, as a screen reader names it. */
const focused = (page: Page) => page.locator(':focus')

/** Goes there as people do who have no mouse. */
async function tabTo(page: Page, name: RegExp): Promise<void> {
  const seen: string[] = []
  for (let presses = 0; presses < 60; presses++) {
    await page.keyboard.press('Tab')
    // After the last one comes the browser's own bar.
    const [label = ''] = (await focused(page).count()) ? (await focused(page).ariaSnapshot()).split('\n') : []
    if (name.test(label)) return
    seen.push(label)
  }
  throw new Error(`Tab leads past ${seen.join(', ')}`)
}

it('a film evening needs no mouse: from the sign-in to a word in the box', async () => {
  const page = await app.open('about:blank', { viewport: { width: 1200, height: 800 } })
  await page.addInitScript(() => localStorage.setItem('locale', 'en'))
  await page.goto('/signIn')
  await page.getByRole('textbox').waitFor()
  await tabTo(page, /textbox "Mobile number"/)
  await page.keyboard.type('0912')
  await page.keyboard.press('Enter')
  // A number that is refused can be mended at once.
  await expect.poll(() => focused(page).inputValue()).toBe('0912')
  const answer = page.waitForResponse('**/auth/sign-in/mobile')
  await page.keyboard.type(sampleNumber.slice(4))
  await page.keyboard.press('Enter')
  const { data } = await (await answer).json()
  await page.waitForURL('**/verify')
  await expect.poll(() => focused(page).getAttribute('autocomplete')).toBe('one-time-code')
  await page.keyboard.type(String(data.code))

  // The page is there before its films.
  await page
    .getByRole('link', { name: /The Night Train/ })
    .first()
    .waitFor()
  await tabTo(page, /link .*The Night Train/)
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: 'The Night Train' }).first().waitFor()
  await page.getByRole('link', { name: 'Watch for free', exact: true }).first().waitFor()
  await tabTo(page, /link "Watch for free"/)
  await page.keyboard.press('Enter')

  await page.waitForURL('**/videoPlayer/*')
  await expect.poll(() => focused(page).textContent()).toBe('Watch now')
  await page.keyboard.press('Enter')
  await plays(page)
  // The film stops at each line that is gone to. The sample user has learnt most of its words.
  const word = button(page, 'woman')
  await tabTo(page, /button "Next line"/)
  while (!(await word.count())) await page.keyboard.press('Enter')
  await tabTo(page, /button "In"/)
  while ((await focused(page).textContent()) !== 'woman') await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Enter')
  await expect.poll(() => button(page, 'Add to Leitner').isEnabled()).toBe(true)
  await tabTo(page, /button "Add to Leitner"/)
  await page.keyboard.press('Enter')
  await page.getByRole('status').getByText('Added to your Leitner box').waitFor()
  // The sheet has given the focus back to the word.
  await expect.poll(() => word.evaluate(element => element === document.activeElement)).toBe(true)
})

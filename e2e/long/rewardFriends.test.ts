/*
 * Walks a browser through two parts of the affiliate dashboard, the lists of friends and the bank
 * card, against one app that is started once for both tests. Pages are closed after each test
 * while the app runs on until the end. The waits for a locator are assertions too: they fail when
 * the text does not come in time.
 */
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest'
import { openSignedIn, order, type RunningApp, startApp } from '../app.ts'

let app: RunningApp
beforeAll(async () => {
  app = await startApp()
})
afterEach(() => app.closePages())
afterAll(() => app.close())

it('shows friends by where they stand, and those behind each reward', async () => {
  const page = await openSignedIn(app)
  await page.goto('/home/affiliateDashboardPage')
  await page.getByRole('button', { name: 'On their way 22' }).click()
  await page.getByRole('heading', { name: 'Friends on their way 22' }).waitFor()
  // The second page of the list comes when its end comes near.
  const rows = page.getByRole('listitem')
  // Rows count from 0, so `nth(21)` is the last of the 22 friends that the heading promises.
  await rows.nth(19).scrollIntoViewIfNeeded()
  await rows.nth(21).waitFor()

  await page.getByRole('button', { name: 'Friends on their way' }).click()
  await page.getByRole('menuitemradio', { name: 'Cashed-out rewards' }).click()
  await page.getByRole('button', { name: 'Cashed out 150,000 toman' }).click()
  await page.getByRole('definition').filter({ hasText: '1' }).waitFor()
  await page.getByRole('link', { name: 'Bronze Paid' }).click()
  await page.getByText('@sara').waitFor()
  expect(await rows.count()).toBe(3)
  await page.goBack()
  await page.getByRole('link', { name: 'Bronze Paid' }).waitFor()
})

it('keeps a bank card: typed, refused, saved, there again and deleted', async () => {
  const page = await openSignedIn(app, { number: '09120000102' })
  const openCard = async () => {
    await page.goto('/home/affiliateDashboardPage')
    await page.getByRole('tab', { name: 'Bank card' }).click()
  }
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const requests = '**/profile/bank-info'
  await openCard()
  await button('Add a card').click()
  // These are 23 of the 24 digits of the IBAN, so Save stays disabled; the 2 typed later at the
  // end completes it.
  await page.getByLabel('IBAN').pressSequentially('12017000000012345678901')
  await page.getByLabel('Full name of the account holder').fill('Sara Ahmadi')
  await page.getByText('some are missing').waitFor()
  expect(await button('Save').isDisabled()).toBe(true)
  await page.getByLabel('IBAN').press('End')
  await page.getByLabel('IBAN').pressSequentially('2')

  await order(page, requests, 'refuse')
  await button('Save').click()
  await button('Close error dialog').click()
  await page.getByRole('alert').filter({ hasText: 'could not be saved' }).waitFor()
  await order(page, requests, '')
  await button('Save').click()
  await page.getByText('IR12 0170 0000 0012 3456 7890 12').waitFor()
  // Opening the page anew shows that the card comes from the backend and not from the form.
  await openCard()
  await page.getByText('Sara Ahmadi').waitFor()

  await button('Delete').click()
  // Turning the question down must leave the card, or the second Delete would find no button.
  await button('Never mind').click()
  await button('Delete').click()
  await button("Yes, I'm sure").click()
  await button('Add a card').waitFor()
})

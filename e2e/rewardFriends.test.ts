/*
 * Walks through the rewards dashboard: the friends behind each state and each reward, and the bank
 * card that a payout needs. In the second test two pages sign in with the same number, so a card
 * saved on one must change what the other is told. Its steps build on each other: money is asked
 * for while there is no card, then the card is added, the other page asks too, and at last the
 * card is deleted.
 */
import { expect, it } from 'vitest'
import { button, openSignedIn, order, press, useApp } from './app.ts'

const app = useApp()

it('shows friends by where they stand, and those behind each reward', async () => {
  const page = await openSignedIn(app)
  await page.goto('/home/affiliateDashboardPage')
  await press(button(page, 'On their way 22'))
  await page.getByRole('heading', { name: 'Friends on their way 22' }).waitFor()
  // The second page of the list comes when its end comes near.
  const rows = page.getByRole('listitem')
  // Counting starts at 0, so this shows the 20th row and then waits for the 22nd, the last one
  // that the heading promises.
  await rows.nth(19).scrollIntoViewIfNeeded()
  await rows.nth(21).waitFor()

  await press(button(page, 'Friends on their way'))
  await press(page.getByRole('menuitemradio', { name: 'Requested rewards' }))
  await press(button(page, /^Cashed out 150,000 toman/))
  await page.getByRole('definition').filter({ hasText: '1' }).waitFor()
  await press(page.getByRole('link', { name: 'Bronze Paid' }))
  await page.getByText('@sara').waitFor()
  // A locator is looked up anew at each use, so this counts the rows of the reward's own page and
  // not those of the long list before.
  expect(await rows.count()).toBe(3)
  await page.goBack()
  await page.getByRole('link', { name: 'Bronze Paid' }).waitFor()
})

it('tells what a payout costs, asks for the card that it needs, and keeps that until it is deleted', async () => {
  const number = '09120000109'
  const page = await openSignedIn(app, { number })
  const phone = await openSignedIn(app, { number })
  const openCard = async () => {
    await page.goto('/home/affiliateDashboardPage')
    await press(page.getByRole('tab', { name: 'Bank card' }))
  }
  const requests = '**/profile/bank-info'
  await page.goto('/home/affiliateDashboardPage')
  await press(button(page, 'Get money').first())
  const question = page.getByRole('dialog', { name: /150,000 toman from your Bronze chest\? Its 3 friends/ })
  await press(button(question, 'Get money'))
  await page.getByRole('dialog', { name: /we still need your bank card/ }).waitFor()
  await press(button(page, 'Got it'))
  await press(button(page, 'Requested 3'))
  await press(button(page, 'Add a bank card'))
  await press(button(page, 'Add a card'))
  // These are 23 digits, one too few. The 2 typed further down makes 24, which the page then shows
  // in groups after IR.
  await page.getByLabel('IBAN').pressSequentially('05017000000012345678901')
  await page.getByLabel('Full name of the account holder').fill('Sara Ahmadi')
  await page.getByText('some are missing').waitFor()
  expect(await button(page, 'Save').isDisabled()).toBe(true)
  // The name field had the focus in between. End puts the caret behind the digits, so that the 2
  // becomes the last one.
  await page.getByLabel('IBAN').press('End')
  await page.getByLabel('IBAN').pressSequentially('2')

  await order(page, requests, 'refuse')
  await press(button(page, 'Save'))
  await press(button(page, 'Close error dialog'))
  await page.getByRole('alert').filter({ hasText: 'Failed to update bank information' }).waitFor()
  await order(page, requests, '')
  // Nothing is typed again before this second try, so the form must have kept its values through
  // the failure.
  await press(button(page, 'Save'))
  await page.getByText('IR05 0170 0000 0012 3456 7890 12').waitFor()
  await openCard()
  await page.getByText('Sara Ahmadi').waitFor()

  await phone.goto('/home/affiliateDashboardPage')
  await press(button(phone, 'Get money').first())
  await press(button(phone.getByRole('dialog'), 'Get money'))
  const answer = phone.getByRole('dialog', { name: /^Your request has arrived/ })
  await answer.waitFor()
  // The same answer asked the first page for a card. Now that one is saved, the sentence must be
  // gone.
  await expect.poll(() => answer.getByText('we still need your bank card').count()).toBe(0)

  await press(button(page, 'Delete'))
  await press(button(page, 'Never mind'))
  // This second press works only if "Never mind" has left the card where it was.
  await press(button(page, 'Delete'))
  await press(button(page, 'Yes, I’m sure'))
  await button(page, 'Add a card').waitFor()
})

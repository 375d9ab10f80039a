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
  await rows.nth(19).scrollIntoViewIfNeeded()
  await rows.nth(21).waitFor()

  await press(button(page, 'Friends on their way'))
  await press(page.getByRole('menuitemradio', { name: 'Cashed-out rewards' }))
  await press(button(page, /^Cashed out 150,000 toman/))
  await page.getByRole('definition').filter({ hasText: '1' }).waitFor()
  await press(page.getByRole('link', { name: 'Bronze Paid' }))
  await page.getByText('@sara').waitFor()
  expect(await rows.count()).toBe(3)
  await page.goBack()
  await page.getByRole('link', { name: 'Bronze Paid' }).waitFor()
})

it('keeps a bank card: typed, refused, saved, there again and deleted', async () => {
  const page = await openSignedIn(app, { number: '09120000102' })
  const openCard = async () => {
    await page.goto('/home/affiliateDashboardPage')
    await press(page.getByRole('tab', { name: 'Bank card' }))
  }
  const requests = '**/profile/bank-info'
  await openCard()
  await press(button(page, 'Add a card'))
  await page.getByLabel('IBAN').pressSequentially('12017000000012345678901')
  await page.getByLabel('Full name of the account holder').fill('Sara Ahmadi')
  await page.getByText('some are missing').waitFor()
  expect(await button(page, 'Save').isDisabled()).toBe(true)
  await page.getByLabel('IBAN').press('End')
  await page.getByLabel('IBAN').pressSequentially('2')

  await order(page, requests, 'refuse')
  await press(button(page, 'Save'))
  await press(button(page, 'Close error dialog'))
  await page.getByRole('alert').filter({ hasText: 'Failed to update bank information' }).waitFor()
  await order(page, requests, '')
  await press(button(page, 'Save'))
  await page.getByText('IR12 0170 0000 0012 3456 7890 12').waitFor()
  await openCard()
  await page.getByText('Sara Ahmadi').waitFor()

  await press(button(page, 'Delete'))
  await press(button(page, 'Never mind'))
  await press(button(page, 'Delete'))
  await press(button(page, 'Yes, I’m sure'))
  await button(page, 'Add a card').waitFor()
})

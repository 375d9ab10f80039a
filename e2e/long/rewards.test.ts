/*
 * Drives the rewards part of the app through trouble that a user may meet: payout answers that are
 * refused, dropped or lost, a second tab that is out of date, the timing of the offer, and a
 * backend flag that hides the programme. Answers are bent by routes on the page, so a route has to
 * stand before the click or reload it is meant for. The tests share one app and open their own
 * pages.
 */
import type { Page } from 'playwright'
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest'
import { openSignedIn, order, type RunningApp, startApp } from '../app.ts'

let app: RunningApp
beforeAll(async () => {
  app = await startApp()
})
afterEach(() => app.closePages())
afterAll(() => app.close())

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const requests = '**/reward-chests/request'
/** In milliseconds: what lies between two tabs and three answers takes its time. */
const patience = 120_000

/** Says yes to the money of the first chest on the page. */
async function askForMoney(page: Page): Promise<void> {
  await button(page, 'Get money').first().click()
  await page.getByRole('dialog').getByRole('button', { name: 'Get money' }).click()
}

it(
  'pays out once, whatever happens to the answers, and in whatever tab the user asks',
  async () => {
    const page = await openSignedIn(app, { number: '09120000125' })
    await page.goto('/home/affiliateDashboardPage')
    // A page of the same context shares its session. It is loaded before any payout is asked for,
    // so it still shows the old button later.
    const other = await page.context().newPage()
    await other.goto('/home/affiliateDashboardPage')
    await button(other, 'Get money').first().waitFor()
    let sent = 0
    // Listening on the context counts the requests of both tabs, those that fail included.
    page.context().on('request', request => {
      if (/chests\/request/.test(request.url())) sent++
    })

    await order(page, requests, 'refuse')
    await askForMoney(page)
    await page.getByText('This is not possible at the moment').waitFor()
    await button(page, 'Close error dialog').click()
    await order(page, requests, 'drop')
    await askForMoney(page)
    await page.getByText('Your request did not arrive').waitFor()
    await button(page, 'Close error dialog').click()
    expect(sent).toBe(2)

    // It arrives, but nobody hears of it.
    await page.unroute(requests)
    await page.route(requests, async route => {
      // The backend gets the request here; the abort then looks like a lost connection to the
      // page.
      await route.fetch()
      await route.abort()
    })
    await askForMoney(page)
    await page.getByText('Your request has arrived').waitFor()
    await button(page, 'Got it').click()
    expect(sent).toBe(3)

    await askForMoney(other)
    await other.getByText('A payout has been asked for in the meantime').waitFor()
    // The count stays at 3: the outdated tab learns of the payout without sending a request of its
    // own.
    expect(sent).toBe(3)
  },
  patience,
)

it(
  'offers the programme once, and never over a film',
  async () => {
    const page = await openSignedIn(app, { isOffered: true, hasTouch: true, isMobile: true })
    const offer = page.getByRole('heading', { name: 'Earn while you learn' })
    await page
      .getByRole('link', { name: /The Night Train/ })
      .first()
      .tap()
    // `count()` looks only once, so the film page first gets 11 seconds in which an offer could
    // appear.
    await page.waitForTimeout(11_000)
    expect(await offer.count()).toBe(0)
    await page.goBack()
    await offer.waitFor()
    await button(page, 'Play').tap()
    await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
    await page.goBack()
    await button(page, 'Earn while you learn').tap()
    await button(page, 'Close').tap()
    // Whoever turned it away is asked more gently.
    await button(page, 'Earn while you learn').tap()
    await button(page, 'Start earning').tap()
    await offer.waitFor()
  },
  patience,
)

it('keeps all of it away while the backend has it turned off', async () => {
  const page = await openSignedIn(app, { hasTouch: true, isMobile: true })
  const gift = button(page, 'Earn while you learn')
  await gift.waitFor()
  await page.route('**/basic/boot', async route => {
    const answer = await (await route.fetch()).json()
    // Changes this one flag and passes on the rest of the real answer, so the difference after the
    // reload comes from the flag.
    await route.fulfill({ json: { ...answer, data: { ...answer.data, enable_affiliate: false } } })
  })
  await page.reload()
  await gift.waitFor({ state: 'detached' })
  await button(page, 'Menu').tap()
  await page.getByRole('dialog').getByText('Settings').waitFor()
  expect(await page.getByRole('link', { name: 'Rewards' }).count()).toBe(0)
  await page.goto('/home/affiliateDashboardPage')
  await page.getByText('Our rewards').waitFor()
})

/*
 * Takes a payout, and the offer of the programme, through what may happen to them: a request that
 * is refused, one that is lost, an answer that is lost, a tab with old data, and a backend that
 * turns the programme off. Routes set on a page decide what its next request meets, so their order
 * is the order of the story. Payout requests are counted for the whole browser context, so one
 * from the second tab would be noticed too.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, openSignedIn, order, press, useApp } from './app.ts'

const app = useApp()

const requests = '**/reward-chests/request'

/** Says yes to the money of the first chest on the page. */
async function askForMoney(page: Page): Promise<void> {
  await press(button(page, 'Get money').first())
  await press(button(page.getByRole('dialog', { name: /Bronze chest/ }), 'Get money'))
}

it('pays out once, whatever happens to the answers, and in whatever tab the user asks', async () => {
  const page = await openSignedIn(app, { number: '09120000125' })
  await page.goto('/home/affiliateDashboardPage')
  // Loaded before any payout, so this tab still offers the first chest when the money has long
  // been asked for in the other. The last step needs that.
  const other = await page.context().newPage()
  await other.goto('/home/affiliateDashboardPage')
  await button(other, 'Get money').first().waitFor()
  let sent = 0
  page.context().on('request', request => {
    // The event comes when the page sends a request, whatever becomes of it, so refused and
    // dropped ones count: 2 after the first two tries, 3 after the next.
    if (/chests\/request/.test(request.url())) sent++
  })

  await order(page, requests, 'refuse')
  await askForMoney(page)
  await page.getByText('This is not possible at the moment').waitFor()
  await press(button(page, 'Close error dialog'))
  await order(page, requests, 'drop')
  await askForMoney(page)
  await page.getByText('Your request did not arrive').waitFor()
  await press(button(page, 'Close error dialog'))
  expect(sent).toBe(2)

  // It arrives, but nobody hears of it.
  await page.unroute(requests)
  await page.route(requests, async route => {
    // Waiting for the fetch makes sure that the backend has handled the request before the page
    // sees it fail. The page must then find out by itself that the money was asked for.
    await route.fetch()
    await route.abort()
  })
  await askForMoney(page)
  await page.getByText('Your request has arrived').waitFor()
  await press(button(page, 'Got it'))
  expect(sent).toBe(3)

  await askForMoney(other)
  await other.getByText('Your rewards have changed in the meantime').waitFor()
  // Still 3: the second tab notices the change without sending a payout request of its own.
  expect(sent).toBe(3)
})

it('offers the programme once, and never over a film', async () => {
  const page = await openSignedIn(app, { isOffered: true, hasTouch: true, isMobile: true })
  // Installed before the page loads, so that the timers started there obey this clock and eleven
  // seconds can pass at once.
  await page.clock.install()
  await page.goto('/home')
  const offer = page.getByRole('heading', { name: 'Earn while you learn' })
  await press(page.getByRole('link', { name: /The Night Train/ }).first())
  await page.clock.runFor(11_000)
  await press(page.getByRole('tab', { name: 'Comments' }))
  // Looking for something absent means little on a page that is still loading, so the first
  // comment has to be there before the count.
  await page.getByRole('article').first().waitFor()
  expect(await offer.count()).toBe(0)
  await page.goBack()
  // The offer that was held back on the film's page comes as soon as the user has left it.
  await offer.waitFor()
  await press(button(page, 'Play'))
  // Only a film that really plays gets past half a second. While there is no video element the
  // time counts as 0 and the wait goes on.
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
  await page.goBack()
  await press(button(page, 'Earn while you learn'))
  await press(button(page, 'Close'))
  // Whoever turned it away is asked more gently.
  await press(button(page, 'Earn while you learn'))
  await press(button(page, 'Start earning'))
  await offer.waitFor()
  await press(button(page, 'Close'))
  await press(button(page, 'Earn while you learn'))
  const bubble = page.getByRole('dialog', { name: 'Your income starts here' })
  await bubble.waitFor()
  // With the bubble open, the same button leads on to the offer, and the bubble has to go.
  await press(button(page, 'Earn while you learn'))
  await offer.waitFor()
  expect(await bubble.count()).toBe(0)
})

it('keeps all of it away while the backend has it turned off', async () => {
  const page = await openSignedIn(app, { hasTouch: true, isMobile: true })
  await page.goto('/home')
  const gift = button(page, 'Earn while you learn')
  // Seen here first, so that its absence after the reload comes from the changed answer and not
  // from a button that was never there.
  await gift.waitFor()
  await page.route('**/basic/boot', async route => {
    // The real answer is passed on with a single field changed, so the rest of the app starts as
    // usual.
    const answer = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: { ...answer.data, enable_affiliate: false } } })
  })
  const answered = page.waitForResponse('**/basic/boot')
  await page.reload()
  await answered
  await gift.waitFor({ state: 'detached' })
  await press(button(page, 'Menu'))
  await page.getByRole('dialog').getByText('Settings').waitFor()
  await expect.poll(() => page.getByRole('link', { name: 'Rewards' }).count()).toBe(0)
  await page.goto('/home/affiliateDashboardPage')
  await page.getByText('Our rewards').waitFor()
})

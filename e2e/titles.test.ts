import type { Page } from 'playwright'
import { channels, series } from 'sandbox/world/catalogue.ts'
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest'
import { order, type RunningApp, signIn, startApp } from './app.ts'
import { given } from './backend.ts'

let app: RunningApp
beforeAll(async () => {
  app = await startApp()
})
afterEach(() => app.closePages())
afterAll(() => app.close())

async function visit(address: string): Promise<Page> {
  const page = await app.open('about:blank', { viewport: { width: 400, height: 800 } })
  page.setDefaultTimeout(15_000)
  await page.addInitScript(() => localStorage.setItem('locale', 'en'))
  await signIn(page)
  await page.goto(address)
  return page
}

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const heading = (page: Page, name: string) => page.getByRole('heading', { level: 2, name }).waitFor()
const choose = async (page: Page, from: string, to: string) => {
  await button(page, from).click()
  await page.getByRole('menuitemradio', { name: to }).click()
}

it('opens a link at its season and episode, and shows the season that was chosen last', async () => {
  const show = given(series[1])
  const [first, second] = [given(show.seasons[0]), given(show.seasons[1])]
  const page = await visit(`/home/series/${show.id}/seasons/${second.id}/episodes/${second.episodes[0]?.id}`)
  await button(page, 'Play S02E01').waitFor()
  const episode = (name: string) => page.getByRole('listitem').filter({ hasText: name })
  await episode('S02E01').waitFor()

  await order(page, `**/seasons/${first.id}/episodes*`, 'delay=3000')
  const answered = page.waitForEvent('requestfinished', request => request.url().includes(`${first.id}/episodes`))
  await choose(page, 'Season 2', 'Season 1')
  await choose(page, 'Season 1', 'Season 2')
  await episode('S02E01').waitFor()
  await Promise.race([answered.catch(() => undefined), page.waitForTimeout(3500)])
  expect(await episode('S02E01').count()).toBe(1)
  expect(await episode('S01E01').count()).toBe(0)
})

it('says that a title is gone, and shows one that comes after all', async () => {
  const page = await visit('/home/movies/9999')
  await page.getByRole('alert').waitFor()
  expect(await page.getByRole('tab').count()).toBe(0)
  expect(await page.getByRole('dialog').count()).toBe(0)

  await order(page, '**/video-box/movies/101', 'status=500')
  await page.goto('/home/movies/101')
  await page.getByRole('alert').waitFor()
  await order(page, '**/video-box/movies/101', '')
  await button(page, 'Try again').click()
  await heading(page, 'The Night Train')
})

it('keeps the place in each tab, and asks before it subscribes', async () => {
  const channel = given(channels[1])
  const page = await visit(`/home/channels/${channel.id}`)
  const video = page.getByRole('listitem').first()
  await video.getByRole('button', { name: 'Watch', exact: true }).click()
  await page.waitForURL('**/videoPlayer/*')
  await page.goBack()
  // The one that was watched stands above the list too.
  await expect.poll(() => button(page, 'Watch').count()).toBe((await page.getByRole('listitem').count()) + 1)

  const scrolled = (to?: number) =>
    page.locator('[data-scroll-content]').evaluate(async ({ parentElement: box }, to) => {
      if (to !== undefined) box?.scrollTo(0, to)
      // The tabs follow.
      await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve, 100)))
      return box?.scrollTop
    }, to)
  await scrolled(500)
  await page.getByRole('tab', { name: 'Information' }).click()
  expect(await scrolled()).toBeLessThan(400)
  await page.getByRole('tab', { name: 'All videos' }).click()
  expect(await scrolled()).toBe(500)

  await scrolled(0)
  await button(page, 'Subscribe').click()
  await button(page, 'No, thanks').click()
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  await button(page, 'Subscribe').click()
  await button(page, 'Notify me').click()
  await button(page, 'Subscribed').waitFor()
})

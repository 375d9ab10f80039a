import type { Page } from 'playwright'
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest'
import { demandUpdate, openSignedIn, order, type RunningApp, signIn, startApp } from './app.ts'

let app: RunningApp
beforeAll(async () => {
  app = await startApp()
})
afterEach(() => app.closePages())
afterAll(() => app.close())

const phone = { width: 400, height: 800 }

/** A signed-in user of their own. */
async function signedIn(number: string): Promise<Page> {
  const page = await openSignedIn(app, { number })
  // New users answer some questions first: these journeys begin after them.
  await page.goto('/home')
  await page.getByRole('heading', { name: 'Home' }).waitFor()
  return page
}

const isAt = (page: Page, path: string) => page.waitForURL(url => url.pathname + url.search === path)
const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('link', { name })

it('keeps each tab as it was left, and goes back through them as a phone does', async () => {
  const page = await signedIn('09121110001')
  await tab(page, 'Leitner').click()
  await isAt(page, '/leitnerRoot')
  await tab(page, 'Video').click()
  await isAt(page, '/videoRoot')
  await page.goBack()
  await isAt(page, '/home')
  await page.goForward()
  await isAt(page, '/videoRoot')
  await tab(page, 'Home').click()
  await isAt(page, '/home')

  const opened = page.context().waitForEvent('page')
  await tab(page, 'Leitner').click({ modifiers: ['ControlOrMeta'] })
  const other = await opened
  await other.getByRole('heading', { name: 'Leitner box', exact: true }).waitFor()
  expect(new URL(page.url()).pathname).toBe('/home')
})

it('takes two quick steps back as two', async () => {
  const page = await signedIn('09121110006')
  await page.setViewportSize({ width: 1200, height: 800 })
  await tab(page, 'Leitner').click()
  await page.getByRole('button', { name: 'Help' }).click()
  await page.getByRole('button', { name: 'How Tavik works' }).click()
  await isAt(page, '/leitnerRoot/howAppsWork')
  await page.evaluate(() => {
    history.back()
    history.back()
  })
  await isAt(page, '/home')
  await page.getByRole('heading', { name: 'Home' }).waitFor()
})

it('shows the same page after a reload, and its parents behind a link that was sent', async () => {
  const page = await signedIn('09121110002')
  await page.goto('/home/settings/theme')
  await page.getByRole('heading', { name: 'Theme' }).waitFor()
  expect(await page.getByRole('navigation').count()).toBe(0)
  expect(await page.title()).toBe('Theme – Tavik')
  await page.reload()
  await page.getByRole('heading', { name: 'Theme' }).waitFor()
  await page.goto('/movies/5?openComments=true')
  await isAt(page, '/home/movies/5?openComments=true')
  await page.goto('/home/movies/abc')
  await isAt(page, '/home')
})

it('opens after a file was missing, and from what another release has left in the history', async () => {
  const page = await app.open('about:blank', { viewport: phone })
  await page.route('**/assets/en-*.js', route => route.abort())
  await page.goto('/privacyPolicy')
  const tryAgain = page.getByRole('button', { name: 'Try again' })
  await tryAgain.waitFor()
  await page.unroute('**/assets/en-*.js')
  await tryAgain.click()
  await page.getByRole('heading', { name: 'Privacy policy' }).waitFor()

  await page.evaluate(() => history.replaceState({ entry: { stack: ['in another form'] } }, ''))
  await page.reload()
  await page.getByRole('heading', { name: 'Privacy policy' }).waitFor()
})

it('opens nothing but its own pages, whatever a link says', async () => {
  const page = await app.open('/oauth2/callback?code=abc&state=forged&access_token=abc', { viewport: phone })
  await isAt(page, '/signIn')
  await page.getByText('Signing in with Google did not work').waitFor()
  await signIn(page)
  await page.goto('/home')
  const { origin } = new URL(app.address)
  for (const link of ['//foreign.example/home', '/javascript:alert(1)', '/https://foreign.example/']) {
    await page.goto(origin + link)
    await isAt(page, '/home')
    await tab(page, 'Home').waitFor()
  }
})

it('shows nothing but the update while the backend demands one', async () => {
  const page = await signedIn('09121110007')
  await demandUpdate(page.context())
  await page.goto('/home/settings')
  await isAt(page, '/forceUpdate')
  await page.getByRole('heading', { name: 'Time for an update' }).waitFor()
  await page.goBack()
  await page.getByRole('heading', { name: 'Time for an update' }).waitFor()
  await page.context().unroute('**/basic/boot')
  await page.reload()
  await isAt(page, '/home')
})

it('asks what to do without a connection, counts the tries, and goes on once it is back or offline', async () => {
  const page = await signedIn('09121110003')
  await order(page, '**/api/**', 'drop')
  await page.reload()
  const dialog = page.getByRole('dialog', { name: 'No internet connection' })
  await dialog.waitFor({ timeout: 25_000 })
  await dialog.getByRole('button', { name: 'Try again' }).click()
  await dialog.getByText('Failed tries: 1').waitFor()
  await order(page, '**/api/**', '')
  await dialog.getByRole('button', { name: 'Try again' }).click()
  await dialog.waitFor({ state: 'hidden' })
  await isAt(page, '/home')

  await order(page, '**/api/**', 'drop')
  await page.reload()
  await dialog.getByRole('button', { name: 'Offline mode' }).click()
  await isAt(page, '/downloadManagement')
  await dialog.waitFor({ state: 'hidden' })
})

it('says that the backend is closed for maintenance', async () => {
  const page = await signedIn('09121110004')
  await order(page, '**/api/**', 'status=503')
  await page.reload()
  await page.getByRole('button', { name: 'Try again' }).waitFor()
  await order(page, '**/api/**', '')
  await page.getByRole('button', { name: 'Try again' }).click()
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
})

it('signs out every open tab when the token is no longer good, says why, and leads back afterwards', async () => {
  const page = await openSignedIn(app)
  const other = await page.context().newPage()
  await other.goto('/leitnerRoot')
  await page.goto('/home/settings')
  await order(page, '**/api/**', 'status=401')
  await page.reload()
  for (const tab of [page, other]) {
    await isAt(tab, '/signIn')
    await tab.getByText('Please sign in again to go on').waitFor()
  }
  await order(page, '**/api/**', '')
  await signIn(page)
  await isAt(page, '/home/settings')
  await isAt(other, '/leitnerRoot')
})

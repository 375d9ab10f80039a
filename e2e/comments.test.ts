import { chromium, type Page } from 'playwright'
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest'
import { openSignedIn, order, type RunningApp, signIn, startApp } from './app.ts'
import { openPlayer, plays } from './watch.ts'

let app: RunningApp
beforeAll(async () => {
  app = await startApp()
})
afterEach(() => app.closePages())
afterAll(() => app.close())

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const said = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text })
const field = (page: Page) => page.getByPlaceholder(/^Write/)

async function openComments(film: number): Promise<Page> {
  const page = await openSignedIn(app)
  await page.goto(`/home/movies/${film}?openComments=true`)
  await page.getByRole('article').first().waitFor()
  return page
}

it('keeps what was typed until it has arrived, and sends it once', async () => {
  const page = await openComments(102)
  // The head has left, so that the comments are seen.
  expect(
    await page.getByRole('tab', { name: 'Comments' }).evaluate(tab => tab.getBoundingClientRect().top),
  ).toBeLessThan(150)

  await order(page, '**/comments/', 'refuse')
  await field(page).fill('What a fridge!')
  await button(page, 'Send').click()
  await page.getByRole('dialog').waitFor()
  await page.keyboard.press('Escape')
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  expect(await field(page).inputValue()).toBe('What a fridge!')

  // It arrives, but nobody hears of it.
  await order(page, '**/comments/', 'cut=1')
  await button(page, 'Send').dblclick()
  await said(page, 'What a fridge!').waitFor()
  await expect.poll(() => field(page).inputValue()).toBe('')
  expect(await page.getByRole('dialog').count()).toBe(0)
  await page.reload()
  await said(page, 'What a fridge!').waitFor()
  expect(await said(page, 'What a fridge!').count()).toBe(1)
})

it('counts the answers of a talk that is half loaded', async () => {
  const page = await openComments(108)
  const talk = said(page, 'واژه برای باران').first()
  await talk.getByText('25 answers').waitFor()
  await button(page, 'Answer').nth(1).click()
  await page.keyboard.type('Rain boots!')
  await button(page, 'Send').click()
  await talk.getByText('26 answers').waitFor()
  const more = button(page, 'More answers')
  await more.click()
  await expect.poll(() => talk.getByRole('article').count()).toBeGreaterThan(10)
  while (await more.count()) await more.click({ timeout: 2000 }).catch(() => undefined)
  expect(await talk.getByRole('article').count()).toBe(26)

  const own = talk.getByRole('article').filter({ hasText: 'Rain boots!' })
  await own.getByRole('button', { name: 'Show menu' }).click()
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await talk.getByText('25 answers').waitFor()
  expect(await own.count()).toBe(0)
})

it('brings a like to the backend as soon as there is a connection', async () => {
  const page = await openComments(108)
  const like = (count: number) => button(page, `Like ${count}`)
  await like(34).waitFor()
  await page.context().setOffline(true)
  await like(34).click()
  await page.getByRole('dialog').waitFor({ timeout: 20_000 })
  expect(await page.getByRole('article').first().getByText('35').count()).toBe(0)
  await page.context().setOffline(false)
  await like(35).waitFor()
  expect(await like(35).getAttribute('aria-pressed')).toBe('true')
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
})

it('shares a film with somebody who is not signed in', async () => {
  const page = await openSignedIn(app, { permissions: ['clipboard-read', 'clipboard-write'] })
  await page.goto('/home/movies/101')
  await order(page, '**/generate-share-link', 'refuse')
  await button(page, 'Share').click()
  await page.getByRole('alert').waitFor()
  expect(await button(page, 'Copy').count()).toBe(0)
  await order(page, '**/generate-share-link', '')
  await button(page, 'Try again').click()
  await button(page, 'Copy').click()
  await button(page, 'Copied').waitFor()
  const text = await page.evaluate(() => navigator.clipboard.readText())
  const [link = ''] = /http\S+/.exec(text) ?? []

  const friend = await app.open(link)
  await friend.waitForURL('**/signIn')
  await signIn(friend)
  await friend.waitForURL('**/movies/101')
})

it('copies a link also where the app came without encryption', async () => {
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: ['--host-resolver-rules=MAP tavik.test 127.0.0.1'],
  })
  try {
    const baseURL = app.address.replace(/\/\/[^:]+/, '//tavik.test')
    const page = await browser.newPage({ baseURL, viewport: { width: 400, height: 800 } })
    await page.addInitScript(() => localStorage.setItem('locale', 'en'))
    await signIn(page)
    // Here a session ends with the page.
    await page.locator('a[href*="/home/movies/"]').first().click()
    await button(page, 'Share').click()
    await button(page, 'Copy').click()
    await button(page, 'Copied').waitFor()
    await page.keyboard.press('Escape')
    await page.getByRole('tab', { name: 'Comments' }).click()
    await field(page).press('Control+V')
    expect(await field(page).inputValue()).toContain(`${baseURL}/movies/`)
  } finally {
    await browser.close()
  }
})

/** A picture of some megabytes that every browser reads. */
function largePhoto(width = 2400, height = 1800): Buffer {
  const file = Buffer.alloc(54 + width * height * 3)
  file.write('BM')
  file.writeUInt32LE(file.length, 2)
  for (const [place, value] of [
    [10, 54],
    [14, 40],
    [18, width],
    [22, height],
    [26, 1 + (24 << 16)],
  ] as const) {
    file.writeUInt32LE(value, place)
  }
  for (let place = 54; place < file.length; place++) file[place] = (place * place) >> 9
  return file
}

it('sends a report with a small photo, also when its sheet is closed at once', async () => {
  const page = await openSignedIn(app)
  await page.goto('/home/movies/101')
  await page.getByRole('heading', { level: 2, name: 'The Night Train' }).waitFor()
  await button(page, 'Feedback').click()
  await page.getByText('Subtitles or translation').click()
  const choosing = page.waitForEvent('filechooser')
  await button(page, 'Add a photo').click()
  await (await choosing).setFiles({ name: 'photo.bmp', mimeType: 'image/bmp', buffer: largePhoto() })
  await button(page, 'Remove photo').waitFor()

  await order(page, '**/reports/', 'refuse')
  await button(page, 'Send').click()
  await page.getByText('not possible at the moment').first().waitFor()
  await page.keyboard.press('Escape')
  await button(page, 'Remove photo').waitFor()

  await order(page, '**/reports/', 'delay=1500')
  const sent = page.waitForRequest('**/reports/')
  await button(page, 'Send').click()
  await button(page, 'Close').click()
  await page.getByText('Your report has been sent').waitFor()
  const { requestBodySize } = await (await sent).sizes()
  expect(requestBodySize).toBeGreaterThan(10_000)
  expect(requestBodySize).toBeLessThan(2_200_000)
})

it('reports the film that plays, which rests meanwhile', async () => {
  const page = await openPlayer(app)
  await plays(page)
  await button(page, 'Report a problem').click()
  await page.getByText('Subtitles or translation').click()
  expect(await page.locator('main[data-layout] video').evaluate((video: HTMLVideoElement) => video.paused)).toBe(true)
  const sent = page.waitForRequest('**/reports/')
  await button(page, 'Send').click()
  expect((await sent).postData()).toContain('movie')
  await page.getByText('Your report has been sent').waitFor()
})

it('asks how a film was before the next one, and leads to what others say', async () => {
  const page = await openPlayer(app)
  await plays(page)
  await page.getByRole('slider').press('End')
  await page.getByRole('heading', { name: 'What do you think?' }).waitFor()
  const title = () => page.locator('h1').first().textContent()
  await page.waitForTimeout(17_000)
  expect(await title()).toBe('The Night Train')
  await page.getByPlaceholder('What did you like').fill('The cat!')
  await button(page, 'Send').click()
  await button(page, 'Comments').click()

  const film = () =>
    page.locator('main[data-layout] video').evaluate((video: HTMLVideoElement) => [video.paused, video.currentTime])
  const before = await film()
  await field(page).click()
  await page.keyboard.type('So quiet ')
  for (const key of ['ArrowLeft', 'ArrowRight', 'Space']) await page.keyboard.press(key)
  expect(await field(page).inputValue()).toBe('So quiet  ')
  expect(await film()).toEqual(before)
}, 60_000)

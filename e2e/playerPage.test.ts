import type { BrowserContextOptions, Page } from 'playwright'
import { afterAll, afterEach, beforeAll, describe, expect, it } from 'vitest'
import { order, type RunningApp, startApp } from './app.ts'
import { film, openPlayer, plays, showTab } from './watch.ts'

let app: RunningApp
beforeAll(async () => {
  app = await startApp()
})
afterEach(() => app.closePages())
afterAll(() => app.close())

const onItsSide = { width: 800, height: 400 }
const desktop = { width: 1300, height: 800 }

/** The film plays for a signed-in user, in English. */
async function watch(options: BrowserContextOptions = {}): Promise<Page> {
  const page = await openPlayer(app, options)
  await plays(page)
  return page
}

const state = (page: Page) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => ({
    position: video.currentTime,
    isPaused: video.paused,
    volume: video.volume,
  }))
const layout = (page: Page) => page.locator('main[data-layout]').getAttribute('data-layout')
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const slider = (page: Page) => page.getByRole('slider', { name: 'Playback position' })

it('plays on without a stop while the phone turns, a sheet is open and the window grows', async () => {
  const page = await watch({ hasTouch: true, isMobile: true })
  await page.evaluate(() => {
    const video = document.querySelector('video')
    for (const event of ['pause', 'emptied']) video?.addEventListener(event, () => document.body.classList.add(event))
  })
  expect(await layout(page)).toBe('page')
  await button(page, 'Speed').tap()
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1)
  await page.setViewportSize(onItsSide)
  await expect.poll(() => layout(page)).toBe('filled')
  await page.getByRole('button', { name: '1.5 x' }).tap()
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  await page.setViewportSize(desktop)
  await expect.poll(() => layout(page)).toBe('desktop')
  await plays(page)
  expect(await page.locator('video').evaluate((video: HTMLVideoElement) => video.playbackRate)).toBe(1.5)
  expect(await page.locator('body').getAttribute('class')).toBeFalsy()
  expect(await page.locator('video').count()).toBe(1)
})

it('closes the sheet, then full screen, then the page, whatever way back is taken', async () => {
  const page = await watch({ viewport: desktop })
  const isFull = () => page.evaluate(() => document.fullscreenElement !== null)
  await button(page, 'Full screen').click()
  await expect.poll(isFull).toBe(true)
  await button(page, 'Speed').click()
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1)
  await page.goBack()
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  expect(await isFull()).toBe(true)
  await page.goBack()
  await expect.poll(isFull).toBe(false)

  await button(page, 'Full screen').click()
  await button(page, 'Speed').click()
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1)
  // As a browser does when Escape is pressed.
  await page.evaluate(() => document.exitFullscreen())
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  expect(await layout(page)).toBe('desktop')
  await button(page, 'Back').click()
  await page.waitForURL('**/home')
})

describe('the picture', () => {
  const press = async (page: Page, x: number, times = 1) => {
    const box = await page.locator('video').boundingBox()
    if (!box) throw new Error('there is no picture')
    for (let tap = 0; tap < times; tap++) {
      await page.touchscreen.tap(box.x + box.width * x, box.y + box.height / 2)
    }
  }

  it('moves the film by a double tap at its side, without showing or hiding the bars', async () => {
    const page = await watch({ hasTouch: true, isMobile: true })
    const before = await state(page)
    await press(page, 0.9, 2)
    await expect.poll(async () => (await state(page)).position).toBeGreaterThan(before.position + 19)
    expect(await page.locator('main').getAttribute('data-top')).toBe('true')
    await press(page, 0.1, 2)
    await expect.poll(async () => (await state(page)).position).toBeLessThan(before.position + 15)
    await press(page, 0.5)
    await expect.poll(() => page.locator('main').getAttribute('data-top')).toBeNull()
  })

  it('grows quiet under a finger or mouse that moves down', async () => {
    const page = await watch({ viewport: desktop })
    await page.mouse.move(300, 300)
    await page.mouse.down()
    await page.mouse.move(300, 350, { steps: 5 })
    await page.mouse.move(300, 460, { steps: 5 })
    await page.mouse.up()
    expect((await state(page)).volume).toBeLessThan(0.9)
    expect((await state(page)).isPaused).toBe(false)
  })
})

it('moves the film once, when the drag on the bar ends, and by keys', async () => {
  const page = await watch()
  await button(page, 'Pause').click()
  await page.evaluate(() => {
    document.querySelector('video')?.addEventListener('seeking', () => document.body.append('|'))
  })
  const box = await slider(page).boundingBox()
  if (!box) throw new Error('there is no bar')
  await page.mouse.move(box.x + 20, box.y + 12)
  await page.mouse.down()
  await page.mouse.move(box.x + box.width / 2, box.y + 12, { steps: 8 })
  await page.mouse.up()
  await expect.poll(async () => Math.round((await state(page)).position)).toBeGreaterThan(35)
  expect(await page.locator('body').evaluate(body => (body.textContent ?? '').split('|').length - 1)).toBe(1)
  await slider(page).focus()
  await page.keyboard.press('Home')
  await expect.poll(async () => (await state(page)).position).toBe(0)
  await page.keyboard.press('ArrowRight')
  await expect.poll(async () => (await state(page)).position).toBeCloseTo(1, 1)
})

it('stands while another tab shows, and goes on afterwards', async () => {
  const page = await watch()
  await showTab(page, 'hidden')
  await expect.poll(async () => (await state(page)).isPaused).toBe(true)
  await showTab(page, 'visible')
  await plays(page)
})

it('shows the box behind a badge, and goes on with the film from there', async () => {
  const page = await watch({ viewport: desktop })
  const badges = page.getByRole('button', { name: 'Words in your boxes' })
  const sheet = page.getByRole('dialog')
  // By key: on a slow machine the bars have left before a mouse gets there.
  await badges.first().press('Enter')
  await sheet.getByText('My words').waitFor()
  expect((await state(page)).isPaused).toBe(true)
  await badges.last().click()
  await sheet.getByRole('strong').getByText('Food').waitFor()
  await sheet.getByText('4 words of this video').waitFor()
  await button(page, 'Keep watching').click()
  await expect.poll(() => sheet.count()).toBe(0)
  await plays(page)
})

it('says that a film can not be had, and plays it after all', async () => {
  const page = await openPlayer(app, { address: '/home' })
  await order(page, '**/video-box/movies/*', 'status=500')
  await page.goto(film)
  await page.getByRole('alert').getByText("This video can't be played right now").waitFor()
  await order(page, '**/video-box/movies/*', '')
  await page.getByRole('alert').getByRole('button', { name: 'Try again' }).click()
  await plays(page)
})

it('tells when the film is withheld behind a VPN by now, and goes on from its place without one', async () => {
  const page = await openPlayer(app, { address: '/home' })
  let refuse = () => {}
  const refused = new Promise<void>(resolve => {
    refuse = resolve
  })
  await page.route(/\/(00[3-9]|01\d)\.ts/, async route => {
    await refused
    await route.fulfill({ status: 403 })
  })
  await page.goto(film)
  await plays(page)
  for (let second = 0; second < 3; second++) await slider(page).press('ArrowRight')
  await order(page, '**/basic/boot', 'vpn')
  await page.route('**/video-box/movies/101', async route => {
    const { data, ...answer } = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: { ...data, transcode_url: null, need_change_ip: true } } })
  })
  refuse()
  const notice = page.getByRole('alert')
  await notice.getByText('This video plays only without a VPN').waitFor()
  const { position, isPaused } = await state(page)
  expect([position > 3, isPaused]).toEqual([true, true])
  await notice.getByRole('button', { name: 'Try again' }).click()
  const hint = page.getByText('Turn off your VPN for more speed')
  await hint.waitFor()
  await button(page, 'Close').click()
  await expect.poll(() => hint.count()).toBe(0)

  await page.unrouteAll()
  await notice.getByRole('button', { name: 'Try again' }).click()
  await expect.poll(() => notice.count()).toBe(0)
  await plays(page)
  expect((await state(page)).position).toBeGreaterThan(position)
})

it('leaves full screen before the word box opens', async () => {
  const page = await watch({ viewport: desktop })
  const isFull = () => page.evaluate(() => document.fullscreenElement !== null)
  await button(page, 'Full screen').click()
  await expect.poll(isFull).toBe(true)
  await page.getByRole('link', { name: /^Word box/ }).click()
  await page.waitForURL('**/userLeitners/*')
  expect(await isFull()).toBe(false)
})

it('plays help videos without lines, and nothing after them', async () => {
  const page = await openPlayer(app, { address: '/home/howAppsWork' })
  await page.getByRole('button', { name: /Slow it down/ }).click()
  await plays(page)
  expect(await button(page, 'Subtitle settings').count()).toBe(0)
  expect(await page.locator('main p[lang]').count()).toBe(0)
  await slider(page).press('End')
  await slider(page).press('ArrowLeft')
  await page.waitForTimeout(700)
  expect(await page.getByText('Next video').count()).toBe(0)
})

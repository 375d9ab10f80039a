import type { Page } from 'playwright'
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest'
import { type RunningApp, startApp } from './app.ts'
import { openPlayer } from './watch.ts'

let app: RunningApp
beforeAll(async () => {
  app = await startApp()
})
afterEach(() => app.closePages())
afterAll(() => app.close())

/** A narrow phone with the film at its first line: "Last summer I took a night train to the sea." */
async function watch(language: 'fa' | 'en' = 'en', height = 640) {
  const phone = { viewport: { width: 320, height }, hasTouch: true, isMobile: true }
  const page = await openPlayer(app, { language, ...phone })
  await word(page, 'summer').waitFor()
  return page
}

const word = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const selected = (page: Page) => page.locator('[data-at][aria-pressed=true]:visible').allTextContents()
const film = (page: Page) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => ({ isPaused: video.paused, position: video.currentTime }))

/** A finger that goes from word to word. */
async function draw(page: Page, ...names: readonly string[]) {
  const client = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] })
  for (const [index, name] of names.entries()) {
    const box = await word(page, name).boundingBox()
    if (!box) throw new Error(`${name} is not on the screen`)
    await touch(index ? 'touchMove' : 'touchStart', box.x + box.width / 2, box.y + box.height / 2)
  }
  return () => touch('touchEnd')
}

it.each(['en', 'fa'] as const)('marks a tapped word and pauses the film, in the app’s language %s', async language => {
  const page = await watch(language)
  await word(page, 'summer').tap()
  expect(await selected(page)).toEqual(['summer'])
  await expect.poll(async () => (await film(page)).isPaused).toBe(true)
})

it('marks all words that a finger is drawn over, across wrapped lines, back and beyond the line', async () => {
  const page = await watch()
  const lift = await draw(page, 'summer', 'took', 'train')
  await expect.poll(async () => (await selected(page)).join(' ')).toBe('summer I took a night train')
  expect((await film(page)).isPaused).toBe(false)
  await lift()
  await expect.poll(async () => (await film(page)).isPaused).toBe(true)
  await page.getByRole('button', { name: 'Close' }).tap()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await (await draw(page, 'night', 'I'))()
  expect((await selected(page)).join(' ')).toBe('I took a night')
})

it('keeps a line as long as a finger is on it, also at double speed', async () => {
  const page = await watch()
  await page.locator('video').evaluate((video: HTMLVideoElement) => {
    video.playbackRate = 2
  })
  const lift = await draw(page, 'sea')
  await page.waitForTimeout(4000)
  expect(await word(page, 'sea').count()).toBe(1)
  await lift()
  expect(await selected(page)).toEqual(['sea'])
  await expect.poll(async () => (await film(page)).isPaused).toBe(true)
})

it('is one stop for the keyboard, with arrows between the words', async () => {
  const page = await watch()
  await word(page, 'Last').focus()
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Enter')
  expect(await selected(page)).toEqual(['I'])
  await page.keyboard.press('Tab')
  expect(await page.evaluate(() => document.activeElement?.hasAttribute('data-at'))).toBe(false)
})

it('explains that only English words can be looked up', async () => {
  const page = await watch()
  await page.locator('p[lang=fa]').tap()
  await page.getByRole('dialog').getByText('Only English words can be looked up').waitFor()
})

it('leaves title and controls free, however long they are on however small a phone', async () => {
  const page = await watch('en', 480)
  const play = word(page, 'Play')
  for (let line = 1; line < 8; line++) {
    await word(page, 'Next line').last().tap()
    await page.waitForTimeout(150)
    for (const covered of [page.getByRole('heading', { level: 1 }), play]) {
      await covered.click({ trial: true, timeout: 3000 })
    }
    const { y = 0, height = 0 } = (await play.boundingBox()) ?? {}
    expect(y + height).toBeLessThan(480)
  }
})

/*
 * Checks the subtitle lines of the player on small screens: tapping words, drawing a finger over
 * them, moving by keyboard, and leaving room for title and controls. Each test opens the player at
 * its first line and then looks at two things, which words are marked and whether the film is
 * paused. A drawn finger stays down until the test lifts it, so the state during the touch can be
 * checked apart from the state after it.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, press, useApp } from './app.ts'
import { openFirstLine } from './watch.ts'

const app = useApp()

/** On a narrow phone. */
const watch = (language: 'fa' | 'en' = 'en', height = 640) =>
  openFirstLine(app, { language, viewport: { width: 320, height }, hasTouch: true, isMobile: true })

/**
 * Marked words in the order of the document, not in the order in which the finger touched them.
 */
const selected = (page: Page) => page.locator('[data-at][aria-pressed=true]:visible').allTextContents()
const film = (page: Page) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => ({ isPaused: video.paused, position: video.currentTime }))

/** A finger that goes from word to word. */
async function draw(page: Page, ...names: readonly string[]) {
  // Touches are sent through the protocol of the browser, since a plain tap cannot be held down
  // and moved.
  const client = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] })
  // The first word gets the start of the touch, each later one a move, always at the middle of the
  // word. So the finger jumps from “summer” to “took” to “train”, and the words between them must
  // be marked all the same.
  for (const [index, name] of names.entries()) {
    const box = await button(page, name).boundingBox()
    if (!box) throw new Error(`${name} is not on the screen`)
    await touch(index ? 'touchMove' : 'touchStart', box.x + box.width / 2, box.y + box.height / 2)
  }
  // Lifting is left to the caller. Without that call the finger stays on the screen.
  return () => touch('touchEnd')
}

it.each(['en', 'fa'] as const)('marks a tapped word and pauses the film, in the app’s language %s', async language => {
  const { page } = await watch(language)
  await press(button(page, 'summer'))
  expect(await selected(page)).toEqual(['summer'])
  await expect.poll(async () => (await film(page)).isPaused).toBe(true)
})

it('marks all words that a finger is drawn over, across wrapped lines, back and beyond the line', async () => {
  const { page } = await watch()
  const lift = await draw(page, 'summer', 'took', 'train')
  await expect.poll(async () => (await selected(page)).join(' ')).toBe('summer I took a night train')
  // The film goes on while words are being marked and stops only once the finger is lifted.
  expect((await film(page)).isPaused).toBe(false)
  await lift()
  await expect.poll(async () => (await film(page)).isPaused).toBe(true)
  await press(button(page, 'Close'))
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // Drawn from right to left, and lifted at once by the second pair of brackets.
  await (await draw(page, 'night', 'I'))()
  expect((await selected(page)).join(' ')).toBe('I took a night')
})

it('keeps a line as long as a finger is on it, also at double speed', async () => {
  const { page, goOn } = await watch()
  await page.locator('video').evaluate((video: HTMLVideoElement) => {
    video.playbackRate = 2
  })
  // Not lifted until the film has passed two more lines, so only the finger can be holding the old
  // line.
  const lift = await draw(page, 'sea')
  await goOn()
  // Two lines later.
  await expect.poll(async () => (await film(page)).position).toBeGreaterThan(12.5)
  expect(await button(page, 'sea').count()).toBe(1)
  await lift()
  expect(await selected(page)).toEqual(['sea'])
  await expect.poll(async () => (await film(page)).isPaused).toBe(true)
})

it('is one stop for the keyboard, with arrows between the words', async () => {
  const { page } = await watch()
  // From “Last” two steps to the right lead over “summer” to “I”. One Tab must then leave the
  // words altogether, not go to “took”.
  await button(page, 'Last').focus()
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Enter')
  expect(await selected(page)).toEqual(['I'])
  await page.keyboard.press('Tab')
  expect(await page.evaluate(() => document.activeElement?.hasAttribute('data-at'))).toBe(false)
})

it('explains that only English words can be looked up', async () => {
  const { page } = await watch()
  await press(page.locator('p[lang=fa] span'))
  await page.getByRole('dialog').getByText('Only English words can be looked up').waitFor()
})

it('leaves title and controls free, however long they are on however small a phone', async () => {
  const { page, goOn } = await watch('en', 480)
  await goOn()
  const play = button(page, 'Play')
  for (let line = 1; line < 8; line++) {
    await press(button(page, 'Next line').last())
    for (const covered of [page.getByRole('heading', { level: 1 }), play]) {
      // A trial click does all the checks of a real one, also that nothing lies on top, but does
      // not press.
      await covered.click({ trial: true })
    }
    const { y = 0, height = 0 } = (await play.boundingBox()) ?? {}
    expect(y + height).toBeLessThan(480)
  }
})

it('shows both lines whole in half a screen', async () => {
  const viewport = { width: 360, height: 400 }
  const { page } = await openFirstLine(app, { viewport, hasTouch: true, isMobile: true })
  const persian = await page.locator('p[lang=fa]').boundingBox()
  const controls = await button(page, 'Speed').boundingBox()
  // The lower edge of the Persian line may touch the upper edge of the controls, but not go beyond
  // it.
  expect((persian?.y ?? 0) + (persian?.height ?? 0)).toBeLessThanOrEqual(controls?.y ?? 0)
})

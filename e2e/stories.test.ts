/*
 * Opens stories from the rings on the home page and checks how a viewer gets out of them: by the
 * back button, a finger, a link inside the story or the keyboard. `enter` gives a test its
 * signed-in page, and `ring`, `dialog` and `shows` find what is on it. Some tests move the page's
 * clock on by hand, so that they need not sit through the time a story or a movement takes.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, drag, newcomer, openSignedIn, press, useApp } from './app.ts'

const app = useApp()

const enter = async (number?: string) => {
  const page = await openSignedIn(app, { hasTouch: true, isMobile: true, number })
  // The clock goes in before the page is opened, so that the timers the page sets are those that
  // `runFor` moves on.
  await page.clock.install()
  await page.goto('/home')
  return page
}

/** Its name tells too whether the stories have been seen. */
const ring = (page: Page, name: string) => button(page, new RegExp(`^${name}`))
const dialog = (page: Page) => page.getByRole('dialog')
const shows = (page: Page, text: string) => page.getByRole('status').filter({ hasText: text }).waitFor()

it('goes back from a story to the page, and from where its button led too', async () => {
  const page = await enter()
  await press(ring(page, 'New films'))
  await dialog(page).waitFor()
  await page.goBack()
  await expect.poll(() => dialog(page).count()).toBe(0)
  // The way forward opens nothing, which would lie over what is pressed next.
  await page.goForward()
  await press(ring(page, 'New films'))
  await press(button(dialog(page), 'Watch it'))
  await page.waitForURL('**/home/movies/*')
  await page.goBack()
  await ring(page, 'New films').waitFor()
  // The address alone would not do: the story must not open again when the viewer comes back from
  // the film.
  expect([await dialog(page).count(), new URL(page.url()).pathname]).toEqual([0, '/home'])
})

it('leaves with a finger that draws it down far enough', async () => {
  const page = await enter(newcomer())
  await press(ring(page, 'New films'))
  await shows(page, 'Story 1')
  // 0.15 * 800 is a pull of 120, which must leave the story open. The second, 0.3 * 800, is 240
  // and must close it, so the limit lies between the two.
  await drag(dialog(page), [0, 0.15 * 800])
  await page.clock.runFor(1000)
  expect(await dialog(page).count()).toBe(1)
  await drag(dialog(page), [0, 0.3 * 800])
  await page.clock.runFor(1000)
  await expect.poll(() => dialog(page).count()).toBe(0)
})

it('opens the story of a link once, without the sound that the browser refuses, and leaves the settings alone', async () => {
  const before = await enter()
  // A second page of the same context shares its storage with the first. The script below is added
  // to this page alone, so `before` still plays with sound.
  const page = await before.context().newPage()
  // As browsers do before the first tap. This one takes whatever a test asks of the page for a tap.
  await page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype
    HTMLMediaElement.prototype.play = function () {
      return this.muted ? play.call(this) : Promise.reject(new DOMException('No tap yet', 'NotAllowedError'))
    }
  })
  await page.goto('/home?storyId=scene-104')
  await button(dialog(page), 'Unmute story').waitFor()
  const video = dialog(page).locator('video')
  // A button that offers sound does not prove that anything runs. Only a film that moves on does.
  await expect.poll(() => video.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0.3)
  await page.reload()
  await ring(page, 'Just listen').waitFor()
  // A story that opened again would take a moment to come, so the count waits until the network is
  // quiet.
  await page.waitForLoadState('networkidle')
  expect(await dialog(page).count()).toBe(0)

  // The browser forced the other page to be silent. Had that been kept as the viewer's own choice,
  // this page would now offer to unmute.
  await press(ring(before, 'Just listen'))
  await button(dialog(before), 'Mute story').waitFor()
})

it('leads through a whole group by keyboard, and back to where one was', async () => {
  const page = await enter()
  const words = ring(page, 'Three words')
  await words.focus()
  await page.keyboard.press('Enter')
  await dialog(page).waitFor()
  // Two buttons lead back and on. A picture waits for those who go through them.
  await page.keyboard.press('Tab')
  await page.keyboard.press('Tab')
  for (const story of ['1 of 3: umbrella', '2 of 3: lighthouse', '3 of 3: carrot']) {
    await shows(page, `Story ${story}`)
    await page.keyboard.press('Enter')
  }
  // Enter on the third story leads out of its group into the next one, and the left arrow from
  // there to the last story of the group before, not to its first.
  await page.getByRole('dialog', { name: 'Just listen' }).waitFor()
  await page.keyboard.press('ArrowLeft')
  await shows(page, 'Story 3 of 3: carrot')
  await page.clock.runFor(6000)
  await shows(page, 'Story 3 of 3: carrot')
  await page.keyboard.press('Escape')
  await expect.poll(() => dialog(page).count()).toBe(0)
  // The focus returns to the ring it came from, whose label now ends differently. That is why
  // `ring` matches only the beginning of a name.
  await expect.poll(() => page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Three words – Seen')
})

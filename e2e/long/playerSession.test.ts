/*
 * Plays films and episodes in a browser and checks what surrounds them: the place that is reported
 * and resumed, the captions, the way to the next title, the opening, and leaving early. Each test
 * gets its page from openPlayer, and plays marks the point from which a film can be paused or
 * moved. What the app sends is gathered by listeners on the page, which like held-back or altered
 * answers must be in place before the step that triggers the request. Several tests reload the
 * page to prove that a choice or a place was kept.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, holdBack, press, useApp } from '../app.ts'
import { film, openPlayer, playerAddress, plays, showTab } from '../watch.ts'

const app = useApp()

/**
 * Keeps a search within one sheet: both 'Player menu' and 'Subtitles' have a button that begins
 * with 'Languages'.
 */
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name })
const withFourLanguages = playerAddress('movie:121')

it('tells where the viewer stands when the page hides and when it is left', async () => {
  const page = await openPlayer(app)
  const reports: unknown[] = []
  page.on('request', request => {
    if (request.url().endsWith('/player-box/watch')) reports.push(request.postDataJSON())
  })
  await plays(page)
  // Paused first, so that the clock stands still. Home goes to 0 and each ArrowRight adds one
  // second, which makes the 5 that is expected below.
  await press(button(page, 'Pause'))
  await page.getByRole('slider').press('Home')
  for (let second = 0; second < 5; second++) await page.getByRole('slider').press('ArrowRight')
  await showTab(page, 'hidden')
  // Compares the whole list, so a report sent earlier, at the pause or the moves, would fail the
  // test as well.
  await expect.poll(() => reports).toEqual([{ type: 'movie', id: 101, last_time: 5 }])
  await showTab(page, 'visible')
  await page.getByRole('slider').press('Home')
  await press(button(page, 'Back'))
  // Skips the report from the hiding. Place 0 must be told too, and not be taken for having no
  // place.
  await expect.poll(() => reports.slice(1)).toEqual([{ type: 'movie', id: 101, last_time: 0 }])
})

it('tells it also on the way out of a page that the service worker controls', async () => {
  const page = await openPlayer(app, { address: '/home', serviceWorkers: 'allow' })
  await page.waitForFunction(() => navigator.serviceWorker.controller)
  // Each round reads the place that the round before left behind: the first finds 0 and moves to
  // 10, the second finds 10 and moves to 20, and so on. The report is therefore sent during a
  // reload, and must still arrive.
  for (const place of [0, 10, 20, 30]) {
    // Set up before the navigation that causes the request, and awaited after it.
    const answer = page.waitForResponse('**/video-box/movies/101')
    await page.goto('/home/movies/101')
    expect((await (await answer).json()).data.last_time).toBe(place)
    await press(page.getByRole('link', { name: 'Watch for free', exact: true }))
    await plays(page)
    await press(button(page, 'Pause'))
    await page.locator('main[data-layout] video').evaluate((video: HTMLVideoElement, next) => {
      video.currentTime = next
    }, place + 10)
    // Waits until the slider itself tells the new place. A reload right after setting currentTime
    // could come before the player has taken note of it.
    await page
      .getByRole('slider')
      .and(page.locator(`[aria-valuenow="${place + 10}"]`))
      .waitFor()
    await page.reload()
  }
})

it.each([
  ['sheets', { width: 400, height: 800 }],
  ['a drawer', { width: 1300, height: 800 }],
])('shows other captions, larger or none, in %s that lead back to where they were opened', async (_, viewport) => {
  const page = await openPlayer(app, { viewport, address: withFourLanguages })
  await plays(page)
  await press(button(page, 'Player menu'))
  await press(button(sheet(page, 'Player menu'), /^Languages/))
  await press(button(sheet(page, 'Subtitles'), /^Languages/))
  const language = (name: string) => sheet(page, 'Languages').getByRole('checkbox', { name })
  // 'Deutsch' cannot be chosen until 'فارسی' has been given up below. After that the choice is
  // English and German.
  expect(await language('Deutsch').isDisabled()).toBe(true)
  await press(page.getByText('فارسی', { exact: true }))
  await press(page.getByText('Deutsch', { exact: true }))
  await expect.poll(() => language('Deutsch').isChecked()).toBe(true)
  // The German caption has to appear before Save is pressed.
  await page.locator('p[lang=deu]').waitFor()
  await press(button(page, 'Save'))
  await press(button(page, 'Clear: English'))
  // Leads from the subtitles back to the player menu, from which they were opened.
  await page.goBack()
  await press(button(sheet(page, 'Player menu'), /^Subtitle size/))
  await press(sheet(page, 'Subtitle size').getByText('Large'))
  await press(button(page, 'Close'))
  await sheet(page, 'Player menu').getByText('Large').waitFor()
  await sheet(page, 'Player menu').getByRole('switch', { name: 'Subtitles' }).press('Space')
  await page.locator('p[lang=deu]').waitFor({ state: 'detached' })
  await press(button(page, 'Close'))
  // One press on Close has to remove all the sheets, not just the topmost.
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)

  // After the reload the captions are still off, but the languages are remembered: switching them
  // on brings back German alone, as English was cleared.
  await page.reload()
  await plays(page)
  await press(button(page, 'Subtitle settings'))
  await sheet(page, 'Subtitles').getByRole('switch', { name: 'Subtitles' }).press('Space')
  await button(page, 'Clear: Deutsch').waitFor()
  // count does not wait, so it is asked only after the button for German has appeared.
  expect(await button(page, 'Clear: English').count()).toBe(0)
  // Without a language they are off, also the next time.
  await press(button(page, 'Clear: Deutsch'))
  await press(button(page, 'Close'))
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  await page.reload()
  await plays(page)
  await press(button(page, 'Subtitle settings'))
  await sheet(page, 'Subtitles').getByRole('switch', { name: 'Subtitles', checked: false }).waitFor()
})

it('goes on with the next episode, asked for twice, and stops after the last', async () => {
  const page = await openPlayer(app, { address: playerAddress('episode:127:128:129') })
  const asked: string[] = []
  page.on('request', request => {
    if (request.url().includes('/player-box/playlist')) asked.push(request.url())
  })
  const title = (name: string) => page.getByRole('heading', { name, exact: true }).waitFor()
  await title('Small Kindnesses S01E01')
  await plays(page)
  await page.getByRole('slider').press('End')
  // Two clicks in a row must lead one episode further and ask for the playlist once, which the
  // length of asked proves.
  await page.getByText('Next episode').dblclick()
  await title('Small Kindnesses S01E02')
  await plays(page)
  expect(asked).toHaveLength(1)
  // What was pressed has gone: its focus is on what plays the film.
  expect(await page.locator(':focus').getAttribute('aria-label')).toBe('Pause')

  await press(button(page, 'Player menu'))
  // The id in the body, 130, has to be that of the episode now playing, not of the one the page
  // was opened with.
  const saved = page.waitForRequest('**/bookmarks/toggle')
  await sheet(page, 'Player menu').getByRole('switch', { name: 'Save' }).press('Space')
  expect((await saved).postDataJSON()).toEqual({ type: 'episode', id: 130 })
  await press(button(sheet(page, 'Player menu'), /^Play queue/))
  await press(button(sheet(page, 'Play queue'), /S02E02/))
  await title('Small Kindnesses S02E02')
  await plays(page)
  // The episode picked from the queue must survive a reload, so the page may not fall back to the
  // one it started from.
  await page.reload()
  await title('Small Kindnesses S02E02')
  await plays(page)
  // Nothing follows this episode: its end offers to play it again, and no next one.
  await page.getByRole('slider').press('End')
  await button(page, 'Play again').waitFor()
  expect(await page.getByText('Next episode').count()).toBe(0)
})

it('shows what can be learnt before the film, which plays with sound at a press', async () => {
  const page = await openPlayer(app, { hasOpening: true, reducedMotion: 'reduce' })
  await page.getByRole('heading', { name: /^Idioms/ }).waitFor()
  // Hides the imported film, which is an address; here it reads the state of the video element.
  const film = () =>
    page
      .locator('video')
      .evaluate(({ paused, muted, currentTime }: HTMLVideoElement) => ({ paused, muted, currentTime }))
  // Behind the opening the film has to wait at its very start, paused and without sound. Only the
  // press further down may turn the sound on.
  expect(await film()).toEqual({ paused: true, muted: true, currentTime: 0 })
  await page.getByRole('heading', { name: /^Words/ }).waitFor()
  // On a slow machine the opening is over by now.
  await press(button(page, 'Watch now').or(button(page, 'Play')).first())
  await plays(page)
  expect((await film()).muted).toBe(false)
})

it('plays on when the next title can not be had, and says so', async () => {
  const page = await openPlayer(app)
  // Lets the real server answer and then sets each transcode_url to null, so the next title is
  // known but has nothing to play.
  await page.route('**/player-box/playlist*', async route => {
    const answer = await route.fetch()
    const { data, ...rest } = await answer.json()
    const items = data.items.map((item: object) => ({ ...item, transcode_url: null }))
    await route.fulfill({ json: { ...rest, data: { items } } })
  })
  await plays(page)
  await page.getByRole('slider').press('End')
  await press(page.getByText('Next video'))
  await page.getByText('The next video can’t be played right now.').waitFor()
  // The heading must still name the first film: the failed change may not have taken its place.
  expect(await page.locator('h1').textContent()).toBe('The Night Train')
})

it('keeps what is chosen before the opening, which leaves nothing else to press', async () => {
  // Starts on an empty page, so that the segments of the film are held back before the player can
  // ask for them.
  const page = await openPlayer(app, { address: 'about:blank', hasOpening: true })
  const letFilmCome = await holdBack(page, /\/media\/.*\.ts$/)
  await page.goto(film)
  await press(button(page, 'Subtitle settings'))
  await press(button(page, 'Clear: فارسی'))
  await press(button(page, 'Close'))
  // Not awaited, because the poll below has to watch the page while the film comes in.
  void letFilmCome()
  const title = page.getByRole('img', { name: 'The Night Train' })
  // Both counts are read together: the title is shown once, and neither Play nor Speed can be
  // pressed at that time.
  await expect.poll(async () => [await title.count(), await button(page, /^(Play|Speed)$/).count()]).toEqual([1, 0])
  await press(button(page, 'Watch now'))
  // The count below does not wait, so it says something only when the film has come as far as this
  // word.
  await button(page, 'summer').waitFor()
  expect(await page.locator('p[lang=fa]').count()).toBe(0)
})

// Each case is a piece of the address whose answers are held back, so the player is left at a
// different stage of loading.
it.each(['video-box/movies', 'subtitle/words-world', 'media/'])('can be left while it waits for %s', async address => {
  const page = await openPlayer(app, { address: '/home', hasOpening: true })
  const errors: unknown[] = []
  page.on('pageerror', error => errors.push(error))
  const reports: string[] = []
  page.on('request', request => request.url().includes('player-box/watch') && reports.push(request.url()))
  const letAnswersCome = await holdBack(page, new RegExp(address))
  await page.goto(film)
  await press(button(page, 'Back'))
  await page.waitForURL('**/home')
  // The answers arrive when the player has gone. They may then cause no error, no report of a
  // place and no video on the home page, which the next line compares in one go.
  await letAnswersCome()
  expect([errors, reports, await page.locator('video').count()]).toEqual([[], [], 0])
})

it('goes on where the viewer has stopped, and begins anew after the end', async () => {
  const page = await openPlayer(app, { address: '/home/movies/101' })
  const play = () => press(page.getByRole('link', { name: 'Watch for free', exact: true }))
  const place = () =>
    page.locator('main[data-layout] video').evaluate(({ currentTime }: HTMLVideoElement) => currentTime)
  await play()
  await plays(page)
  const bar = await page.getByRole('slider').boundingBox()
  // boundingBox gives null for an element that is not visible; without this check the sums below
  // would not compile.
  if (!bar) throw new Error('there is no bar')
  // A click in the middle of the bar leads to about half of the film, which lies beyond 35
  // seconds.
  await page.mouse.click(bar.x + bar.width / 2, bar.y + bar.height / 2)
  await expect.poll(place).toBeGreaterThan(35)
  await page.reload()
  await plays(page)
  // Read once and without a poll: as soon as the film plays again, it must already be at the old
  // place.
  expect(await place()).toBeGreaterThan(35)
  await press(button(page, 'Back'))
  await play()
  await plays(page)
  expect(await place()).toBeGreaterThan(35)
  await page.getByRole('slider').press('End')
  await press(button(page, 'Back'))
  await play()
  await plays(page)
  // Compared with 20 and not 0, since the film is running by the time its place is read. Resuming
  // near the end would give far more.
  expect(await place()).toBeLessThan(20)
})

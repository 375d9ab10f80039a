/*
 * Checks films kept on the device: downloading, stopping, resuming, deleting and playing offline,
 * also after closed tabs, a full disk and a killed browser. A test opens the page of a film, picks
 * a quality, and then follows the download in two ways: by its row in the list and by the files in
 * the cache “downloads”. Pieces are often delayed, so that there is time to interrupt. The whole
 * film has 13 pieces, or 12 once it is cut anew, and these numbers tell whether something is
 * missing or left over.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { type BrowserContext, chromium, type Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, openSignedIn, order, patience, press, useApp } from '../app.ts'
import { given } from '../backend.ts'
import { openPlayer, playerAddress, plays } from '../watch.ts'

const app = useApp()

/** Films are kept by the service worker. */
const keepsFilms = { serviceWorkers: 'allow' } as const

/** What the backend does with films from now on: `docs/local-backend.md` has the words. */
const orderFilms = (context: BrowserContext, wish: string) =>
  context.addCookies([{ name: 'sandbox', value: encodeURIComponent(wish), url: app.address }])

/** In milliseconds: what was asked for before a stop would come by then. */
const answerTime = 6000
/**
 * Only the pieces are slow; playlists and everything else come at once.
 */
const slowly = `delay=${answerTime},only=.ts`

async function openFilm(page: Page): Promise<void> {
  await page.goto('/home/movies/101')
  // A page that was loaded before the service worker took over is not controlled by it yet, and
  // downloads need the worker.
  await page.waitForFunction(() => navigator.serviceWorker.controller)
}

async function download(page: Page, quality = '720p', wish = ''): Promise<void> {
  // The button changes its name after the first download, and a second quality is chosen through
  // the same one.
  await press(button(page, /^Download(ed)?$/))
  const choice = page.locator('label', { hasText: quality })
  // It can be chosen once its size is known.
  await choice.locator('input:enabled').waitFor({ state: 'attached' })
  // Set only now, after the size is known, so that the order does not touch the requests made for
  // it.
  if (wish) await orderFilms(page.context(), wish)
  await press(choice)
  await page.getByRole('radio').first().waitFor({ state: 'detached' })
}

const openDownloads = (page: Page) => page.goto('/downloadManagement')
/**
 * Without a text it matches every row.
 */
const row = (page: Page, text = '') => page.locator('article', { hasText: text })
/**
 * The button with the title is there once the film can be played, so waiting for it means waiting
 * for the end of the download.
 */
const isReady = (page: Page, text = '') => button(row(page, text), 'The Night Train').waitFor()

/**
 * Reads the cache from inside the page. Opening a cache that does not exist makes an empty one, so
 * the answer is then an empty list.
 */
const keptFiles = (page: Page): Promise<string[]> =>
  page.evaluate(async () => (await (await caches.open('downloads')).keys()).map(({ url }) => new URL(url).pathname))

const pieces = async (page: Page) => (await keptFiles(page)).filter(path => path.endsWith('.ts'))

async function choose(page: Page, about: string, entry: string): Promise<void> {
  await press(button(row(page, about), 'Show menu'))
  await press(page.getByRole('menuitem', { name: entry }))
}

it('plays a film without a network, from the place where it was left', async () => {
  const page = await openSignedIn(app, keepsFilms)
  await order(page, '**/subtitle/words-world*', 'refuse')
  await openFilm(page)
  await download(page)
  await button(page, 'Downloaded').waitFor()
  await download(page, '360p')
  await openDownloads(page)
  await isReady(page, '360p')
  // Both qualities are complete by now, so whatever plays from here on comes from the device.
  await page.context().setOffline(true)

  await press(button(row(page, '720p'), 'The Night Train'))
  await plays(page)
  await page.getByText('The train leaves').or(page.locator('[data-layout] [lang=en]')).first().waitFor()
  const film = page.locator('main[data-layout] video')
  await film.evaluate((video: HTMLVideoElement) => {
    video.currentTime = 40
  })
  await plays(page)
  await page.goBack()
  await press(button(row(page, '360p'), 'The Night Train'))
  await plays(page)
  // The place was set in the 720p film and must hold for the 360p one. The height shows that it is
  // really the other file, and 39 instead of 40 leaves some room for where playing resumes.
  expect(await film.evaluate((video: HTMLVideoElement) => [video.currentTime > 39, video.videoHeight])).toEqual([
    true,
    360,
  ])
  await page.goBack()

  // The backend hears of that place, for the other devices.
  const told = page.waitForRequest('**/player-box/watch')
  // The wait for the request has begun before this, as the place may be sent as soon as the
  // network is back.
  await page.context().setOffline(false)
  expect((await told).postDataJSON().last_time).toBeGreaterThanOrEqual(40)
  await page.goto('/home/movies/101')
  await page.getByRole('link', { name: 'Watch for free' }).click()
  await plays(page)
  expect(await film.evaluate((video: HTMLVideoElement) => video.currentTime > 39)).toBe(true)
  await openDownloads(page)

  // What plays from the device can be saved for later like any other film.
  await press(button(row(page, '360p'), 'The Night Train'))
  await plays(page)
  await button(page, 'Player menu').press('Enter')
  const saved = page.waitForRequest('**/bookmarks/toggle')
  await page.getByRole('switch', { name: 'Save' }).press('Space')
  expect((await saved).postDataJSON()).toEqual({ type: 'movie', id: 101 })
  await openDownloads(page)

  await choose(page, '720p', 'Delete')
  await press(button(page, 'Yes, I’m sure'))
  await expect.poll(() => row(page).count()).toBe(1)
  // Only the files of the deleted quality go; the other one must still be ready.
  await expect.poll(async () => (await keptFiles(page)).filter(path => path.includes('720p'))).toEqual([])
  await isReady(page, '360p')
})

it('goes on with a film after its tab was closed: in another tab, and without any', async () => {
  const page = await openSignedIn(app, keepsFilms)
  const context = page.context()
  // Opened before the download begins, so that a second tab is there to see it through.
  const other = await context.newPage()
  await openDownloads(other)
  await openFilm(page)
  await download(page, '720p', slowly)
  await row(other).getByText('Downloading').waitFor()
  await page.close()
  await isReady(other)

  // Takes the delay back while the film page opens; the next download sets it again.
  await orderFilms(context, '')
  await openFilm(other)
  await download(other, '360p', slowly)
  // At least one piece must be kept before the last tab closes, or nothing would show that the
  // download was under way.
  await expect.poll(async () => (await pieces(other)).some(path => path.includes('360p'))).toBe(true)
  await other.close()
  // With no tab left, the cache can be read only from within the worker.
  const worker = given(context.serviceWorkers()[0])
  const keptPieces = () =>
    worker.evaluate(async () => {
      const kept = await (await caches.open('downloads')).keys()
      return kept.filter(({ url }) => /360p.*\.ts/.test(url)).length
    })
  await expect.poll(keptPieces).toBe(13)
  // Offline before the new tab opens, so it cannot fetch a missing piece itself and pass for the
  // worker.
  await context.setOffline(true)
  const next = await context.newPage()
  await openDownloads(next)
  await isReady(next, '360p')
})

it('offers the qualities where a link leads to a download', async () => {
  // The address of the player with its first part exchanged, as a link to a download has it.
  const page = await openPlayer(app, {
    ...keepsFilms,
    address: playerAddress('movie:101').replace('/home', '/downloader'),
  })
  await page.getByRole('radio', { name: /720p/ }).waitFor()
})

it('keeps nothing of what was stopped and deleted in the middle of it', async () => {
  const page = await openSignedIn(app, keepsFilms)
  await openFilm(page)
  await download(page, '720p', slowly)
  await openDownloads(page)
  await expect.poll(async () => (await pieces(page)).length).toBeGreaterThan(2)
  await press(button(row(page), /Stop the download/))
  await row(page).getByText('Paused').waitFor()
  const stopped = await pieces(page)
  // Long enough for pieces that were on their way at the stop to arrive. The list must not have
  // grown by them.
  await page.waitForTimeout(answerTime)
  expect(await pieces(page)).toEqual(stopped)

  await press(button(row(page), /Resume/))
  await row(page).getByText('Downloading').waitFor()
  await press(button(page, 'Delete all'))
  await press(button(page, 'Yes, I’m sure'))
  await page.getByText('Nothing downloaded yet').waitFor()
  await page.waitForTimeout(answerTime)
  // All files count here, not only the pieces, so a playlist left behind would fail as well.
  expect(await keptFiles(page)).toEqual([])
})

it('begins a film anew that was cut anew while it was stopped', async () => {
  const page = await openSignedIn(app, keepsFilms)
  await openFilm(page)
  await download(page, '720p', slowly)
  await openDownloads(page)
  await expect.poll(async () => (await pieces(page)).length).toBeGreaterThan(2)
  await press(button(row(page), /Stop the download/))
  await row(page).getByText('Paused').waitFor()
  // Replaces the order for slow pieces too, since both are kept in the same cookie. Only the
  // playlist is affected by the new one.
  await orderFilms(page.context(), 'recut,only=video.m3u8')
  await press(button(row(page), /Resume/))
  await isReady(page)
  // Pieces of the old cut that stayed behind would make this more than 12.
  expect((await pieces(page)).length).toBe(12)
  await press(button(row(page), 'The Night Train'))
  const film = page.locator('main[data-layout] video')
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => Math.round(video.duration))).toBe(71)
})

it('gives room back when there is none left, and stays signed in', async () => {
  const page = await openSignedIn(app, keepsFilms)
  await openFilm(page)
  const device = await page.context().newCDPSession(page)
  // The quota is counted from what is in use at this moment, so “left” is the room that remains
  // whenever it is called.
  const limit = async (left: number) => {
    const { usage = 0 } = await page.evaluate(() => navigator.storage.estimate())
    await device.send('Storage.overrideQuotaForOrigin', { origin: app.address, quotaSize: usage + left })
  }
  // Too little for the film from the start, so the warning comes without a long download. Below,
  // 3,000,000 bytes let it begin, and the room is taken away while it runs.
  await limit(500_000)
  await download(page)
  const warning = page.getByRole('heading', { name: 'Not enough space' })
  await warning.waitFor()
  await press(button(page, 'Close').last())

  await limit(3_000_000)
  await download(page, '720p', slowly)
  await button(page, 'Stop the download').first().waitFor()
  await limit(300_000)
  await warning.waitFor()
  // Tries to store 100,000 characters in another cache, and gives false instead of failing. It
  // turns true when there is room again for something other than films.
  const installs = () =>
    page.evaluate(async () =>
      (await caches.open('files')).put('/trial', new Response('x'.repeat(100_000))).then(
        () => true,
        () => false,
      ),
    )
  await expect.poll(installs).toBe(true)
  await openDownloads(page)
  await row(page).getByText('Failed').waitFor()
})

it('goes on after the browser was killed', async () => {
  // The profile lies in a folder of its own, because the cache has to outlive the browser process.
  const folder = await mkdtemp(join(tmpdir(), 'downloads-'))
  const contexts: BrowserContext[] = []
  const launch = async (path: string, options = {}) => {
    const context = await chromium.launchPersistentContext(folder, {
      executablePath: process.env.CHROMIUM,
      baseURL: app.address,
      ...options,
    })
    context.setDefaultTimeout(patience)
    contexts.push(context)
    // A persistent context usually starts with a page, which is used before a new one is made.
    const [page = await context.newPage()] = context.pages()
    await page.goto(path)
    return page
  }
  // Signs in as usual, but with the browser launched here in place of the shared one.
  const page = await openSignedIn({ ...app, open: launch })
  await openFilm(page)
  await download(page, '720p', slowly)
  await expect.poll(async () => (await pieces(page)).length).toBeGreaterThan(3)
  const device = await page.context().newCDPSession(page)
  // The browser is gone before it can answer, so the failing call is expected and swallowed.
  await device.send('Browser.crash').catch(() => undefined)

  const next = await launch('about:blank')
  // Holds the download still until the kept pieces are counted and the listener is in place.
  await next.context().setOffline(true)
  await openDownloads(next)
  await row(next).getByText('Downloading').waitFor()
  const before = await pieces(next)
  expect(before.length).toBeGreaterThan(3)
  const fetched: string[] = []
  next.context().on('request', request => fetched.push(request.url()))
  await next.context().setOffline(false)
  await isReady(next)
  // What was kept is not fetched again: with 4 pieces on the device, at most 9 more may be asked
  // for.
  expect(fetched.filter(url => /720p.*\.ts/.test(url)).length).toBeLessThanOrEqual(13 - before.length)
  await next.context().close()
  await rm(folder, { recursive: true, force: true })
})

it('waits for the network when it is gone for a while', async () => {
  const page = await openSignedIn(app, keepsFilms)
  await openFilm(page)
  await download(page, '720p', slowly)
  await openDownloads(page)
  await expect.poll(async () => (await pieces(page)).length).toBeGreaterThan(2)
  await page.context().setOffline(true)
  // Longer than the delay of a piece, so requests do fail in this time. The row must still say
  // “Downloading”.
  await page.waitForTimeout(10_000)
  await row(page).getByText('Downloading').waitFor()
  await page.context().setOffline(false)
  // Nothing is pressed after the network returns; the download has to go on by itself.
  await isReady(page)
})

/*
 * Tests how the app moves from one release to the next when its files are kept on the device. Two
 * builds are made once into a temporary folder, and publish copies one of them to the folder that
 * the server reads, so a test can change the release under a running page. Which release a tab
 * runs is found by comparing its main script with the index.html of both builds. The tests then go
 * through offline starts, broken or partial installations, forced updates and tight storage.
 */
import { mkdtempSync } from 'node:fs'
import { cp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { buildApp, button, demandUpdate, isQuiet, openSignedIn, press, useApp } from '../app.ts'
import { film, showTab } from '../watch.ts'

/**
 * Each number is the name of the folder of a build and also its VITE_BUILD_NUMBER.
 */
const builds = [1, 2] as const

const folder = mkdtempSync(join(tmpdir(), 'releases-'))
const served = join(folder, 'served')

/** From now on the server has this release, and nothing of the one before. */
async function publish(number: (typeof builds)[number]): Promise<void> {
  // Emptied first, because cp only adds and overwrites, and files of the former release would
  // remain. force covers the first call, when there is no such folder yet.
  await rm(served, { recursive: true, force: true })
  await cp(join(folder, String(number)), served, { recursive: true })
}

beforeAll(async () => {
  for (const number of builds) {
    await buildApp(join(folder, String(number)), { VITE_BUILD_NUMBER: String(number), VITE_STORE: 'web' })
  }
})
afterAll(() => rm(folder, { recursive: true }))
const app = useApp(served)
// Puts release 1 back before each test, whatever the one before has published, changed or deleted.
beforeEach(() => publish(1))

/** Opens the app in a browser that has it on the device from then on. */
async function firstVisit(): Promise<Page> {
  const page = await app.open('/', { locale: 'en-US', serviceWorkers: 'allow' })
  await page.waitForFunction(() => navigator.serviceWorker.controller)
  return page
}

/** The release that runs in a tab, told by its main file. */
async function releaseOf(page: Page): Promise<number | undefined> {
  const running = await page.locator('script[type=module]').getAttribute('src')
  const mainFiles = await Promise.all(builds.map(mainFileOf))
  // When the script belongs to neither build, indexOf gives -1 and the result is undefined, which
  // no expectation of 1 or 2 accepts.
  return builds[mainFiles.indexOf(running ?? '')]
}

/**
 * Reads the build folder and not the served one, so the name can still be had after another
 * release was published.
 */
async function mainFileOf(build: number): Promise<string> {
  const document = await readFile(join(folder, String(build), 'index.html'), 'utf8')
  // Expects src after type in the same tag: from type="module" crossorigin src="/assets/main.js"
  // it takes /assets/main.js.
  return /type="module"[^>]* src="([^"]+)"/.exec(document)?.[1] ?? ''
}

it('starts without a connection from the second visit on, and keeps nothing of the backend', async () => {
  const page = await firstVisit()
  // Calls the backend once, so that there is an answer that could be kept, and then counts the
  // entries of all caches whose address contains /api/ or /media/.
  const calls = await page.evaluate(async () => {
    await fetch('/api/v1/basic/boot')
    const caches = await globalThis.caches.keys()
    const files = await Promise.all(caches.map(async name => (await globalThis.caches.open(name)).keys()))
    return files.flat().filter(({ url }) => /\/(api|media)\//.test(url)).length
  })
  expect(calls).toBe(0)

  await page.context().setOffline(true)
  const next = await page.context().newPage()
  await next.goto('/privacyPolicy')
  await next.getByRole('heading', { name: 'Privacy policy' }).waitFor()
  // Offline the fetch has to reject, which catch turns into this text. An answer out of a cache
  // would give something else.
  expect(await next.evaluate(() => fetch('/api/v1/basic/boot').catch(() => 'no answer'))).toBe('no answer')
})

it('tries again when the first visit was on a bad line', async () => {
  // Takes away files that the installation needs, so that it fails halfway.
  await rm(join(served, 'avatars'), { recursive: true })
  const page = await app.open('/', { locale: 'en-US', serviceWorkers: 'allow' })
  // Both halves are needed: before the worker is registered there is no registration either, and
  // only the cache shows that an installation had begun.
  const hasFailed = async () =>
    (await caches.has('files')) && (await navigator.serviceWorker.getRegistration()) === undefined
  await expect.poll(() => page.evaluate(hasFailed)).toBe(true)
  await publish(1)
  // Hiding and showing the tab is what makes the app try again, now that all the files are there.
  await showTab(page, 'hidden')
  await showTab(page, 'visible')
  await page.waitForFunction(() => navigator.serviceWorker.controller)
})

it('keeps a new release for the next start, and the files of the old one until then', async () => {
  const page = await firstVisit()
  await publish(2)
  await page.reload()
  const isWaiting = async () => Boolean((await navigator.serviceWorker.getRegistration())?.waiting)
  await expect.poll(() => page.evaluate(isWaiting)).toBe(true)
  await page.reload()
  // The new release is installed and waiting, yet a reload must still start the old one as long as
  // a tab uses it.
  expect(await releaseOf(page)).toBe(1)

  const context = page.context()
  await page.close()
  const next = await context.newPage()
  // The new release takes over a moment after the last tab has closed.
  const start = async () => {
    // Leaves the app first, since a tab that stays in it would keep the old service worker in
    // charge at each attempt.
    await next.goto('about:blank')
    await next.goto('/')
    return releaseOf(next)
  }
  await expect.poll(start, { interval: 500 }).toBe(2)
  // Once release 2 runs, the main file of release 1 must be gone from the caches.
  const kept = await next.evaluate(async file => (await caches.match(file)) !== undefined, await mainFileOf(1))
  expect(kept).toBe(false)
})

it('keeps no document of another release, and takes the new one once it is all there', async () => {
  const page = await firstVisit()
  await publish(2)
  // Mixes the releases: the files are those of 2, but the document, plain and compressed, is that
  // of 1.
  for (const file of ['index.html', 'index.html.br']) await cp(join(folder, '1', file), join(served, file))
  const update = () =>
    page.evaluate(async () => {
      const registration = await navigator.serviceWorker.getRegistration()
      await registration?.update()
      // Takes the worker that update has found, then looks every 50 ms until it is no longer
      // installing. It ends as 'installed' when all was well, and as 'redundant' when the
      // installation failed.
      const next = registration?.installing ?? registration?.waiting
      while (next?.state === 'installing') await new Promise(resolve => setTimeout(resolve, 50))
      return next?.state
    })
  expect(await update()).toBe('redundant')
  // The compressed copy still holds the document of release 1, so it goes before the plain one is
  // overwritten with a page that is not the app.
  await rm(join(served, 'index.html.br'))
  await writeFile(join(served, 'index.html'), '<h1>Back soon</h1>')
  expect(await update()).toBe('redundant')
  await publish(2)
  expect(await update()).toBe('installed')
})

it('leads out of a forced update by the button, while another tab goes on with the old release', async () => {
  const other = await firstVisit()
  await publish(2)
  // Applies to the whole context and so to both tabs, but other is not reloaded and goes on
  // running.
  await demandUpdate(other.context())
  const page = await other.context().newPage()
  await page.goto('/')
  // This page comes in a file of its own, which the server no longer has.
  await page.getByRole('heading', { name: 'Time for an update' }).waitFor()
  await page.goto('/privacyPolicy')
  await button(page, 'Update now').waitFor()
  // While a test watches, a request in the middle of the change keeps the old service worker alive for minutes.
  for (const tab of [other, page]) await tab.waitForFunction(isQuiet)
  await press(button(page, 'Update now'))
  await page.waitForURL(address => address.pathname !== '/forceUpdate')
  await expect.poll(() => releaseOf(page)).toBe(2)

  const type = (file: string) => fetch(file).then(answer => answer.headers.get('Content-Type'))
  // The server has only release 2 by now, so this file has to come from the device. The type is
  // checked because a page of HTML in its place would be an answer too.
  expect(await other.evaluate(type, await mainFileOf(1))).toContain('javascript')
})

it('stays with the newest release after it was fetched by a forced reload', async () => {
  const page = await firstVisit()
  await publish(2)
  const browser = await page.context().newCDPSession(page)
  // Listens for load before the reload is sent. ignoreCache goes past the service worker, so the
  // page comes straight from the server.
  await Promise.all([page.waitForEvent('load'), browser.send('Page.reload', { ignoreCache: true })])
  expect(await releaseOf(page)).toBe(2)
  await page.waitForFunction(() => navigator.serviceWorker.controller)
  // An ordinary reload goes through the service worker again, and may not bring release 1 back
  // from the device.
  await page.reload()
  expect(await releaseOf(page)).toBe(2)
})

it('says so when the newest release is still too old, or cannot be had', async () => {
  const page = await firstVisit()
  // The server still has release 1 here, so pressing the button finds nothing newer. After the
  // folder is deleted the same button meets a failure to load, which has a message of its own.
  await demandUpdate(page.context())
  await page.reload()
  const update = button(page, 'Update now')
  await press(update)
  await page.getByText('The new version has not arrived here yet').waitFor()
  await rm(served, { recursive: true })
  await press(update)
  await page.getByText('The new version could not be loaded').waitFor()
})

it('leads out of a forced update on a device that has room for one release only', async () => {
  const page = await firstVisit()
  await publish(2)
  await demandUpdate(page.context())
  const { usage = 0 } = await page.evaluate(() => navigator.storage.estimate())
  const client = await page.context().newCDPSession(page)
  // Leaves 200,000 bytes above what release 1 takes up. The update has to get by without storing
  // both releases side by side.
  await client.send('Storage.overrideQuotaForOrigin', { origin: app.address, quotaSize: usage + 200_000 })
  await page.reload()
  await press(button(page, 'Update now'))
  await expect.poll(() => releaseOf(page)).toBe(2)
})

it('offers to load the app anew where nothing keeps the files of a release that is gone', async () => {
  const page = await openSignedIn(app)
  const lose = (files: string) => page.route(files, route => route.fulfill({ status: 404 }))
  const [offer, share] = [button(page, 'Reload'), button(page, 'Share').first()]
  await page.goto('/home/movies/101')
  await share.waitFor()
  // Set only after the page stands, so that what fails is a file fetched later, at the press on
  // Share.
  await lose('**/assets/**')
  await press(share)
  await offer.waitFor()
  await page.unroute('**/assets/**')
  await press(offer)
  await offer.waitFor({ state: 'hidden' })
  await press(share)
  await page.getByRole('dialog').waitFor()

  // The same offer has to come when the file that fails is needed by the player itself, with no
  // press before it.
  await lose('**/assets/HlsStream*')
  await page.goto(film)
  await offer.waitFor()
})

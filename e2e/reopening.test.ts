/*
 * Checks that the app comes back as it was left: after the browser was closed, after a forced
 * reload and after an ordinary one. The first test opens one profile folder on disk twice in a
 * row, so the second browser finds what the first has stored; the folder is removed when all tests
 * are done. The other tests get their pages from the helpers in app.ts and compare what a page
 * shows before and after. What is restored takes a moment to appear, so texts and places are
 * polled rather than read once.
 */
import { mkdtempSync } from 'node:fs'
import { readdir, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from 'playwright'
import { SearchItem } from 'shared/models/SearchItem.ts'
import type { SearchCache } from 'shared/resources/cacheProvider/SearchCache.ts'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, newcomer, openSignedIn, patience, press, scriptOf, scrollTo, signIn, useApp } from './app.ts'

/**
 * Only a type. The variable exists in a page once the script text has been added there, so it may
 * be used only inside evaluate.
 */
declare global {
  var recent: { readonly SearchCache: typeof SearchCache }
}

const app = useApp()
const profile = mkdtempSync(join(tmpdir(), 'profile-'))
let recentSearches: string
beforeAll(async () => {
  // The app's own code for recent searches: no page of the app shows them yet.
  recentSearches = await scriptOf('shared/resources/cacheProvider/SearchCache.ts', 'recent')
})
afterAll(() => rm(profile, { recursive: true }))

/** The browser of one person, with all that it has kept since the last time. */
async function openBrowser() {
  // A persistent context keeps cookies, storage and service workers in the profile folder, which
  // is how a second browser knows what the first has done.
  const context = await chromium.launchPersistentContext(profile, {
    executablePath: process.env.CHROMIUM,
    baseURL: app.address,
    viewport: { width: 1200, height: 800 },
  })
  context.setDefaultTimeout(patience)
  // A persistent context normally starts with a page of its own; a second page is opened only if
  // it has none.
  const page = context.pages()[0] ?? (await context.newPage())
  const errors: Error[] = []
  page.on('pageerror', error => errors.push(error))
  return { context, page, errors }
}

/** What the app has stored, as it lies on the disk. */
async function storedBytes(): Promise<string> {
  const folders = ['IndexedDB', 'Local Storage', 'Session Storage'].map(name => join(profile, 'Default', name))
  // readdir rejects for a folder that does not exist, so a store that the browser never made fails
  // the test instead of passing for one without secrets.
  const entries = await Promise.all(folders.map(path => readdir(path, { recursive: true, withFileTypes: true })))
  const files = entries.flat().filter(entry => entry.isFile())
  // Latin-1 turns every byte into one character, so binary files can be searched as text. Without
  // the zero bytes, a stored "T\0h\0e\0" reads "The".
  const contents = await Promise.all(files.map(({ parentPath, name }) => readFile(join(parentPath, name), 'latin1')))
  // Some texts take two bytes for each letter.
  return contents.join('\n').replaceAll('\0', '')
}

it('remembers settings, account and searches without a connection, and keeps the account unreadable', async () => {
  const film = SearchItem.create({ id: 3, type: 'movie', original_title: 'The Night Train' })
  const first = await openBrowser()
  await first.page.goto('/')
  await press(first.page.getByText('فارسی'))
  await press(button(first.page, 'ادامه'))
  await press(button(first.page, 'رد کردن معرفی'))
  await first.page.waitForURL('**/signIn')
  // The wait begins before the sign-in, as an answer that came earlier would be missed.
  const verified = first.page.waitForResponse('**/otp-code/verify')
  await signIn(first.page)
  const { token, user } = (await (await verified).json()).data
  await first.page.addScriptTag({ content: recentSearches })
  await first.page.evaluate(item => recent.SearchCache.writeItem(item), film)
  // The second browser loads the app without a connection, which works only if a service worker
  // was already in charge here.
  await first.page.waitForFunction(() => navigator.serviceWorker.controller)
  // Two browsers cannot use one profile at the same time, so this one has to be closed before the
  // next is opened.
  await first.context.close()

  const stored = await storedBytes()
  // That the film's title is found shows that the search through the files works; without it, the
  // missing secrets below would prove nothing.
  expect(stored).toContain('The Night Train')
  for (const secret of [token, user.mobile, user.email, user.fullname]) expect(stored).not.toContain(secret)

  const { context, page, errors } = await openBrowser()
  await context.setOffline(true)
  // A request is seen even when it cannot be answered. Offline, the page can know this address
  // only from the account that it kept.
  const picture = page.waitForRequest(user.avatar[0].url)
  await page.goto('/')
  await page.getByRole('heading', { name: 'خانه' }).waitFor()
  await picture
  expect(await page.locator('html').getAttribute('dir')).toBe('rtl')
  await page.addScriptTag({ content: recentSearches })
  expect(await page.evaluate(() => recent.SearchCache.readAll())).toEqual([film])
  await press(button(page, 'حالت آفلاین'))
  await page.waitForURL('**/downloadManagement')
  expect([...first.errors, ...errors]).toEqual([])
  await context.close()
})

it('lets a page that was reloaded by force go on without a connection', async () => {
  const page = await app.open('/', { serviceWorkers: 'allow' })
  await page.waitForFunction(() => navigator.serviceWorker.controller)
  const browser = await page.context().newCDPSession(page)
  // A reload that ignores the cache also bypasses the service worker, so the new page starts
  // without a controller. The wait after it ends only when the worker has taken over the page, and
  // going offline before that would leave the app without its files.
  await Promise.all([page.waitForEvent('load'), browser.send('Page.reload', { ignoreCache: true })])
  await page.waitForFunction(() => navigator.serviceWorker.controller)
  await page.context().setOffline(true)
  await press(page.getByText('فارسی'))
  await press(button(page, 'ادامه'))
  await button(page, 'رد کردن معرفی').waitFor()
})

it('is as it was when a phone has thrown it out of its memory: search, tab, place, filter and what was typed', async () => {
  const page = await openSignedIn(app, { number: newcomer() })
  const field = page.getByRole('textbox')
  const found = page.getByRole('status').getByText(/^\d+ results?$/)
  const tab = (name: string) => page.getByRole('tab', { name })
  await page.goto('/searchRoot')
  await field.fill('A Word a Day')
  await found.waitFor()
  await press(page.getByRole('link', { name: 'A Word a Day' }).first())
  await press(tab('Episodes'))
  const episode = page.getByText('S01E30')
  await scrollTo(episode)
  await page.reload()
  // The top edge of the episode, or undefined while it is not drawn. Undefined fails the
  // comparison with 0, so the poll goes on until the episode is there.
  const place = async () => (await episode.boundingBox())?.y
  await expect.poll(place).toBeGreaterThan(0)
  expect(await place()).toBeLessThan(800)

  await press(tab('Comments'))
  await field.fill('One word is')
  await page.reload()
  await expect.poll(() => field.inputValue()).toBe('One word is')
  // A reload keeps the history, so this leads back to the search. Its field must show its own
  // text, not the comment typed on the page after it.
  await page.goBack()
  await expect.poll(() => field.inputValue()).toBe('A Word a Day')
  await found.waitFor()

  await page.goto('/leitnerRoot/leitnerWordList/ARACBQ')
  const learned = button(page, 'Learned words')
  await press(learned)
  await page.reload()
  await expect.poll(() => learned.getAttribute('aria-pressed')).toBe('true')
})

it('opens a box again at the words where it was left', async () => {
  const page = await openSignedIn(app)
  await page.goto('/leitnerRoot/userLeitners/1024')
  const word = page.getByRole('link', { name: 'plate' })
  await scrollTo(word)
  // Without a box the place is -1. If the word was left at 300, that gives a distance of 301 and
  // the poll goes on, while a word at 320 gives 20 and passes.
  const place = async () => (await word.boundingBox())?.y ?? -1
  const left = await place()
  await page.reload()
  await expect.poll(async () => Math.abs((await place()) - left)).toBeLessThan(50)
})

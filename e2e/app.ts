import { execFile } from 'node:child_process'
import { setTimeout as sleep } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'
import { promisify } from 'node:util'
import {
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  chromium,
  type Locator,
  type Page,
  type Request,
} from 'playwright'
import { knownMobile } from 'sandbox/accounts.ts'
import { serveSandbox } from 'sandbox/serve.ts'
import { build, type Rollup } from 'vite'
import { afterAll, afterEach, beforeAll, beforeEach, expect } from 'vitest'
import { defaultSettings } from '../scripts/tools.mjs'
import type { begin } from './session.ts'
import { giveVoice } from './voice.ts'

declare global {
  var session: { readonly begin: typeof begin }
}

interface Device extends BrowserContextOptions {
  /** Whether the affiliate programme is offered ten seconds after home has opened: it would interrupt all others. */
  readonly isOffered?: boolean
  /** Whether the app fetches all its pages ahead, for those who lose the connection. It costs more than most journeys. */
  readonly fetchesAhead?: boolean
  /** Whether the device lacks an English voice. */
  readonly isMute?: boolean
}

/** The built app with its own local backend, and a browser to use it with. */
export interface RunningApp {
  readonly address: string
  readonly browser: Browser
  /** Opens the app as a new visitor of its own. What needs the service worker asks for it: `serviceWorkers: 'allow'`. */
  open(path: string, options?: Device): Promise<Page>
  /** Sends all visitors away. What they left open would slow down those who come next. */
  closePages(): Promise<unknown>
  close(): Promise<void>
}

export const builtApp = process.env.TAVIK_DIST || fileURLToPath(new URL('../material_app/dist', import.meta.url))

/** Builds the app with these settings into a folder of its own, as a release would be. */
export async function buildApp(folder: string, settings: Readonly<Record<string, string>>): Promise<void> {
  const root = fileURLToPath(new URL('..', import.meta.url))
  const env = { ...process.env, NODE_ENV: 'production', ...defaultSettings, ...settings }
  // Whatever else is being built just now goes to another folder.
  const args = ['build', 'material_app', '--logLevel', 'error', '--bypass-lock', '--emptyOutDir', '--outDir', folder]
  await promisify(execFile)(process.execPath, ['node_modules/vite/bin/vite.js', ...args], { cwd: root, env })
}

/** A module of ours as a script for any page, which then finds its exports under this name. */
export async function scriptOf(module: string, name: string): Promise<string> {
  const entry = fileURLToPath(import.meta.resolve(module))
  const options = { write: false, lib: { entry, formats: ['iife' as const], name } }
  const [built] = (await build({ configFile: false, logLevel: 'error', build: options })) as Rollup.RollupOutput[]
  return built?.output[0].code ?? ''
}

/** Runs in the browser, as if the offer had been made before. */
function rememberOffer(): void {
  if (location.protocol === 'about:') return
  const box = 'AppSettingBox'
  const opening = indexedDB.open(box, 1)
  opening.onupgradeneeded = () => opening.result.createObjectStore(box)
  opening.onsuccess = () => {
    opening.result.transaction(box, 'readwrite').objectStore(box).put('true', 'visitedAffiliateEarnDialog')
    opening.result.close()
  }
}

/** In milliseconds: pages take their time where other programs keep the machine busy. */
export const patience = 60_000

/** Runs in the browser, as if its user had asked it to save data. */
const saveData = () => Object.defineProperty(navigator, 'connection', { value: { saveData: true } })

const touchScreens = new WeakSet<BrowserContext>()

export async function startApp(appFolder = builtApp): Promise<RunningApp> {
  const served = await serveSandbox({ port: 0, appFolder })
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: process.env.CHROMIUM_ARGS?.split(' '),
  })
  return {
    address: served.address,
    browser,
    async open(path, { isOffered, fetchesAhead, isMute, ...options } = {}) {
      const context = await browser.newContext({
        baseURL: served.address,
        locale: 'fa-IR',
        serviceWorkers: 'block',
        ...options,
      })
      context.setDefaultTimeout(patience)
      if (options.hasTouch) touchScreens.add(context)
      if (!isOffered) await context.addInitScript(rememberOffer)
      if (!fetchesAhead) await context.addInitScript(saveData)
      if (!isMute) await context.addInitScript(giveVoice)
      const page = await context.newPage()
      await page.goto(path)
      return page
    },
    // What a journey does with answers may go on as its page closes.
    closePages: () =>
      Promise.all(
        browser.contexts().map(async context => {
          for (const page of context.pages()) await page.unrouteAll({ behavior: 'ignoreErrors' })
          await context.close()
        }),
      ),
    async close() {
      await browser.close()
      await served.close()
    },
  }
}

/** The app, or another build, for the journeys of one file. Each begins without the visitors of those before. */
export function useApp(appFolder?: string): RunningApp {
  const app = {} as RunningApp
  // Some files let their journeys run side by side.
  let running = 0
  beforeAll(async () => {
    Object.assign(app, await startApp(appFolder))
  })
  beforeEach(() => {
    running++
  })
  afterEach(async () => {
    running--
    if (running === 0) await app.closePages()
  })
  afterAll(() => app.close())
  return app
}

/** The button with exactly this name, anywhere on the page or within a part of it. */
export const button = (within: Page | Locator, name: string | RegExp): Locator =>
  within.getByRole('button', { name, exact: true })

/** The app takes two presses within less than this for a double tap. In milliseconds. */
const pace = 400
const lastPresses = new WeakMap<Page, number>()

/** Presses with the finger or mouse of a person, and at their pace: tests alone are faster than the app expects. */
export async function press(target: Locator): Promise<void> {
  const page = target.page()
  await sleep((lastPresses.get(page) ?? 0) + pace - Date.now())
  await (touchScreens.has(page.context()) ? target.tap() : target.click())
  lastPresses.set(page, Date.now())
}

/** Draws a finger over the middle of this, slowly, and lets it rest before it leaves. */
export async function drag(target: Locator, [across, down]: readonly [number, number]): Promise<void> {
  const page = target.page()
  const box = await target.boundingBox()
  if (!box) throw new Error(`${target} is not on the screen`)
  const client = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', share?: number) => {
    const at = (share = 0) => ({
      x: box.x + box.width / 2 + across * share,
      y: box.y + box.height / 2 + down * share,
    })
    return client.send('Input.dispatchTouchEvent', { type, touchPoints: share === undefined ? [] : [at(share)] })
  }
  await touch('touchStart', 0)
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', step / 10)
    await sleep(30)
  }
  await sleep(150)
  await touch('touchEnd')
}

/** Scrolls until this is there: lists come a few items at a time, and lose what is far from the screen. */
export async function scrollTo(target: Locator): Promise<void> {
  const box = target.page().locator('main [data-scroll-content]:visible').locator('..')
  const isThere = async () => {
    if (await target.count()) return true
    await box.evaluate(async box => {
      const isAtEnd = box.scrollTop + box.clientHeight > box.scrollHeight - 2
      box.scrollTo(0, isAtEnd ? 0 : box.scrollTop + 600)
      for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame)
    })
    return false
  }
  await expect.poll(isThere).toBe(true)
  await target.scrollIntoViewIfNeeded()
}

/** Orders trouble or an odd answer for these requests: `docs/local-backend.md` has the words. An empty wish ends it. */
export async function order(page: Page, requests: string, wish: string): Promise<void> {
  await page.unroute(requests)
  if (!wish) return
  await page.route(requests, route => route.continue({ headers: { ...route.request().headers(), 'X-Sandbox': wish } }))
}

/** Keeps these requests waiting. What it gives back lets them go on, and resolves when the page has shown the answers. */
export async function holdBack(page: Page, requests: string | RegExp): Promise<() => Promise<void>> {
  const held: Request[] = []
  let letGo = () => {}
  const isLetGo = new Promise<void>(resolve => {
    letGo = resolve
  })
  await page.route(requests, async route => {
    held.push(route.request())
    await isLetGo
    await route.continue()
  })
  return async () => {
    letGo()
    for (const request of held) await (await request.response())?.finished()
    await nextFrames(page)
  }
}

/** Until the page has drawn what it knows by now. */
const nextFrames = (page: Page) =>
  page.evaluate(async () => {
    for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame)
  })

/** The backend no longer serves release 1. */
export const demandUpdate = (context: BrowserContext): Promise<unknown> =>
  context.route('**/basic/boot', route =>
    route.fulfill({
      json: { status: true, data: { version: '2.0.0', build_number: 2, minimum_build_number_to_force_update: 2 } },
    }),
  )

/** The account of the local backend that has some history. Any other number is a new user. */
export const sampleNumber = `0${knownMobile}`

let newcomers = 0

/** Somebody of their own: they have watched nothing, and begin with one empty box. */
export const newcomer = () => `0936000${1000 + newcomers++}`

/** Signs in as a person does: number, then the code from the message. */
export async function signIn(page: Page, number = sampleNumber): Promise<void> {
  await page.goto('/signIn')
  const answer = page.waitForResponse('**/auth/sign-in/mobile')
  await page.locator('input[type=tel]').fill(number)
  await page.keyboard.press('Enter')
  const { data } = await (await answer).json()
  await page.waitForURL('**/verify')
  const codeField = page.locator('input[autocomplete=one-time-code]')
  await codeField.fill(String(data.code))
  // The address changes earlier, while the way back is still being cleared.
  await codeField.waitFor({ state: 'detached' })
}

export async function signOut(page: Page): Promise<void> {
  await page.goto('/home/account')
  await press(button(page, 'Sign out'))
  await press(button(page, 'Yes, sign out'))
  // The address changes earlier, while the way back is still being cleared.
  await page.locator('input[type=tel]').waitFor()
}

export interface Visitor extends Device {
  readonly language?: 'fa' | 'en'
  /** The sample user, if nobody else. */
  readonly number?: string
}

let sessionScript: Promise<string> | undefined

/** A phone on which somebody is signed in already. It shows nothing yet: the journey begins where the test goes. */
export async function openSignedIn(
  app: RunningApp,
  { language = 'en', number = sampleNumber, ...options }: Visitor = {},
) {
  sessionScript ??= scriptOf('./session.ts', 'session')
  const script = await sessionScript
  // Any file of the app's address will do: what the device keeps belongs to the address.
  const page = await app.open('/icon.svg', { viewport: { width: 400, height: 800 }, ...options })
  await page.evaluate(script)
  await page.evaluate(([number, language]) => session.begin(number, language), [number, language] as const)
  return page
}

/**
 * Opens a page and waits until the app asks for nothing more by itself: the last of it comes seconds after the start. A
 * page that still asks would meet the trouble that is ordered for the next start.
 */
export async function openQuietly(page: Page, address: string): Promise<void> {
  const last = page.waitForResponse('**/in-app-notifications/types')
  await page.goto(address)
  await last
  await page.waitForFunction(isQuiet)
}

/** Runs in the browser: nothing has arrived for a while. */
export const isQuiet = () => {
  const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
  return performance.now() - Math.max(...files.map(({ responseEnd }) => responseEnd)) > 1500
}

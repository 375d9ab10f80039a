/*
 * Measures what a new guest and a signed-in user wait for on a slow line. Both visits go through
 * one line that counts requests and bytes, and each returns its part of the figures, which
 * together fill the table of limits. Times are taken inside the page, from its opening or from the
 * marks that watchClock leaves at a press, so that script has to be added before the page is
 * opened. The limits are only printed beside the results: a figure above its limit stops nothing.
 */
import type { Page } from 'playwright'
import { button, openSignedIn, type RunningApp, type Visitor } from '../../e2e/app.ts'
import { openingTime, watchClock } from './player.ts'
import { type SlowLine, slowLine } from './slowLine.ts'

const phone = { viewport: { width: 400, height: 800 }, hasTouch: true, isMobile: true } as const

/** What is measured on a slow line, with the most that it may come to. */
const limits = {
  'Guest: first button, s': 2,
  'Guest: from a tap on a language to its texts, s': 0.6,
  'Home, nothing kept on the device, s': 3,
  // Two answers of the backend, one after the other.
  'Home, all kept, s': 1.2,
  'From a tap on a film to its page, s': 0.5,
  'From "watch" to a moving picture, s': 2,
  'From "test yourself" to the first question, s': 0.5,
  'Until the app is kept: requests': 150,
  'Until the app is kept: MB': 1.6,
  'Until the app is kept: s': 30,
}
type Figures = Record<keyof typeof limits, number>

/** Seconds until this can be seen, since the page was asked for, or since the last press. */
async function shows(page: Page, part: string, since: 'opening' | 'press' = 'press'): Promise<number> {
  const time = await page.waitForFunction(
    ([part, since]) => {
      // Being in the document is not enough: one match must be visible and have a height.
      const isThere = [...document.querySelectorAll(part)].some(
        element =>
          element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
          element.getBoundingClientRect().height > 0,
      )
      const start = since === 'press' ? performance.getEntriesByName('press').at(-1)?.startTime : 0
      // Undefined keeps the wait going, also while no press has been marked. Otherwise the answer
      // is the time passed, in milliseconds.
      return isThere && start !== undefined ? performance.now() - start : undefined
    },
    [part, since] as const,
    { polling: 'raf' },
  )
  return Number(await time.jsonValue()) / 1000
}

async function guest(app: RunningApp, { address, files }: SlowLine): Promise<Partial<Figures>> {
  const page = await app.open('about:blank', {
    ...phone,
    baseURL: address,
    serviceWorkers: 'allow',
    fetchesAhead: true,
  })
  await page.addInitScript(watchClock)
  // The line goes on counting through all runs, so a copy from before the visit is subtracted at
  // the end.
  const before = { ...files }
  // Returns as soon as the answer begins, so that the wait for the button starts while the page
  // still loads.
  await page.goto('/', { waitUntil: 'commit' })
  const first = await shows(page, '#root button', 'opening')
  await page.getByText('فارسی').tap()
  const language = await shows(page, ':root[lang=fa] #root h1')
  await page.evaluate(() => navigator.serviceWorker.ready)
  // Read before the wait for a quiet network: the seconds end when the service worker is ready,
  // while requests and bytes include what still follows.
  const kept = await page.evaluate(() => performance.now() / 1000)
  await page.waitForLoadState('networkidle')
  await page.context().close()
  return {
    'Guest: first button, s': first,
    'Guest: from a tap on a language to its texts, s': language,
    'Until the app is kept: requests': files.requests - before.requests,
    'Until the app is kept: MB': (files.bytes - before.bytes) / 1e6,
    'Until the app is kept: s': kept,
  }
}

/** Long enough for a look at the page, and too short for all that is fetched ahead. */
const look = 1500

async function user(app: RunningApp, { address }: SlowLine): Promise<Partial<Figures>> {
  const visitor: Visitor = { ...phone, baseURL: address, serviceWorkers: 'allow', fetchesAhead: true }
  // Each call signs in anew, so the home page and the box don't profit from each other's visit.
  const open = async (path: string) => {
    const page = await openSignedIn(app, visitor)
    // What comes before a film is not what is measured.
    await page.context().addCookies([{ name: 'sandbox', value: 'refuse%2Conly=words-world', url: address }])
    await page.context().addInitScript(watchClock)
    await page.goto(path, { waitUntil: 'commit' })
    return page
  }
  const filmLink = 'main a[href*="/movies/101"]'
  const page = await open('/home')
  const home = await shows(page, filmLink, 'opening')
  await page.waitForTimeout(look)
  await page.locator(filmLink).first().tap()
  const watch = page.getByRole('link', { name: /watch/i }).first()
  const film = await shows(page, 'main [role=tablist]')
  await page.waitForTimeout(look)
  // openingTime counts milliseconds, the limits seconds.
  const picture = (await openingTime(page, () => watch.tap())) / 1000
  await page.evaluate(() => navigator.serviceWorker.ready)
  // A second page in the same context shares its service worker and cache. Only after the worker
  // is ready can this opening stand for "all kept", and the first page is closed so that it
  // doesn't load beside it.
  const next = await page.context().newPage()
  await page.close()
  await next.goto('/home', { waitUntil: 'commit' })
  const keptHome = await shows(next, filmLink, 'opening')
  await next.context().close()

  const learner = await open('/leitnerRoot/tavikLeitners/2')
  await button(learner, 'Test yourself').waitFor()
  await learner.waitForTimeout(look)
  await button(learner, 'Test yourself').tap()
  // The timer stands for the question: its appearance ends the measurement.
  const question = await shows(learner, '[role=timer]')
  await learner.context().close()
  return {
    'Home, nothing kept on the device, s': home,
    'Home, all kept, s': keptHome,
    'From a tap on a film to its page, s': film,
    'From "watch" to a moving picture, s': picture,
    'From "test yourself" to the first question, s': question,
  }
}

/** The best of three runs: other programs disturb some of them. */
export async function firstMinute(app: RunningApp, runs = 3): Promise<string[]> {
  const line = await slowLine(app.address)
  const all: Partial<Figures>[] = []
  // One visit after the other, since they share the line and its counters. The two halves together
  // make one full set.
  for (let run = 0; run < runs; run++) all.push({ ...(await guest(app, line)), ...(await user(app, line)) })
  line.close()
  return Object.entries(limits).map(([name, limit]) => {
    // The best is chosen for each figure by itself, so the printed values may come from different
    // runs: 2.3, 1.9 and 2.1 give 1.90. A figure that a run lacks counts as infinite and cannot
    // win.
    const best = Math.min(...all.map(figures => figures[name as keyof Figures] ?? Number.POSITIVE_INFINITY))
    return `${name}: ${best.toFixed(limit < 100 ? 2 : 0)} (at most ${limit})`
  })
}

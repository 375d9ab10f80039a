import { statSync } from 'node:fs'
import { join } from 'node:path'
import type { BrowserContext, Page } from 'playwright'
import { builtApp, openSignedIn, type RunningApp } from '../../e2e/app.ts'

const phone = { viewport: { width: 400, height: 800 }, hasTouch: true, isMobile: true }

/** Script and style, as they are sent, that come before this part of the page shows. */
async function weight(page: Page, address: string, part: string): Promise<string> {
  const loaded = new Set<string>()
  page.on('response', answer => loaded.add(new URL(answer.url()).pathname))
  await page.goto(address)
  await page.locator(part).first().waitFor()
  const needed = [...loaded].filter(path => /\.(js|css)$/.test(path))
  await page.context().close()
  const sizes = needed.map(path => statSync(join(builtApp, `${path}.br`)).size)
  return `${Math.round(sizes.reduce((sum, size) => sum + size, 0) / 1024)} KB (at most 250)`
}

/** Seconds until there is something to press, on a slow phone with a slow connection. */
async function visit(context: BrowserContext): Promise<number> {
  const page = await context.newPage()
  const slow = await context.newCDPSession(page)
  await slow.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await slow.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: 1_600_000 / 8,
    uploadThroughput: 750_000 / 8,
  })
  await page.addInitScript(() => {
    new MutationObserver((_, watch) => {
      if (!document.querySelector('button')) return
      watch.disconnect()
      requestAnimationFrame(() => performance.mark('useful'))
    }).observe(document, { childList: true, subtree: true })
  })
  await page.goto('/', { waitUntil: 'commit' })
  const useful = await page.waitForFunction(() => performance.getEntriesByName('useful')[0]?.startTime)
  const seconds = Number(await useful.jsonValue()) / 1000
  await slow.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  await page.evaluate(() => navigator.serviceWorker.ready)
  await page.waitForLoadState('networkidle')
  await page.close()
  return seconds
}

async function times(app: RunningApp): Promise<string> {
  const firsts: number[] = []
  const seconds: number[] = []
  for (let run = 0; run < 3; run++) {
    const context = await app.browser.newContext({ baseURL: app.address, locale: 'fa-IR', ...phone })
    firsts.push(await visit(context))
    seconds.push(await visit(context))
    await context.close()
  }
  const best = (all: number[]) => Math.min(...all).toFixed(2)
  return `${best(firsts)} s (at most 3), on the second visit ${best(seconds)} s (at most 1)`
}

export const firstScreen = async (app: RunningApp): Promise<string[]> => [
  `Script and style of the first screen: ${await weight(await app.open('about:blank', phone), app.address, 'button')}`,
  `Script and style of home, signed in: ${await weight(await openSignedIn(app, phone), '/home', 'main h2')}`,
  `First useful screen on a slow phone: ${await times(app)}`,
]

import { openSignedIn, type RunningApp } from '../../e2e/app.ts'

const phone = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true } as const

/** Two and a half screens each time: further parts of the page arrive on the way. */
const scroll = { x: 200, y: 600, yDistance: -2400, speed: 1600, gestureSourceType: 'mouse' } as const

interface TraceEvent {
  readonly name: string
  readonly pid: number
  readonly tid: number
  /** Microseconds of the processor, which other programs don't lengthen. */
  readonly tdur?: number
  readonly args: { readonly name?: string }
}

/** Milliseconds for which the page answers nobody at a time, while a tab opens and is scrolled to its end. */
async function longestBlock(app: RunningApp, tab: string): Promise<number> {
  const page = await openSignedIn(app, phone)
  const device = await page.context().newCDPSession(page)
  await page.goto('/downloadManagement')
  await page.waitForTimeout(2000)
  await device.send('Emulation.setCPUThrottlingRate', { rate: 6 })
  await app.browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline', '__metadata'] })
  await page.locator(`nav a[href="${tab}"]`).click()
  await page.locator('main h2:visible').first().waitFor()
  for (let part = 0; part < 4; part++) {
    await page.waitForTimeout(700)
    await device.send('Input.synthesizeScrollGesture', scroll)
  }
  const { traceEvents } = JSON.parse(String(await app.browser.stopTracing())) as { traceEvents: readonly TraceEvent[] }
  await page.context().close()
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`
  const pages = new Set(traceEvents.filter(({ args }) => args.name === 'CrRendererMain').map(threadOf))
  const tasks = traceEvents.filter(event => event.name === 'RunTask' && pages.has(threadOf(event)))
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000
}

export async function longestBlocks(app: RunningApp): Promise<readonly string[]> {
  const tabs = { home: '/home', 'the box tab': '/leitnerRoot' }
  const figures: string[] = []
  for (const [name, tab] of Object.entries(tabs)) {
    const runs: number[] = []
    for (let run = 0; run < 3; run++) runs.push(await longestBlock(app, tab))
    figures.push(
      `Longest block while a slow phone opens and scrolls ${name}: ${Math.min(...runs).toFixed(0)} ms (at most 200)`,
    )
  }
  return figures
}

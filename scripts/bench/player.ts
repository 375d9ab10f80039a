import { rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { Page } from 'playwright'
import { build } from 'vite'
import { order, type RunningApp, signIn, startApp } from '../../e2e/app.ts'

const film = '/media/the-night-train/master.m3u8'

/** Notes when something is pressed, and when the film moves after that. Trailers are no films. */
export const watchClock = () => {
  addEventListener('click', () => performance.mark('press'), true)
  addEventListener(
    'timeupdate',
    ({ target }) => {
      const isFilm =
        target instanceof HTMLVideoElement && (target.closest('[data-layout]') || !document.querySelector('main'))
      if (isFilm && target.currentTime > 0) performance.mark('moves')
    },
    true,
  )
}

export async function openingTime(page: Page, press: () => Promise<unknown>): Promise<number> {
  await page.evaluate(() => performance.clearMarks())
  await press()
  const time = await page.waitForFunction(() => {
    const press = performance.getEntriesByName('press').at(-1)?.startTime ?? Number.POSITIVE_INFINITY
    const moves = performance.getEntriesByName('moves').find(({ startTime }) => startTime > press)
    return moves && moves.startTime - press
  })
  return Number(await time.jsonValue())
}

/** The share of frames that didn't make it to the screen in five seconds. */
export async function lostFrames(page: Page): Promise<number> {
  const count = () =>
    page
      .locator('video')
      .last()
      .evaluate((video: HTMLVideoElement) => {
        const { droppedVideoFrames, totalVideoFrames } = video.getVideoPlaybackQuality()
        return { dropped: droppedVideoFrames, total: totalVideoFrames }
      })
  const before = await count()
  await page.waitForTimeout(5000)
  const after = await count()
  return (after.dropped - before.dropped) / (after.total - before.total)
}

interface Figures {
  readonly opening: number
  readonly lost: number
}

/** For both players: the width of the screen decides how large a picture they load. */
const phone = { viewport: { width: 400, height: 800 } }

/** The best of three: other programs disturb some of the runs. */
async function bareEngine(): Promise<Figures> {
  const folder = join(tmpdir(), `bare-player-${process.pid}`)
  const root = fileURLToPath(new URL('../../e2e/player', import.meta.url))
  await build({ root, logLevel: 'error', build: { outDir: folder, emptyOutDir: true } })
  const app = await startApp(folder)
  let figures = { opening: Number.POSITIVE_INFINITY, lost: 1 }
  for (let run = 0; run < 3; run++) {
    const page = await app.open('about:blank', phone)
    await page.addInitScript(watchClock)
    // A page with orders does without the browser's cache: both players fetch their films anew.
    await order(page, '**/subtitle/words-world*', 'refuse')
    await page.goto(app.address)
    const start = () =>
      page.evaluate(video => {
        performance.mark('press')
        window.player.changeSource({ title: 'A film', video })
      }, film)
    // The second time the libraries are loaded, as they are in the app.
    await openingTime(page, start)
    figures = better(figures, { opening: await openingTime(page, start), lost: await lostFrames(page) })
    await page.context().close()
  }
  await app.close()
  await rm(folder, { recursive: true })
  return figures
}

const better = (a: Figures, b: Figures): Figures => ({
  opening: Math.min(a.opening, b.opening),
  lost: Math.min(a.lost, b.lost),
})

/** From the page of a film, again and again. */
async function inApp(app: RunningApp): Promise<Figures & { videos: number; listeners: readonly number[] }> {
  const page = await app.open('about:blank', phone)
  await page.addInitScript(() => localStorage.setItem('locale', 'en'))
  await page.addInitScript(watchClock)
  await signIn(page)
  await order(page, '**/subtitle/words-world*', 'refuse')
  await page.goto('/home/movies/101')
  const device = await page.context().newCDPSession(page)
  await device.send('Performance.enable')
  const countListeners = async () => {
    await device.send('HeapProfiler.collectGarbage')
    const { metrics } = await device.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'JSEventListeners')?.value ?? 0
  }
  const listeners: number[] = []
  let figures = { opening: Number.POSITIVE_INFINITY, lost: 1 }
  let videos = 0
  for (let run = 1; run <= 50; run++) {
    const opening = await openingTime(page, () => page.getByRole('link', { name: /watch/i }).first().click())
    const lost = run <= 3 ? await lostFrames(page) : 1
    figures = better(figures, { opening, lost })
    videos = await page.locator('[data-layout] video').count()
    await page.goBack()
    await page.locator('[data-layout]').waitFor({ state: 'detached' })
    // A quicker press counts as the second half of a double tap.
    await page.waitForTimeout(600)
    if (run === 2 || run === 50) listeners.push(await countListeners())
  }
  await page.context().close()
  return { ...figures, videos, listeners }
}

export async function playerFigures(app: RunningApp): Promise<string[]> {
  const [bare, own] = [await bareEngine(), await inApp(app)]
  const percent = (share: number) => `${(share * 100).toFixed(1)} %`
  return [
    `From a press to a moving film: ${(own.opening / bare.opening).toFixed(2)} times the bare player (at most 1.3)`,
    `Frames lost while a film plays: ${percent(own.lost)}, by the bare player ${percent(bare.lost)} (at most 1 more)`,
    `After 50 films: ${own.videos} video element, listeners ${own.listeners.join(' → ')} since the second one`,
  ]
}

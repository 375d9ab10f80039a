import type { Page } from 'playwright'
import { button, holdBack, newcomer, openSignedIn, order, type RunningApp, type Visitor } from './app.ts'

export const playerAddress = (name: string) => `/home/videoPlayer/${Buffer.from(name).toString('base64')}`

export const film = playerAddress('movie:101')

interface Visit extends Visitor {
  readonly address?: string
  /** Titles play at once without it. */
  readonly hasOpening?: boolean
}

/**
 * The player on a phone, opened by a signed-in user. Films go on where their user was, so whoever else watches in the
 * same file has another one.
 */
export async function openPlayer(
  app: RunningApp,
  { address = film, hasOpening, number = newcomer(), ...visitor }: Visit = {},
) {
  const page = await openSignedIn(app, { number, ...visitor })
  if (!hasOpening) await order(page, '**/subtitle/words-world*', 'refuse')
  await page.goto(address)
  return page
}

/**
 * The film at its first line: "Last summer I took a night train to the sea." The rest of it is still on its way, or the
 * line would be gone before a slow machine finds a word in it. `goOn` lets it come. Another `line` takes its place.
 */
export async function openFirstLine(app: RunningApp, { line, ...visitor }: Visitor & { line?: string } = {}) {
  const page = await openPlayer(app, { ...visitor, address: 'about:blank' })
  if (line) {
    await page.route('**/en.vtt', async route => {
      const captions = await (await route.fetch()).text()
      await route.fulfill({ body: captions.replace(/^Last summer.*/m, line) })
    })
  }
  const goOn = await holdBack(page, /\/media\/.*\/0(0[1-9]|1\d)\.ts$/)
  // The sample user may have come further before.
  await page.route('**/video-box/movies/101', async route => {
    const { data, ...answer } = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: { ...data, last_time: 0 } } })
  })
  await page.goto(film)
  // Nobody speaks before that.
  await page.waitForFunction(() => {
    const video = document.querySelector<HTMLVideoElement>('main[data-layout] video')
    if (!video?.readyState) return false
    video.currentTime = 3.8
    return true
  })
  await button(page, 'summer').waitFor()
  return { page, goOn }
}

export async function plays(page: Page): Promise<void> {
  // The page below may show a video too.
  const film = page.locator('main[data-layout] video')
  const from = await film.evaluate((video: HTMLVideoElement) => video.currentTime)
  await page.waitForFunction(
    from => (document.querySelector<HTMLVideoElement>('main[data-layout] video')?.currentTime ?? 0) > from + 0.3,
    from,
  )
}

export const showTab = (page: Page, visibility: 'hidden' | 'visible') =>
  page.evaluate(value => {
    Object.defineProperty(document, 'hidden', { configurable: true, get: () => value === 'hidden' })
    document.dispatchEvent(new Event('visibilitychange'))
  }, visibility)

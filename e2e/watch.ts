import type { Page } from 'playwright'
import { openSignedIn, order, type RunningApp, type Visitor } from './app.ts'

export const playerAddress = (name: string) => `/home/videoPlayer/${Buffer.from(name).toString('base64')}`

export const film = playerAddress('movie:101')

interface Visit extends Visitor {
  readonly address?: string
  /** Titles play at once without it. */
  readonly hasOpening?: boolean
}

/** The player on a phone, opened by a signed-in user. */
export async function openPlayer(app: RunningApp, { address = film, hasOpening, ...visitor }: Visit = {}) {
  const page = await openSignedIn(app, visitor)
  if (!hasOpening) await order(page, '**/subtitle/words-world*', 'refuse')
  await page.goto(address)
  return page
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

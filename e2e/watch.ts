import type { BrowserContextOptions, Page } from 'playwright'
import { order, type RunningApp, signIn } from './app.ts'

export const playerAddress = (name: string) => `/home/videoPlayer/${Buffer.from(name).toString('base64')}`

export const film = playerAddress('movie:101')

interface Visit extends BrowserContextOptions {
  readonly address?: string
  readonly language?: 'fa' | 'en'
  /** Who watches: the sample user, if nobody else. */
  readonly number?: string
  /** Titles play at once without it. */
  readonly hasOpening?: boolean
}

/** The player on a phone, opened by a signed-in user. */
export async function openPlayer(app: RunningApp, { address = film, language = 'en', ...visit }: Visit = {}) {
  const { hasOpening, number, ...options } = visit
  const page = await app.open('about:blank', { viewport: { width: 400, height: 800 }, ...options })
  await page.addInitScript(locale => localStorage.setItem('locale', locale), language)
  await signIn(page, number)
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

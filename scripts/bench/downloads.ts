import type { Page } from 'playwright'
import { openSignedIn, order, type RunningApp } from '../../e2e/app.ts'
import { lostFrames, openingTime, watchClock } from './player.ts'

const film = (page: Page) => page.getByRole('link', { name: /watch/i }).first()
const kept = (page: Page) => page.locator('article').getByRole('button', { name: 'The Night Train' })

async function download(page: Page, quality: string): Promise<void> {
  await page.getByRole('button', { name: /^Download(ed)?$/ }).click()
  const choice = page.locator('label', { hasText: quality })
  // It can be chosen once its size is known.
  await choice.locator('input:enabled').waitFor({ state: 'attached' })
  await choice.click()
}

/** The best of three, from a tap to a moving picture. */
async function opening(page: Page, press: () => Promise<unknown>): Promise<number> {
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < 3; run++) {
    best = Math.min(best, await openingTime(page, press))
    await page.goBack()
    await page.locator('[data-layout]').waitFor({ state: 'detached' })
    // A quicker press counts as the second half of a double tap.
    await page.waitForTimeout(600)
  }
  return best
}

export async function downloadFigures(app: RunningApp): Promise<string[]> {
  const page = await openSignedIn(app, { serviceWorkers: 'allow' })
  await page.addInitScript(watchClock)
  await order(page, '**/subtitle/words-world*', 'refuse')
  await page.goto('/home/movies/101')
  await page.waitForFunction(() => navigator.serviceWorker.controller)
  const online = await opening(page, () => film(page).click())
  // The size that this screen loads online: both times count the same picture.
  await download(page, '480p')
  await page.getByRole('button', { name: 'Downloaded' }).waitFor()
  await page.goto('/downloadManagement')
  await page.context().setOffline(true)
  const offline = await opening(page, () => kept(page).click())
  await page.context().setOffline(false)

  const device = await page.context().newCDPSession(page)
  await device.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await kept(page).click()
  await page.waitForTimeout(3000)
  const atRest = await lostFrames(page)
  await page.goto('/home/movies/102')
  // The app tells of downloads from its second second on.
  await page.waitForTimeout(2000)
  await download(page, '720p')
  await page.context().addCookies([{ name: 'sandbox', value: 'delay=2000%2Conly=.ts', url: app.address }])
  await page.getByRole('button', { name: 'View', exact: true }).click()
  await kept(page).click()
  await page.waitForTimeout(1000)
  const whileDownloading = await lostFrames(page)
  await page.context().close()
  const percent = (share: number) => `${(share * 100).toFixed(1)} %`
  return [
    `A downloaded film moves after ${(offline / online).toFixed(2)} times the time that it takes online (at most 1.3)`,
    `Frames lost on a slow phone while another film is downloaded: ${percent(whileDownloading)}, at rest ${percent(atRest)} (at most 3 more)`,
  ]
}

import type { CDPSession, Page } from 'playwright'
import { type RunningApp, signIn } from '../../e2e/app.ts'

/** Four and a half screens in three seconds: a quick look through the list. */
const scroll = { x: 200, y: 600, yDistance: -3600, speed: 1200 }

/** How many of the frames come late, or not at all, while a phone with a slow processor scrolls. */
async function lateFrames(page: Page, device: CDPSession, address: string): Promise<number> {
  await page.goto(address)
  await page.getByRole('button', { name: 'Share' }).first().waitFor()
  await page.waitForTimeout(2000)
  await device.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const times = page.evaluate(async () => {
    const all = [await new Promise<number>(requestAnimationFrame)]
    while ((all.at(-1) ?? 0) - (all[0] ?? 0) < 3000) all.push(await new Promise<number>(requestAnimationFrame))
    return all
  })
  await device.send('Input.synthesizeScrollGesture', { ...scroll, gestureSourceType: 'mouse' })
  const frames = (await times).length - 1
  await device.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  return Math.max(0, 1 - frames / 180)
}

/** Needs an app that was built with the pages of the kit. */
export async function longList(app: RunningApp): Promise<string> {
  const page = await app.open('about:blank', { viewport: { width: 400, height: 800 }, isMobile: true, hasTouch: true })
  await signIn(page)
  const device = await page.context().newCDPSession(page)
  // In turns, and the best of each: other programs disturb some of the runs.
  const addresses = ['/kit/list?count=2000', '/kit/list?count=2000&plain', '/kit/list?count=100&plain']
  const best = addresses.map(() => 1)
  for (let run = 0; run < 3; run++) {
    for (const [i, address] of addresses.entries()) {
      best[i] = Math.min(best[i] ?? 1, await lateFrames(page, device, address))
    }
  }
  await page.context().close()
  const [windowed, plain, short] = best.map(share => `${(share * 100).toFixed(1)} %`)
  return `Late frames while a slow phone scrolls 2,000 items: ${windowed} (all of them in the page: ${plain}; a page of 100, for what this machine does by itself: ${short})`
}

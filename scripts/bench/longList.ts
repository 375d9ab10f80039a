import type { CDPSession, Page } from 'playwright'
import { type RunningApp, signIn } from '../../e2e/app.ts'

const frameTime = 1000 / 60

/** How much of the frames of a long fling comes late on a phone with a slow processor. */
async function lateFrames(page: Page, phone: CDPSession, address: string): Promise<number> {
  await page.goto(address)
  await page.getByRole('link', { name: 'بخش 1' }).first().waitFor()
  await page.waitForTimeout(1000)
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const frames = page.evaluate(async () => {
    const times = [await new Promise<number>(requestAnimationFrame)]
    while ((times.at(-1) ?? 0) - (times[0] ?? 0) < 5000) times.push(await new Promise<number>(requestAnimationFrame))
    return times
  })
  await phone.send('Input.synthesizeScrollGesture', {
    x: 200,
    y: 600,
    yDistance: -12_000,
    speed: 2400,
    gestureSourceType: 'mouse',
  })
  const times = await frames
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  const due = Math.round(((times.at(-1) ?? 0) - (times[0] ?? 0)) / frameTime)
  return Math.max(0, 1 - (times.length - 1) / due)
}

/** Needs an app that was built with its development pages. */
export async function longList(app: RunningApp): Promise<string> {
  const page = await app.open('about:blank', { viewport: { width: 400, height: 800 }, hasTouch: true, isMobile: true })
  await signIn(page)
  const phone = await page.context().newCDPSession(page)
  const windowed = await lateFrames(page, phone, '/kit/list?count=2000')
  const plain = await lateFrames(page, phone, '/kit/list?count=2000&plain')
  await page.context().close()
  const percent = (share: number) => `${(share * 100).toFixed(1)} %`
  return `Late frames in a list of 2,000 items on a slow phone: ${percent(windowed)}, all at once: ${percent(plain)}`
}

// Takes the picture of the README: a film on a phone and on a desktop, in which a word was tapped.
import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { BrowserContextOptions } from 'playwright'
import { button, press, sampleNumber, startApp } from '../e2e/app.ts'
import { openFirstLine, plays } from '../e2e/watch.ts'
import { asWebp } from './asWebp.ts'
import { build, chromium, root } from './tools.mjs'

const file = join(root, 'docs/tavik.webp')
const limit = 200_000

const phone = { viewport: { width: 390, height: 800 }, hasTouch: true, isMobile: true }
const desktop = { viewport: { width: 1100, height: 720 } }

process.env.CHROMIUM = chromium()
build()
const app = await startApp()

async function shoot(device: BrowserContextOptions): Promise<string> {
  const { page } = await openFirstLine(app, {
    ...device,
    // Who has learned here sees their boxes, and their words coloured.
    number: sampleNumber,
    language: 'fa',
    deviceScaleFactor: 2,
    reducedMotion: 'reduce',
  })
  await plays(page)
  await press(button(page, 'summer'))
  await page.getByRole('dialog').getByText('تابستان', { exact: true }).first().waitFor()
  // The network never rests: the rest of the film is held back.
  await page.waitForFunction(() => [...document.images].every(({ complete }) => complete))
  return (await page.screenshot()).toString('base64')
}

try {
  const [onPhone, onDesktop] = [await shoot(phone), await shoot(desktop)]
  // As wide as the text of the README, and twice as sharp.
  const page = await app.browser.newPage({ viewport: { width: 840, height: 410 }, deviceScaleFactor: 2 })
  await page.setContent(`
    <style>
      body { margin: 0; height: 100vh; display: flex; align-items: center; justify-content: space-between }
      img { box-sizing: border-box; border: 3px solid #3b3b3f; background: #3b3b3f }
    </style>
    <img height="410" style="border-radius: 10px" src="data:image/png;base64,${onDesktop}">
    <img height="410" style="border-radius: 22px" src="data:image/png;base64,${onPhone}">
  `)
  const webp = await asWebp(page, await page.screenshot({ omitBackground: true }))
  if (webp.length > limit) throw new Error(`The picture has ${webp.length} bytes`)
  await writeFile(file, webp)
  console.log(file, webp.length)
} finally {
  await app.close()
}

// Draws the app's icons in the sizes that devices want from `icon.svg`: `npx tsx scripts/icons.ts`, after a change of it.
import { readFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { chromium } from 'playwright'
import { findChromium } from './tools.mjs'

const folder = fileURLToPath(new URL('../material_app/public/', import.meta.url))
const drawing = await readFile(`${folder}icon.svg`, 'utf8')
const brandGreen = '#176d60'

/** Some devices cut their own shape out of an icon: its ground then reaches the edges, and the drawing keeps clear. */
const icons = [
  { name: 'icon-192.png', size: 192 },
  { name: 'icon-512.png', size: 512 },
  { name: 'icon-maskable.png', size: 512, background: brandGreen },
  { name: 'apple-touch-icon.png', size: 180, background: brandGreen },
  // Of this one Android takes only the shape, for the bar in which it announces a notice.
  { name: 'badge.png', size: 96, hasGround: false },
]

const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage()
for (const { name, size, background = 'transparent', hasGround = true } of icons) {
  await page.setViewportSize({ width: size, height: size })
  const style = `body { margin: 0; background: ${background} } svg { display: block } rect { display: ${hasGround ? 'inline' : 'none'} }`
  await page.setContent(`<style>${style}</style>${drawing}`)
  await page.screenshot({ path: folder + name, omitBackground: true })
}
await browser.close()

// Shows pages on every kind of screen, in both languages and both themes: `npm run look -- /home/settings`.
// Writes one contact sheet per address into `looks/`, and each picture in full size beside it. The sample user is
// signed in; `--guest` shows what others see.
import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { type RunningApp, signIn, startApp } from '../e2e/app.ts'

const screens = {
  phone: { width: 400, height: 800 },
  tablet: { width: 900, height: 1200 },
  desktop: { width: 1440, height: 900 },
}
const looks = [
  { language: 'fa', theme: 'light' },
  { language: 'fa', theme: 'dark' },
  { language: 'en', theme: 'light' },
  { language: 'en', theme: 'dark' },
] as const

const args = process.argv.slice(2)
const isGuest = args.includes('--guest')
const asked = args.filter(arg => !arg.startsWith('--'))
const paths = asked.length ? asked : ['/']
const folderOf = (path: string) =>
  join(process.env.TAVIK_LOOKS || 'looks', path.replace(/^\//, '').replace(/[^\w-]+/g, '_') || 'start')

async function open(app: RunningApp, { language, theme }: (typeof looks)[number]): Promise<Page> {
  const page = await app.open('about:blank', { colorScheme: theme, reducedMotion: 'reduce' })
  await page.addInitScript(
    settings => {
      for (const [key, value] of Object.entries(settings)) localStorage.setItem(key, value)
    },
    { locale: language, theme },
  )
  if (!isGuest) await signIn(page)
  return page
}

/** Takes the pictures of all pages in one language and theme; gives them by page. */
async function take(page: Page, { language, theme }: (typeof looks)[number]): Promise<Map<string, string[]>> {
  const pictures = new Map<string, string[]>()
  for (const path of paths) {
    const own: string[] = []
    for (const [screen, viewport] of Object.entries(screens)) {
      own.push(await shoot(page, path, viewport, join(folderOf(path), `${screen}-${language}-${theme}.png`)))
    }
    pictures.set(path, own)
  }
  await page.context().close()
  return pictures
}

async function shoot(page: Page, path: string, viewport: { width: number; height: number }, file: string) {
  await page.setViewportSize(viewport)
  await page.goto(path)
  await page.locator('#root').getByText(/./).filter({ visible: true }).first().waitFor()
  await page.waitForLoadState('networkidle')
  // Of other pages one screen says enough; the kit is there to be seen whole.
  if (path === '/kit') {
    const height = await page.locator('main').evaluate(main => main.scrollHeight)
    await page.setViewportSize({ ...viewport, height })
  }
  return (await page.screenshot({ path: file })).toString('base64')
}

async function writeSheet(app: RunningApp, path: string, rows: readonly string[][]): Promise<void> {
  const sheet = await app.browser.newPage({ viewport: { width: 1640, height: 900 } })
  const widths = Object.values(screens).map(({ width, height }) => (560 * width) / height)
  const images = rows.map(
    row =>
      `<div>${row.map((picture, at) => `<img width="${widths[at]}" src="data:image/png;base64,${picture}">`).join('')}</div>`,
  )
  await sheet.setContent(
    `<style>body{margin:0;background:#888}div{display:flex;align-items:start;gap:8px;padding:4px}</style>${images.join('')}`,
  )
  const file = `${folderOf(path)}.png`
  await writeFile(file, await sheet.screenshot({ fullPage: true }))
  await sheet.close()
  console.log(file)
}

const app = await startApp()
try {
  await Promise.all(paths.map(path => mkdir(folderOf(path), { recursive: true })))
  const pages: Page[] = []
  // One after the other: a second code for the same number makes the first one useless.
  for (const look of looks) pages.push(await open(app, look))
  const taken = await Promise.all(looks.map((look, index) => take(pages[index] as Page, look)))
  for (const path of paths) {
    const rows = taken.map(pictures => pictures.get(path) ?? [])
    await writeSheet(app, path, rows)
  }
} finally {
  await app.close()
}

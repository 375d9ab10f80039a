// Shows a page on every kind of screen, in both languages and both themes: `npm run look -- /home /settings`.
// Writes one contact sheet per address into `looks/`, and each picture in full size beside it.
import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { type RunningApp, startApp } from '../e2e/app.ts'

const screens = {
  phone: { width: 400, height: 800 },
  tablet: { width: 900, height: 1200 },
  desktop: { width: 1440, height: 900 },
}
const languages = { fa: 'fa-IR', en: 'en-US' }
const themes = ['light', 'dark'] as const

async function look(app: RunningApp, path: string): Promise<string> {
  const name = path.replace(/^\//, '').replace(/[^\w-]+/g, '_') || 'start'
  const folder = join('looks', name)
  await mkdir(folder, { recursive: true })
  const rows: string[] = []
  for (const [language, locale] of Object.entries(languages)) {
    for (const theme of themes) {
      const pictures = Object.entries(screens).map(async ([screen, viewport]) => {
        const page = await app.open(path, { viewport, locale, colorScheme: theme, reducedMotion: 'reduce' })
        await page.waitForLoadState('networkidle')
        const picture = await page.screenshot({ path: join(folder, `${screen}-${language}-${theme}.png`) })
        await page.context().close()
        return `<img src="data:image/png;base64,${picture.toString('base64')}">`
      })
      rows.push(`<div>${(await Promise.all(pictures)).join('')}</div>`)
    }
  }
  const sheet = await app.browser.newPage({ viewport: { width: 1640, height: 900 } })
  await sheet.setContent(
    `<style>body{margin:0;background:#888}div{display:flex;gap:8px;padding:4px}img{height:560px}</style>${rows.join('')}`,
  )
  const file = `${folder}.png`
  await writeFile(file, await sheet.screenshot({ fullPage: true }))
  await sheet.close()
  return file
}

const app = await startApp()
try {
  const paths = process.argv.slice(2)
  for (const path of paths.length ? paths : ['/']) console.log(await look(app, path))
} finally {
  await app.close()
}

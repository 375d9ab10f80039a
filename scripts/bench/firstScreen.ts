/*
 * Adds up the script and style that a phone has to load before the first screen shows, once for a
 * guest and once for a signed-in user. The browser tells which files were asked for, and their
 * sizes come from the compressed copies in the build folder.
 */
import { statSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { builtApp, openSignedIn, type RunningApp } from '../../e2e/app.ts'

const phone = { viewport: { width: 400, height: 800 }, hasTouch: true, isMobile: true }

/** Script and style, as they are sent, that come before this part of the page shows. */
async function weight(page: Page, address: string, part: string): Promise<string> {
  const loaded = new Set<string>()
  // Listens before the page is opened, or the first files would be missed. The set counts a path
  // once, whatever its query.
  page.on('response', answer => loaded.add(new URL(answer.url()).pathname))
  await page.goto(address)
  await page.locator(part).first().waitFor()
  // The list is fixed once the part is visible; later files don't count.
  const needed = [...loaded].filter(path => /\.(js|css)$/.test(path))
  await page.context().close()
  const sizes = needed.map(path => statSync(join(builtApp, `${path}.br`)).size)
  // Files of 200,000 and 50,000 bytes give 244 KB.
  return `${Math.round(sizes.reduce((sum, size) => sum + size, 0) / 1024)} KB (at most 270)`
}

export const firstScreen = async (app: RunningApp): Promise<string[]> => [
  `Script and style of the first screen: ${await weight(await app.open('about:blank', phone), app.address, '#root button')}`,
  `Script and style of home, signed in: ${await weight(await openSignedIn(app, phone), '/home', 'main h2')}`,
]

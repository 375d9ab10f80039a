// see.tmp.ts base scriptfile : opens a signed-in page and runs the script's steps

import { pathToFileURL } from 'node:url'
import { chromium } from 'playwright'

const [base, script] = process.argv.slice(2)
const browser = await chromium.launch({
  executablePath: '/usr/bin/chromium',
  args: ['--autoplay-policy=no-user-gesture-required'],
})
/**
 * import() takes addresses, so the path is made into a file URL, starting from the working
 * directory if it is relative. The file's default export must be a function, as it is called below
 * with open and browser.
 */
const { default: run } = await import(pathToFileURL(script as string).href)
async function open({ language = 'fa', theme = 'dark', width = 400, height = 800, touch = false } = {}) {
  const context = await browser.newContext({
    baseURL: base,
    viewport: { width, height },
    hasTouch: touch,
    isMobile: touch,
    colorScheme: theme as 'dark',
  })
  const page = await context.newPage()
  page.on('pageerror', error => console.log('PAGE ERROR', error.message.slice(0, 300)))
  page.on(
    'console',
    message => ['error'].includes(message.type()) && console.log('console', message.text().slice(0, 300)),
  )
  // Runs before the page's own code at every load, so the first picture already has the right
  // language and theme. It also means that a change of either inside the app is undone by the next
  // load.
  await page.addInitScript(
    s => {
      for (const [k, v] of Object.entries(s)) localStorage.setItem(k, v as string)
    },
    { locale: language, theme },
  )
  await page.goto('/signIn')
  const answer = page.waitForResponse('**/auth/sign-in/mobile', { timeout: 60000 })
  await page.locator('input[type=tel]').fill('09120000001')
  await page.keyboard.press('Enter')
  const { data } = await (await answer).json()
  await page.waitForURL('**/verify')
  // The code is taken from the answer to the sign-in request, so the steps need no one to type it.
  await page.locator('input[autocomplete=one-time-code]').fill(String(data.code))
  await page.waitForURL(url => !url.pathname.startsWith('/verify'), { timeout: 60000 })
  return page
}
// The browser is closed even if a step throws; a browser left open would outlive the script's
// work.
try {
  await run({ open, browser })
} finally {
  await browser.close()
}

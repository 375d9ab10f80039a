/*
 * Checks the ways out of the install page: by its button, after the browser's own question, and by
 * itself on a wide screen. The app behind it is a single paragraph, so seeing that text means that
 * the page was left.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import InstallPwaPage from './InstallPwaPage.tsx'

const markInstallPageVisited = vi.fn()

beforeEach(async () => {
  // The mock is shared by all tests here, and a count left from an earlier one would spoil the
  // check for exactly one call.
  markInstallPageVisited.mockClear()
  installTestBlocs({ settings: { markInstallPageVisited } })
  await loadTexts('en')
  // The last test widens the window, and on a desktop width the page draws nothing and leaves at
  // once.
  await page.viewport(400, 800)
})

const start = () => renderPages({ '/installPwa': InstallPwaPage, '/': () => <p>the app</p> })
const button = (name: string) => page.getByRole('button', { name })

it('shows the steps, and leads on into the app', async () => {
  await start()
  await expect.element(page.getByRole('heading', { name: 'Step 3' })).toBeVisible()
  expect(markInstallPageVisited).toHaveBeenCalledTimes(1)
  await button('Got it').click()
  await expect.element(page.getByText('the app')).toBeVisible()
})

it('lets the browser ask where it can, as soon as it can', async () => {
  await start()
  // Waits until the page is drawn with its steps, so that the event below reaches a page that is
  // already listening.
  await expect.element(page.getByRole('heading', { name: 'Step 1' })).toBeVisible()
  const prompt = vi.fn(async () => ({ outcome: 'dismissed' }))
  // A plain event with a `prompt` added to it. It has to be cancelable, or defaultPrevented would
  // stay false whatever the listener does.
  const question = Object.assign(new Event('beforeinstallprompt', { cancelable: true }), { prompt })
  dispatchEvent(question)
  expect(question.defaultPrevented).toBe(true)
  await button('Install').click()
  expect(prompt).toHaveBeenCalledTimes(1)
  // The user's answer was 'dismissed', and the page still leads on.
  await expect.element(page.getByText('the app')).toBeVisible()
})

it('leaves by itself, once, when the screen becomes wide', async () => {
  const { stack } = await start()
  await expect.element(button('Got it')).toBeVisible()
  // Set up before the window widens, so that it counts each restart the change brings about.
  const restart = vi.spyOn(stack, 'restart')
  await page.viewport(1300, 800)
  await expect.element(page.getByText('the app')).toBeVisible()
  expect(restart).toHaveBeenCalledTimes(1)
})

/*
 * Opens the start page of an app that runs for the whole file, then has requests under /api/ fail
 * and presses the button that this brings up. The hooks start the app before the test and close it
 * after.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { order, type RunningApp, startApp } from './app.ts'

let app: RunningApp
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app.close())

it('shows what the backend says of this release, and asks again after a lost connection', async () => {
  const page = await app.open('/', { locale: 'en-US' })
  await page.getByText('Everything is ready (version 1.0.0)').waitFor()

  await order(page, '**/api/**', 'status=500')
  await page.reload()
  const tryAgain = page.getByRole('button', { name: 'Try again' })
  await tryAgain.waitFor()
  await order(page, '**/api/**', '')
  await tryAgain.click()
  await page.getByText('Everything is ready').waitFor()
  // The failure must leave nothing behind: with the message back, the button is to be gone.
  expect(await page.getByRole('button').count()).toBe(0)
})

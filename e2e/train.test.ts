/*
 * Follows one viewer through a journey in which the connection comes and goes: a film is
 * downloaded, a test answered, a name changed and a word added. `taken` records the changes that
 * reached the backend, and `reenter` makes the app look for fresh data while there is none to be
 * had. The order matters: the download, the questions and the service worker must be ready before
 * the context goes offline. At the end every change must have arrived, and none of them twice.
 */
import type { BrowserContext, Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, openSignedIn, order, press, useApp } from './app.ts'
import { answer, goOn, knowAnswers } from './knownAnswers.ts'
import { plays, showTab } from './watch.ts'

const app = useApp()

/** The bodies of the changes that the backend has taken from now on. */
function taken(context: BrowserContext, method: string, address: RegExp): string[] {
  // The caller gets this very array, and the listener goes on filling it. It is therefore asked
  // for before the first change and read later. Answers that report a failure are not counted.
  const bodies: string[] = []
  context.on('response', response => {
    const request = response.request()
    // The service worker passes on what may outlive its page: that is no second call.
    if (request.serviceWorker()) return
    if (request.method() === method && address.test(request.url()) && response.ok())
      bodies.push(request.postData() ?? '')
  })
  return bodies
}

/** The app is left and entered again. What it asks for then fails within five seconds. */
async function reenter(page: Page): Promise<void> {
  await showTab(page, 'hidden')
  await showTab(page, 'visible')
}

it('lets somebody on a train watch, learn and type, and loses nothing of it', async () => {
  const page = await openSignedIn(app, { reducedMotion: 'reduce', serviceWorkers: 'allow' })
  const context = page.context()
  const dialogs = page.getByRole('dialog')
  // Five words to learn, and five to review.
  const answers = await knowAnswers(page, 5)
  const submitted = taken(context, 'POST', /exam\/submit$/)
  const names = taken(context, 'PUT', /user\/profile$/)
  const words = taken(context, 'POST', /leitners\/\d+\/words$/)

  await order(page, '**/subtitle/words-world*', 'refuse')
  await page.goto('/home')
  await press(page.getByRole('link', { name: 'The Night Train' }).first())
  await press(button(page, 'Download'))
  await press(page.locator('label', { hasText: '360p' }))
  await button(page, 'Downloaded').waitFor()
  await press(page.getByRole('tab', { name: 'Learn' }))
  await press(page.getByRole('link', { name: 'Choose a box' }))
  // The waits are set up before the press, since an answer that came sooner would be missed. There
  // are two requests, one for each kind, and both must be in before the connection goes.
  const questions = ['learning', 'exam'].map(kind => page.waitForResponse(`**/exam/start?*review_type=${kind}*`))
  await press(button(page, 'Test yourself'))
  await Promise.all(questions)
  await page.getByRole('timer').waitFor()
  // Without it nothing of the app or the film would be there.
  await page.waitForFunction(() => navigator.serviceWorker.controller, undefined, { timeout: 60_000 })

  await context.setOffline(true)
  await reenter(page)
  // Twenty answers are given without a connection, and the result must count them all. They reach
  // the backend only later.
  for (let count = 0; count < 20; count++) {
    await answer(page, answers)
    await goOn(page)
  }
  await page.getByText('Correct answers: 20').waitFor()
  await press(button(page, 'Close'))
  await press(button(page, 'Back'))

  await press(page.getByRole('link', { name: 'Watch for free', exact: true }))
  await plays(page)
  await reenter(page)
  const film = page.locator('main[data-layout] video')
  // Far enough into the film that it must be playing from what was downloaded.
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(8)
  expect(await dialogs.count()).toBe(0)
  await page.goBack()

  await press(button(page, 'Back'))
  await press(page.getByRole('link', { name: 'User Avatar' }))
  await press(page.getByRole('link', { name: /^Full name/ }))
  const fullName = page.getByRole('textbox', { name: 'Full name' })
  await reenter(page)
  await fullName.fill('')
  // The 23 characters take 300 ms each, about 6.9 seconds. That is longer than the five in which
  // the requests of `reenter` fail, so a dialog about them would come up during the typing and be
  // seen below.
  await fullName.pressSequentially('Mina on the night train', { delay: 300 })
  expect(await dialogs.count()).toBe(0)
  await press(button(page, 'Save'))
  const question = page.getByRole('dialog', { name: 'No internet connection' })
  await question.waitFor()
  // Nothing has been taken yet, so the one change counted below was sent after the connection came
  // back.
  expect(names).toEqual([])

  await context.setOffline(false)
  // Nobody presses anything here: the question goes by itself, and the name is saved without a
  // second try by the viewer.
  await question.waitFor({ state: 'detached' })
  await page.getByRole('link', { name: 'Full name Mina on the night train' }).waitFor()
  expect(names).toHaveLength(1)
  // The answers may come in one request or in several, so they are counted together: two bodies
  // with ten each make 20.
  const arrived = () => submitted.flatMap(body => JSON.parse(body).answers as unknown[])
  await expect.poll(() => arrived().length).toBe(20)

  await page.goto('/leitnerRoot/userLeitners/1024')
  await press(button(page, 'Add'))
  await page.getByPlaceholder('The word in English').fill('tunnel')
  await press(button(page, 'Check the word'))
  const meaning = page.getByPlaceholder('The word in Persian')
  await meaning.waitFor()
  // The word has been checked by now, so it is the saving alone that fails.
  await context.setOffline(true)
  await meaning.fill('تونل راه‌آهن')
  await press(button(page, 'Save'))
  await dialogs.getByText('There is no internet connection').waitFor()
  await press(button(page, 'Close error dialog'))
  // A failed attempt must leave the typed meaning in its field, ready for the second press.
  expect(await meaning.inputValue()).toBe('تونل راه‌آهن')
  await context.setOffline(false)
  await press(button(page, 'Save'))
  await page.getByRole('heading', { name: 'Before my trip' }).waitFor()
  // Two presses, but only one word taken.
  expect(words).toHaveLength(1)
  // Counted again at the end: neither the new page nor the second return of the connection may
  // send the answers once more.
  expect(arrived()).toHaveLength(20)
})

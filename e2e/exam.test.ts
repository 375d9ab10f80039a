import type { BrowserContext } from 'playwright'
import { expect, it } from 'vitest'
import { button, openQuietly, openSignedIn, press, useApp } from './app.ts'
import { answer, goOn, knowAnswers, panel } from './knownAnswers.ts'
import { showTab } from './watch.ts'

const app = useApp()

const box = '/leitnerRoot/tavikLeitners/2/exam'
/** Each journey has a user of its own: what one has learned is not asked again. */
let users = 0

/** An exam whose questions are of one kind, with answers that are known here. */
async function openExam(address = box, { fetchesAhead = false } = {}) {
  const number = `091200${50000 + users++}`
  const page = await openSignedIn(app, { reducedMotion: 'reduce', number, fetchesAhead })
  const answers = await knowAnswers(page)
  await page.goto(address)
  return { page, answers }
}

/** The level of each word, as the backend last gave it. */
function levelsIn(context: BrowserContext): Map<number, number> {
  const levels = new Map<number, number>()
  context.on('response', async response => {
    if (!/leitners\/\d+\/words\/\d+$/.test(response.url()) || !response.ok()) return
    const { data } = (await response.json()) as { data: { id: number; learning_level: number } }
    levels.set(data.id, data.learning_level)
  })
  return levels
}

it('"back" closes the panel, then ends the exam, then leaves its result, which a reload shows again', async () => {
  const { page, answers } = await openExam()
  await answer(page, answers, false)
  await page.goBack()
  await panel(page).waitFor({ state: 'detached' })
  await answer(page, answers)
  // After a right answer the exam goes on by itself. In this very moment the way back would be meant for the panel.
  await panel(page).waitFor({ state: 'detached' })
  await page.locator('[data-resting]').waitFor({ state: 'detached' })

  await page.goBack()
  const result = page.getByText('Correct answers: 1')
  await result.waitFor()
  expect(page.url()).toContain(`${box}?result=true`)
  const asked = answers.size
  await page.reload()
  await result.waitFor()
  expect(answers.size).toBe(asked)

  await press(button(page, 'Keep practising'))
  await answer(page, answers)
  expect(page.url()).not.toContain('result')
  await panel(page).waitFor({ state: 'detached' })
  await press(button(page, 'Close'))
  await result.waitFor()
  await press(button(page, 'Close'))
  await page.waitForURL(url => !url.pathname.endsWith('/exam'))
})

it('an exam goes on after a phone has thrown the app out of its memory, with all that was answered', async () => {
  const { page, answers } = await openExam()
  await answer(page, answers)
  const asked = answers.size
  await page.reload()
  // The panel has left, and with it the question that was answered.
  await answer(page, answers, false)
  await goOn(page)
  const question = button(page, /^Wrong \d+$/)
  const next = await question.textContent()
  await page.reload()
  expect(await question.textContent()).toBe(next)
  expect(answers.size).toBe(asked)
  await page.goBack()
  await page.getByText('Correct answers: 1').waitFor()
  await page.getByText('Wrong answers: 1').waitFor()
})

it('a Persian exam lies within the screen of a phone', async () => {
  const page = await openSignedIn(app, { language: 'fa', hasTouch: true, isMobile: true })
  await page.goto(box)
  await page.getByRole('timer').waitFor()
  expect(await page.evaluate(() => [innerWidth, scrollX])).toEqual([400, 0])
})

it('"back" on the first question leaves the exam', async () => {
  const { page, answers } = await openExam()
  await expect.poll(() => answers.size).toBeTruthy()
  await page.getByRole('timer').waitFor()
  await page.goBack()
  await page.waitForURL(url => !url.pathname.endsWith('/exam'))
})

it('ten words answered without a connection arrive when the app is opened again', async () => {
  const { page, answers } = await openExam('about:blank', { fetchesAhead: true })
  const context = page.context()
  // Whatever else is still being asked would tell that the connection is lost.
  await openQuietly(page, box)
  await page.getByRole('timer').waitFor()
  await expect.poll(() => answers.size).toBeTruthy()
  await context.setOffline(true)
  // What the test itself fetches still comes through.
  await page.route('**/exam/start?*', route => route.abort())
  for (let count = 0; count < 20; count++) {
    await answer(page, answers)
    await goOn(page)
  }
  await page.getByText('Correct answers: 20').waitFor()

  await page.close()
  await context.setOffline(false)
  const levels = levelsIn(context)
  const again = await context.newPage()
  await again.goto('/home')
  // They go out one after the other.
  await expect.poll(() => [...levels.values()]).toEqual(Array(10).fill(1))
})

it('time that runs out under the panel ends the exam after it, a new goal sets it anew', async () => {
  const { page, answers } = await openExam('/home')
  await page.clock.install()
  await page.goto(box)
  const secondsLeft = async () => {
    const [minutes, seconds] = (await page.getByRole('timer').innerText()).split(':')
    return 60 * Number(minutes) + Number(seconds)
  }
  await press(button(page, 'Daily goal'))
  await press(page.getByText('10 minutes a day'))
  await press(button(page, 'Save'))
  await expect.poll(secondsLeft).toBeGreaterThan(500)
  await answer(page, answers)
  // Out of sight, the clock rests, and so does the panel that would go on by itself.
  await showTab(page, 'hidden')
  const before = await secondsLeft()
  await page.clock.runFor('01:00')
  expect(await panel(page).isVisible()).toBe(true)
  await showTab(page, 'visible')
  await page.clock.runFor(3100)
  await panel(page).waitFor({ state: 'detached' })
  expect(before - (await secondsLeft())).toBeLessThan(30)

  // Never in the middle of a question is the learner asked how the exam was.
  const question = page.getByRole('dialog').filter({ hasText: 'What do you think?' })
  await page.clock.runFor(1000 * ((await secondsLeft()) - 20))
  expect(await question.count()).toBe(0)
  await answer(page, answers, false)
  await goOn(page)
  await question.waitFor()
  const timer = page.getByRole('timer', { includeHidden: true })
  const left = await timer.textContent()
  await page.clock.runFor('00:31')
  expect(await timer.textContent()).toBe(left)
  await press(button(question, 'Close'))
  await question.waitFor({ state: 'detached' })
  await answer(page, answers, false)
  await page.clock.runFor('00:31')
  expect(await page.getByRole('timer').textContent()).toBe('00:00')
  await goOn(page)
  await page.getByText('Wrong answers: 2').waitFor()
})

it('a box goes on from the home page, unless it has nothing to ask', async () => {
  const page = await openSignedIn(app)
  // All of its words rest, and others are new.
  await page.route('**/can-start?*', route => {
    const words_count = route.request().url().includes('new_learning_words') ? 3 : 0
    return route.fulfill({ json: { status: true, data: { words_count, all_words_count: 9 } } })
  })
  await page.goto('/home')
  const card = page.getByText('My words', { exact: true }).locator('xpath=ancestor::*[.//button][1]')
  await button(card, 'Continue').press('Enter')
  await panel(page).getByText('Nothing to practise right now').waitFor()
  await press(button(panel(page), 'Learn new words'))
  await page.getByRole('timer').waitFor()
  expect(page.url()).toMatch(/exam$/)
})

it('the keyboard alone leads from question to question', async () => {
  const { page } = await openExam()
  for (let count = 0; count < 3; count++) {
    // Read out as it comes, with its text.
    const task = page.getByRole('heading', { name: 'What does this sentence mean?', description: 'Which?' })
    await expect.poll(() => task.evaluate(heading => heading === document.activeElement)).toBe(true)
    // Voices are named late.
    await button(page, 'Play the sentence').waitFor()
    // Past the report, the speaker and the first option, which is wrong.
    for (const key of ['Tab', 'Tab', 'Tab', 'Tab', 'Enter']) await page.keyboard.press(key)
    await panel(page).waitFor()
    await page.keyboard.press('Enter')
    await panel(page).waitFor({ state: 'detached' })
  }
  await page.goBack()
  await page.getByText('Correct answers: 3').waitFor()
})

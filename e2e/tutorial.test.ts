/*
 * Walks a new user through the chat tutorials in a browser, from the first film to an exam and
 * through the pictures of a word box. Each test starts with `openTutorial`, which signs in a fresh
 * number, installs a fake clock and places its order for the guide before the page loads. From
 * then on `comesTo` steps the page's time until a button is there, so the tutor's pauses cost
 * hardly any real waiting. Failures are ordered or routed for one page at a time.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, holdBack, openSignedIn, order, press, useApp } from './app.ts'

const app = useApp()

const guide = '**/basic/chat-guide'
const additions = '**/words/add-to-linked-leitner'
/**
 * Playwright's `evaluate` waits for the element and throws if two match, so this needs exactly one
 * video on the page.
 */
const isPaused = (page: Page) => page.locator('video').evaluate((video: HTMLVideoElement) => video.paused)

/** Their boxes are empty. */
let newcomers = 0
/**
 * The counter moves with each call: the first number ends in 2000, the next in 2001, so no two
 * tests here share a user.
 */
const newcomer = () => `0935000${2000 + newcomers++}`

/** Nobody waits for the tutor to type: only the films take their time. */
async function openTutorial(
  wish = '',
  reducedMotion: 'reduce' | 'no-preference' = 'reduce',
  address = '/learnTutorialChat',
) {
  const page = await openSignedIn(app, { reducedMotion, number: newcomer() })
  // The clock has to be installed before the tutorial loads, or timers set by then would run on
  // real time.
  await page.clock.install()
  await order(page, guide, wish)
  await page.goto(address)
  return page
}

/** Lets the tutor go on until this is there. */
async function comesTo(page: Page, name: string | RegExp): Promise<void> {
  // At most ten steps of a second each. `count` does not wait, so a button that is there already
  // costs no step; one that never comes fails in `waitFor` below.
  for (let pause = 0; pause < 10 && !(await button(page, name).count()); pause++) await page.clock.runFor(1000)
  await button(page, name).waitFor()
}

async function pressWhenThere(page: Page, name: string | RegExp): Promise<void> {
  await comesTo(page, name)
  await press(button(page, name))
}

it('leads from the first film to the first exam, by keyboard alone', async () => {
  const page = await openTutorial()
  const { keyboard } = page
  /** What was pressed has gone: Tab leads on from there. */
  const pressNext = async (name: RegExp) => {
    // Tab must wait for the button: pressed too early, it would move the focus to something else.
    await comesTo(page, name)
    await keyboard.press('Tab')
    // Without this check Enter could press another element and the test would go astray further
    // down.
    expect(await button(page, name).evaluate(element => element === document.activeElement)).toBe(true)
    await keyboard.press('Enter')
  }
  const pressHere = async (name: string) => {
    // Focus is set directly here, so these presses test Enter but not the order of Tab.
    await button(page, name).focus()
    await keyboard.press('Enter')
  }
  // The film stands within the line of both words.
  await holdBack(page, /\/media\/.*\/0(0[1-9]|1\d)\.ts$/)
  await comesTo(page, /بزن بریم/)
  // Nothing has been pressed in the chat yet, so there is no place for Tab to lead on from.
  await button(page, /بزن بریم/).focus()
  await keyboard.press('Enter')
  await pressNext(/The Night Train/)
  await pressNext(/بزن بریم/)
  await pressNext(/پلیر رو نشونم بده/)

  await pressHere('train')
  expect(await isPaused(page)).toBe(true)
  // A box holds it already: the film goes on, for another word.
  const box = { id: 3, name: 'Holidays' }
  // `times: 1` refuses only the first word; adding "summer" later gets past this route.
  await page.route(additions, route => route.fulfill({ json: { status: false, data: box } }), { times: 1 })
  await pressHere('Add to Leitner')
  await pressHere('Try another word')
  await expect.poll(() => isPaused(page)).toBe(false)
  await pressHere('summer')
  await pressHere('Add to Leitner')
  // Before that, time that runs ahead would end the call.
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await pressNext(/^جعبه لغتت/)
  await pressNext(/^آزمون بده/)
  await comesTo(page, /رفتن به فیلم/)
  // The focus has moved to the closing message, and the next Tab starts from there.
  expect(await page.locator(':focus').textContent()).toMatch(/^تموم شد!/)
  await pressNext(/رفتن به فیلم/)
  await page.waitForURL('**/videoRoot')
})

it('goes on in the middle of a sentence once the teacher has been heard', async () => {
  // A blank page comes first so that the clock can be paused before the tutor types a letter.
  // Motion is allowed here because the test needs a sentence that is half typed.
  const page = await openTutorial('', 'no-preference', 'about:blank')
  // From here on time passes only when it is told to.
  await page.clock.pauseAt(Date.now() + 5000)
  await page.goto('/learnTutorialChat')
  const typed = page.getByRole('log').locator('p').nth(1).locator('[aria-hidden]').first()
  // Only the first child node is counted, not the whole text of the element.
  const letters = async () => (await typed.evaluate(({ firstChild }) => firstChild?.textContent ?? '')).length
  // Steps of 100 ms stop soon after the first letter; an element that is there but still without
  // letters keeps the loop going.
  while (!(await typed.count()) || !(await letters())) await page.clock.runFor(100)
  const before = await letters()
  // Who listens has it whole, and once.
  expect((await page.getByRole('log').ariaSnapshot()).match(/زبان یاد بگیری/g)).toHaveLength(1)
  await press(button(page, /ویدیو معلم/))
  await page.clock.runFor(20_000)
  await page.waitForURL('**/learnTutorialChat/videoPlayer/*')
  await page.goBack()
  await button(page, /ویدیو معلم/).waitFor()
  // Twenty seconds of page time have run since `before` was taken, so an equal count shows that
  // typing stood still meanwhile.
  expect(await letters()).toBe(before)
  // Guards the check above: a sentence already typed to its end would also have kept its length.
  expect(before).toBeLessThan(30)
  await pressWhenThere(page, /بزن بریم/)
})

it('asks again for films that have not come, and for another one where there is nothing to read', async () => {
  const page = await openTutorial('status=500')
  await pressWhenThere(page, /بزن بریم/)
  await comesTo(page, /دوباره/)
  expect(await button(page, /ویدیو معلم/).count()).toBe(0)
  // The new order must stand before the retry is pressed, since the retry asks for the guide
  // again.
  await order(page, guide, 'damage=captions')
  await pressWhenThere(page, /دوباره/)
  await pressWhenThere(page, /Just Listen/)
  await pressWhenThere(page, /بزن بریم/)
  await pressWhenThere(page, /پلیر رو نشونم بده/)
  await pressWhenThere(page, /یکی دیگه/)
  await pressWhenThere(page, /The Night Train/)
  await pressWhenThere(page, /بزن بریم/)
  await pressWhenThere(page, /پلیر رو نشونم بده/)
  // A word that can be pressed shows that this film has lines to read, unlike the one before.
  await button(page, 'summer').waitFor()
})

it('leads from the home page through a question and the four pictures of a box to the boxes', async () => {
  const page = await openTutorial('', 'reduce', '/home')
  const { keyboard } = page
  await press(page.locator('a[href="/learnTutorialLeitner"]'))
  await pressWhenThere(page, /بریم که خیلی کار داریم/)
  await pressWhenThere(page, 'بریم سراغ آزمون‌ها')
  await pressWhenThere(page, 'مرور')
  await press(page.getByText('با موزیک روبرو شو'))
  await pressWhenThere(page, 'Continue')

  const pictures = [/محک/, /دوستات/, /از اول/, /زیرنویس‌ها/]
  // The focus may arrive a moment after the picture does, hence the poll. Enter acts on whatever
  // has the focus, so each step relies on this check.
  const isOnTop = async (name: RegExp) => {
    await button(page, name).waitFor()
    await expect.poll(() => page.locator(':focus').textContent()).toMatch(name)
  }
  await comesTo(page, /بیا بهت بگم/)
  await button(page, /بیا بهت بگم/).focus()
  for (const picture of pictures) {
    await keyboard.press('Enter')
    await isOnTop(picture)
  }
  // Back and Escape each take away one picture: from the fourth to the third, the second, the
  // first, and then to the button that opened them.
  await page.goBack()
  await isOnTop(/از اول/)
  await keyboard.press('Escape')
  await isOnTop(/دوستات/)
  await page.goBack()
  await isOnTop(/محک/)
  await page.goBack()
  await isOnTop(/بیا بهت بگم/)
  // Opened once more from the start, to show that going back has left nothing behind that blocks
  // the way.
  for (const picture of pictures) {
    await keyboard.press('Enter')
    await isOnTop(picture)
  }
  await keyboard.press('Enter')
  await pressWhenThere(page, /رفتن به جعبه/)
  await page.waitForURL('**/leitnerRoot')
  await press(page.getByRole('link', { name: 'Home' }))
  await page.waitForURL('**/home')
})

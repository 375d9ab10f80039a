/*
 * Walks through the tab of boxes and what it shares with other pages: the player on home, exams,
 * the maps, and the boxes of films, series and channels. Each test opens a signed-in phone of its
 * own, which shows nothing until the test goes somewhere. The two tests that change what a user
 * has, by the player and by an exam, use numbers of their own, so the sample user's boxes stay as
 * the others expect them.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, openSignedIn, order, press, scrollTo, useApp } from './app.ts'
import { answer, goOn, knowAnswers } from './knownAnswers.ts'

const app = useApp()

/**
 * Looks only within the navigation, as the page itself may have a link of the same name.
 */
const tab = (page: Page, name: string) => press(page.getByRole('navigation').getByRole('link', { name }))

/** Sections come a few at a time. */
async function pressBelow(page: Page, name: string): Promise<void> {
  // The same box may be linked from several sections, and a press on more than one match would
  // fail.
  const link = page.getByRole('link', { name }).first()
  await scrollTo(link)
  await press(link)
}

it('a box that goes into the player on home is there in the tab, and back out on home', async () => {
  const page = await openSignedIn(app, { number: '09120060001' })
  await page.goto('/home')
  await scrollTo(page.getByRole('heading', { name: 'Boxes for the player' }))
  // A locator is looked up anew at each use, so this one still works after the test has left home
  // and come back.
  const offer = page.getByRole('region', { name: 'Boxes for the player' })
  await press(button(offer, 'Add to player').first())
  await press(button(page.getByRole('dialog'), 'Save'))
  await button(offer, 'Remove from player').waitFor()

  await tab(page, 'Leitner')
  await pressBelow(page, 'Travel')
  await press(button(page, 'Remove from player'))
  await button(page, 'Add to player').waitFor()
  await page.goBack()
  await tab(page, 'Home')
  await button(offer, 'Add to player').first().waitFor()
  // count does not wait: on a section still loading it would be 0 at once. The button awaited
  // above shows that the section has come.
  expect(await button(offer, 'Remove from player').count()).toBe(0)
})

it('three words of an exam show in the check-in, on their step, and in both maps', async () => {
  const page = await openSignedIn(app, { number: '09120060002', reducedMotion: 'reduce' })
  const answers = await knowAnswers(page, 3)
  await page.goto('/leitnerRoot')
  // Written as the app writes it in English, weekday, month and day without the year, since it is
  // part of the button's name.
  const today = new Date().toLocaleDateString('en', { weekday: 'long', month: 'long', day: 'numeric' })
  await button(page, `${today}: There was nothing to review`).waitFor()
  await pressBelow(page, 'Travel')
  await press(button(page, 'Test yourself'))
  // Three words take six answers here, which the result below confirms.
  for (let count = 0; count < 6; count++) {
    await answer(page, answers)
    await goOn(page)
  }
  await page.getByText('Correct answers: 6').waitFor()
  await press(button(page, 'Close'))
  await page.getByRole('heading', { name: 'Travel' }).waitFor()
  await page.goBack()

  await button(page, `${today}: Reviewed`).waitFor()
  await press(page.getByRole('link', { name: 'Time to review' }))
  await press(page.getByRole('link', { name: /Review after 1 day.*1 box \/ 3 words/ }))
  await press(page.getByRole('link', { name: 'Travel' }))
  const words = page.getByRole('list', { name: 'Words' }).getByRole('listitem')
  await expect.poll(() => words.filter({ hasText: 'Step 1' }).count()).toBe(3)
  // Three at step 1 and three in all: no word of the box is here that the exam did not ask for.
  expect(await words.count()).toBe(3)
  for (const map of ['/leitnerRoot/totalKnowledgeMap', '/home/recentlyKnowledgeMap']) {
    await page.goto(map)
    await page.getByRole('listitem').filter({ hasText: 'Travel' }).getByRole('img', { name: 'Learning 3' }).waitFor()
  }
})

it.each([
  ['movies/101', 'film', undefined],
  ['series/127', 'series', 'Episode 2'],
  ['channels/195', 'channel', undefined],
])('%s leads to its words in the box of the %s', async (title, kind, other) => {
  const page = await openSignedIn(app)
  await page.goto(`/home/${title}`)
  await press(page.getByRole('tab', { name: 'Learn' }))
  await page.getByRole('heading', { name: `The Leitner box of this ${kind}` }).waitFor()
  await press(page.getByRole('tabpanel').getByRole('link').first())
  const words = page.getByRole('list', { name: 'Words' })
  await words.getByRole('listitem').first().waitFor()
  // Only the series has episodes to choose from, so the other two end here.
  if (!other) return
  await press(button(page, 'Season 1, episode 1'))
  await press(button(page, other))
  await page.getByRole('heading', { name: 'Words of Season 1, episode 2' }).waitFor()
  await page.getByText('None of your words is heard here yet').waitFor()
})

it('the last slide of the method gives way to the boxes', async () => {
  const page = await openSignedIn(app)
  await page.goto('/leitnerRoot')
  await pressBelow(page, 'Let’s go')
  const next = button(page, 'Move to next')
  // Beginnings are enough, as a name given as text matches any part of the heading. Waiting for
  // the current slide keeps a press from falling on the one before.
  for (const slide of ['Every word starts', 'Right answers', 'Mistakes']) {
    await page.locator('[data-current]').getByRole('heading', { name: slide }).waitFor()
    await press(next)
  }
  await page.getByRole('tab', { name: 'Tavik' }).waitFor()
  await page.goBack()
  // One step back passes over all the slides: the pattern accepts only an address that ends here.
  await page.waitForURL('**/leitnerRoot')
})

it('fills a high screen, however little comes at a time and however slowly it is drawn', async () => {
  // Replaces the usual 400 × 800 of a signed-in phone.
  const page = await openSignedIn(app, { viewport: { width: 1280, height: 2600 } })
  const device = await page.context().newCDPSession(page)
  // The processor appears six times slower to this page, and to no other visitor.
  await device.send('Emulation.setCPUThrottlingRate', { rate: 6 })
  await order(page, '**/api/**', 'pages=2')
  await page.goto('/leitnerRoot')
  // Nothing scrolls here, so the app must go on fetching sections by itself until this one
  // appears.
  await page.getByRole('heading', { name: 'How to start' }).waitFor()
})

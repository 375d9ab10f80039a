import type { Page } from 'playwright'
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest'
import { openSignedIn, type RunningApp, startApp } from './app.ts'
import { answer, goOn, knowAnswers } from './knownAnswers.ts'

let app: RunningApp
beforeAll(async () => {
  app = await startApp()
})
afterEach(() => app.closePages())
afterAll(() => app.close())

const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('link', { name }).click()

/** Scrolls until there is such a thing: sections come a few at a time. */
async function find(page: Page, role: 'heading' | 'link', name: string | RegExp) {
  const found = page.getByRole(role, { name }).first()
  const box = page.locator('main [data-scroll-content]:visible').locator('..')
  await expect
    .poll(
      async () => {
        await box.evaluate(box => (box.scrollTop += 600))
        return found.count()
      },
      { timeout: 20_000 },
    )
    .toBe(1)
  await found.scrollIntoViewIfNeeded()
  return found
}

it('a box that goes into the player on home is there in the tab, and back out on home', async () => {
  const page = await openSignedIn(app, { number: '09120060001' })
  await page.goto('/home')
  await find(page, 'heading', 'Boxes for the player')
  const offer = page.getByRole('region', { name: 'Boxes for the player' })
  await offer.getByRole('button', { name: 'Add to player' }).first().click()
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await offer.getByRole('button', { name: 'Remove from player' }).waitFor()

  await tab(page, 'Leitner')
  await (await find(page, 'link', 'Travel')).click()
  await page.getByRole('button', { name: 'Remove from player' }).click()
  await page.getByRole('button', { name: 'Add to player' }).waitFor()
  await page.goBack()
  await tab(page, 'Home')
  await offer.getByRole('button', { name: 'Add to player' }).first().waitFor()
  expect(await offer.getByRole('button', { name: 'Remove from player' }).count()).toBe(0)
})

it('three words of an exam show in the check-in, on their step, and in both maps', { timeout: 180_000 }, async () => {
  const page = await openSignedIn(app, { number: '09120060002', reducedMotion: 'reduce' })
  const answers = await knowAnswers(page, 3)
  await page.goto('/leitnerRoot')
  const today = new Date().toLocaleDateString('en', { weekday: 'long', month: 'long', day: 'numeric' })
  await page.getByRole('button', { name: `${today}: There was nothing to review` }).waitFor()
  await (await find(page, 'link', 'Travel')).click()
  await page.getByRole('button', { name: 'Test yourself' }).click()
  for (let count = 0; count < 6; count++) {
    await answer(page, answers)
    await goOn(page)
  }
  await page.getByText('Correct answers: 6').waitFor()
  await page.getByRole('button', { name: 'Close' }).click()
  await page.getByRole('heading', { name: 'Travel' }).waitFor()
  await page.goBack()

  await page.getByRole('button', { name: `${today}: Reviewed` }).waitFor()
  await page.getByRole('link', { name: 'Time to review' }).click()
  await page.getByRole('link', { name: /Review after 1 day.*1 box \/ 3 words/ }).click()
  await page.getByRole('link', { name: 'Travel' }).click()
  const words = page.getByRole('list', { name: 'Words' }).getByRole('listitem')
  await expect.poll(() => words.filter({ hasText: 'Step 1' }).count()).toBe(3)
  expect(await words.count()).toBe(3)
  for (const map of ['/leitnerRoot/totalKnowledgeMap', '/home/recentlyKnowledgeMap']) {
    await page.goto(map)
    await page.getByRole('listitem').filter({ hasText: 'Travel' }).getByRole('img', { name: 'To learn 3' }).waitFor()
  }
})

it.each([
  ['movies/101', 'film', undefined],
  ['series/127', 'series', 'Episode 2'],
  ['channels/195', 'channel', undefined],
])('%s leads to its words in the box of the %s', async (title, kind, other) => {
  const page = await openSignedIn(app)
  await page.goto(`/home/${title}`)
  await page.getByRole('tab', { name: 'Learn' }).click()
  await page.getByRole('heading', { name: `The word box of this ${kind}` }).waitFor()
  await page.getByRole('tabpanel').getByRole('link').first().click()
  const words = page.getByRole('list', { name: 'Words' })
  await words.getByRole('listitem').first().waitFor()
  if (!other) return
  await page.getByRole('button', { name: 'Season 1, episode 1' }).click()
  await page.getByRole('button', { name: other }).click()
  await page.getByRole('heading', { name: 'Words of Season 1, episode 2' }).waitFor()
  await page.getByText('None of your words is heard here yet').waitFor()
})

it('the last slide of the method gives way to the boxes', async () => {
  const page = await openSignedIn(app)
  await page.goto('/leitnerRoot')
  await (await find(page, 'link', 'Let’s go')).click()
  const next = page.getByRole('button', { name: 'Move to next' })
  for (const slide of ['Every word starts', 'Right answers', 'Mistakes']) {
    await page.locator('[data-current]').getByRole('heading', { name: slide }).waitFor()
    await next.click()
  }
  await page.getByRole('tab', { name: 'Tavik' }).waitFor()
  await page.goBack()
  await page.waitForURL('**/leitnerRoot')
})

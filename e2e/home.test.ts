/*
 * Checks the home page in a browser, from its sections and rows to its search and what it shows
 * when answers fail or are empty. Tests that shape an answer open a page through visitor, give
 * their order or route, and only then go to /home; the others enter at once. Sections are found by
 * their headings, and the scroll position is read from the parent of the scroll content. A plain
 * count does not wait, so checks that something is absent come after a wait for something that
 * must be there.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, drag, openSignedIn, order, press, scrollTo, useApp } from './app.ts'
import { plays } from './watch.ts'

const app = useApp()

/**
 * Opens a page without loading /home, so that a test can still change what the first requests will
 * get.
 */
const visitor = (number?: string) => openSignedIn(app, { hasTouch: true, isMobile: true, number })
const enter = async (number?: string) => {
  const page = await visitor(number)
  await page.goto('/home')
  return page
}

/**
 * Exact and of level 2, so that a longer heading or a smaller one with the same words is not taken
 * for the section.
 */
const section = (page: Page, name: string) => page.getByRole('heading', { name, exact: true, level: 2 })

it('loses a damaged section and nothing else, and goes on where a page did not come', async () => {
  const page = await visitor()
  await order(page, '**/home/v3?page=1', 'damage=last_activity')
  await order(page, '**/home/v3?page=2', 'refuse')
  await page.goto('/home')
  await section(page, 'Just arrived').waitFor()
  await section(page, 'What’s new').waitFor()
  expect(await section(page, 'Go on').count()).toBe(0)
  // The content itself does not scroll, its parent does. Going to the very bottom makes the page
  // ask for its second part, which is refused.
  await page
    .locator('main [data-scroll-content]')
    .locator('..')
    .evaluate(box => (box.scrollTop = box.scrollHeight))
  await page.getByRole('alert').getByText('This is not possible at the moment').waitFor()
  // The order must change before the press, or the second try would be refused like the first.
  await order(page, '**/home/v3?page=2', '')
  await press(button(page, 'Try again'))
  await scrollTo(section(page, 'Find us'))
})

it('shows what was watched and followed elsewhere, and keeps the reader’s place', async () => {
  const page = await enter()
  await order(page, '**/subtitle/words-world*', 'refuse')
  const box = page.locator('main [data-scroll-content]').locator('..')
  const place = () => box.evaluate(box => box.scrollTop)
  const watched = page.getByRole('region', { name: 'Go on' })
  const turnTo = (number: string) => press(button(watched, number))
  // The second one is a word box.
  await turnTo('3')
  await watched.getByText('Asking for help').waitFor()
  await press(watched.getByRole('link', { name: 'Continue', exact: true }).first())
  // Long enough to count.
  for (let part = 0; part < 5; part++) await plays(page)
  await page.goBack()
  await turnTo('1')
  // Anchored at the start of the region: one word, then the film just watched, and The Smart
  // Fridge somewhere after it. So the film must have moved to the front without pushing the other
  // one out.
  await expect.poll(() => watched.innerText()).toMatch(/^\w+\nAsking for help(.|\n)*The Smart Fridge/)

  await scrollTo(section(page, 'What you follow'))
  const channels = page.getByRole('heading', { name: 'Your channels' }).locator('..').getByRole('listitem')
  // Scrolled into view before the place is read. Otherwise the press below could scroll by itself,
  // and the place to return to would not be the one measured.
  await channels.nth(1).scrollIntoViewIfNeeded()
  const [before, count] = [await place(), await channels.count()]
  await press(channels.nth(1).getByRole('link'))
  await press(button(page, 'Subscribed'))
  await button(page, 'Subscribe').waitFor()
  await page.goBack()
  // The shorter list proves that fresh data has arrived. Only then does an unchanged place mean
  // something.
  await expect.poll(() => channels.count()).toBe(count - 1)
  await expect.poll(place).toBe(before)
})

it('stays while a finger swipes at the end of a row, and scrolls beside its column too', async () => {
  const page = await openSignedIn(app, { viewport: { width: 1200, height: 800 }, hasTouch: true })
  // Puts a page before /home in the history, so that a swipe has somewhere to go back to.
  await page.goto('/home/settings')
  await page.goto('/home')
  await section(page, 'Just arrived').waitFor()
  await drag(page.getByRole('list').filter({ hasText: 'New films' }), [500, 0])
  // The browser would have gone back by then.
  await new Promise(resolve => setTimeout(resolve, 1000))
  expect(new URL(page.url()).pathname).toBe('/home')

  const box = page.locator('main [data-scroll-content]').locator('..')
  // Both points are 20 pixels from an edge of the 1200 pixel wide window. The place is read anew
  // in each round, as the first round has already moved it.
  for (const x of [20, 1180]) {
    const before = await box.evaluate(box => box.scrollTop)
    await page.mouse.move(x, 400)
    await page.mouse.wheel(0, 100)
    await expect.poll(() => box.evaluate(box => box.scrollTop)).toBeGreaterThan(before)
  }
})

it('offers nothing where there is nothing: a newcomer follows nobody and has nothing to go on with', async () => {
  const page = await enter('09350002001')
  await section(page, 'What’s new').waitFor()
  for (const name of ['Go on', 'What you follow']) expect(await section(page, name).count()).toBe(0)
})

it('says so where editors have left nothing to show, and draws the links that came without an icon', async () => {
  const page = await visitor()
  const nameless = [{ name: 'movies', items: [{ id: 101, type: 'movie', title: 'The Night Train' }] }]
  const links = [{ title: 'لينكدين', url: 'linkedin.example/tavik', svg_url: `${app.address}/gone.svg` }]
  const made = [
    { type: 'trending_now', title: 'Trending', items: nameless },
    { type: 'social_media_v2', title: 'Find us', items: links },
  ]
  let count = 1
  // The handler reads count at each request: with 1 the answer holds only the trending section,
  // with 2 the links as well. Raising count before the reload is therefore enough, without a
  // second route.
  await page.route('**/home/v3*', route =>
    route.fulfill({ json: { status: true, data: { result: made.slice(0, count) } } }),
  )
  await page.goto('/home')
  await page.getByText('Nothing here yet').waitFor()
  expect(await section(page, 'Trending').count()).toBe(0)
  count = 2
  await page.reload()
  await button(page, 'لينكدين').locator('svg').waitFor()
  expect(await page.getByText('Nothing here yet').count()).toBe(0)
})

it('shows the films of another level once the reader has chosen it', async () => {
  const page = await enter()
  await scrollTo(section(page, 'At your level'))
  const levels = () => page.getByRole('heading', { name: /^(Beginner|Intermediate|Advanced)$/ }).allTextContents()
  const before = await levels()
  await press(button(page, 'Change your level'))
  await press(page.getByRole('radiogroup').getByText('Beginner', { exact: true }))
  await order(page, '**/user/profile', 'refuse')
  await press(button(page, 'Save'))
  await page.getByText('This is not possible at the moment').waitFor()
  await press(button(page, 'Close error dialog'))
  await order(page, '**/user/profile', '')
  // Nothing is chosen again after the refusal, so the first choice must have outlived the failed
  // save.
  await press(button(page, 'Save'))
  expect(before).toEqual(['Beginner', 'Intermediate'])
  await expect.poll(levels).toEqual(['Beginner'])
})

it('leads from a heading to everything that belongs there, and finds in it', async () => {
  const page = await enter()
  await scrollTo(section(page, 'What’s new'))
  await press(page.getByRole('link', { name: 'New films' }))
  await page.getByText('The Night Train', { exact: true }).last().waitFor()
  await page.getByRole('searchbox').or(page.getByPlaceholder('Search')).first().fill('umbrella')
  // Counts only what can be seen; a hidden copy of the title may stay in the document.
  await expect.poll(() => page.getByText('The Night Train', { exact: true }).filter({ visible: true }).count()).toBe(0)
  await page.getByText('The Yellow Umbrella').filter({ visible: true }).first().waitFor()
  await page.getByPlaceholder('Search').fill('zzzz')
  await page.getByRole('heading', { name: 'Nothing found' }).waitFor()
})

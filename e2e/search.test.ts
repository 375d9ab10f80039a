/*
 * Follows a user who looks for things and keeps them: the search and its memory, saved videos,
 * playlists, topics, and the question about new films. All tests but the one for playlists run as
 * a phone with touch. Several of them steer the backend, by holding an answer back, refusing it or
 * setting how many pages there are, and then check what the page makes of it. The small locators
 * at the top are shared and pass over whatever is hidden.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, holdBack, newcomer, openSignedIn, order, press, scrollTo, useApp } from './app.ts'
import { openPlayer } from './watch.ts'

const app = useApp()

const phone = { hasTouch: true, isMobile: true }
/**
 * Playwright refuses to act on a locator that matches several elements, so hidden ones are
 * filtered out. Where several visible ones may match, the tests add first().
 */
const field = (page: Page) => page.getByRole('textbox').filter({ visible: true })
const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name }).filter({ visible: true })
const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true })

async function openSearch(number?: string): Promise<Page> {
  const page = await openSignedIn(app, { ...phone, number })
  await page.goto('/searchRoot')
  // This text belongs to a search without input, so a test starts typing only when the page is
  // ready for it.
  await shown(page, 'Seen these yet?').waitFor()
  return page
}

it('answers what is typed last, and remembers what was opened', async () => {
  const page = await openSearch()
  // The answer for "cake" waits until the function returned here is called. It then comes after
  // the answer for the later text and must not replace it.
  const letCakeCome = await holdBack(page, '**/search/?search_key=cake*')
  const asked = page.waitForRequest('**/search/?search_key=cake*')
  await field(page).fill('cake')
  // The search waits for a pause in the typing. Without this line the next text could come before
  // "cake" was ever asked for, and no late answer would exist.
  await asked
  await field(page).fill('umbrell')
  await link(page, 'The Yellow Umbrella').first().waitFor()
  await letCakeCome()
  expect(await link(page, /cake/i).count()).toBe(0)

  // Pressed while the next search waits for the typing to end.
  await field(page).pressSequentially('a')
  await press(link(page, 'The Yellow Umbrella').first())
  await page.waitForURL('**/searchRoot/movies/*')
  await page.goBack()
  // Going back also brings back the typed text, and the recent searches show only while the field
  // is empty.
  await press(button(page, 'Clear'))
  await shown(page, 'Recent searches').waitFor()
  await press(button(page, 'Forget “The Yellow Umbrella”'))
  // The forgotten film was the only entry, so the heading goes with it.
  await shown(page, 'Recent searches').waitFor({ state: 'detached' })
})

it('leaves the room above a keyboard to what was found, until the press on it is over', async () => {
  const page = await openSearch()
  const tabs = page.locator('nav', { hasText: 'Leitner' })
  await press(field(page))
  // No keyboard opens in this browser, so a viewport of only 450 pixels in height takes its place.
  await page.setViewportSize({ width: 400, height: 450 })
  await tabs.waitFor({ state: 'hidden' })
  // Losing the focus and reading the style happen in one call, before the page can do anything
  // else. With two calls the tabs might be back already, and the moment in which they must stay
  // hidden would be missed.
  const seenAfterPress = await tabs.evaluate(tabs => {
    ;(document.activeElement as HTMLElement).blur()
    return getComputedStyle(tabs).visibility
  })
  expect(seenAfterPress).toBe('hidden')
  // The viewport is still 450 pixels high, so it is the lost focus that brings the tabs back.
  await tabs.waitFor()
})

it('says why a search failed, goes on where a page did not come, and speaks the language of now', async () => {
  const page = await openSearch('09350003004')
  await order(page, '**/search/?*', 'refuse')
  await field(page).fill('the')
  const again = button(page, 'Try again')
  await again.waitFor()
  await order(page, '**/search/?*', 'pages=6')
  // The first page of results arrives and the second does not, so the button has to appear below
  // results that stay where they are.
  await order(page, '**/search/?*&page=2*', 'refuse')
  await press(again)
  await link(page, /^The /).first().waitFor()
  await scrollTo(again)
  await order(page, '**/search/?*&page=2*', 'pages=6')
  await press(again)
  await again.waitFor({ state: 'detached' })

  await press(button(page, 'Menu'))
  await press(link(page, 'Settings').or(button(page, 'Settings')))
  await press(link(page, /^Language/))
  await press(page.getByText('فارسی'))
  await shown(page, 'زبان').first().waitFor()
  // Twice, because the settings lie between the language page and the search.
  await page.goBack()
  await page.goBack()
  // The field still says "the", but the titles are Persian: the results must be those of the new
  // language, not the ones found before.
  await link(page, /^نامهٔ فانوس دریایی/)
    .first()
    .waitFor()
  expect(await field(page).inputValue()).toBe('the')
})

it('finds saved episodes by their series, under the title of their cards', async () => {
  const page = await openSignedIn(app, phone)
  await page.goto('/home/bookmarks')
  await field(page).fill('on the way')
  const found = page.getByRole('list').getByRole('listitem').filter({ visible: true })
  // The array has one entry, so any other episode in the list would fail the test too. Between the
  // title and the number any white space will do, including a line break.
  await expect.poll(() => found.allInnerTexts()).toEqual([expect.stringMatching(/On the Way\s+S01E01/)])
})

it('shows the saved videos as they are after one was taken away elsewhere', async () => {
  const page = await openSignedIn(app, { ...phone, number: '09350003001' })
  await page.goto('/home/movies/101')
  const saved = page.waitForResponse('**/bookmarks/toggle')
  await press(button(page, 'Save for later').first())
  // The next step loads a new page, which could cut off a request that is still under way.
  await saved
  await page.goto('/home/bookmarks')
  await press(link(page, 'The Night Train'))
  // Found only while the button is pressed, that is, while the film is saved, so this press can
  // only take it away.
  await press(page.getByRole('button', { name: 'Save for later', pressed: true }).first())
  await page.goBack()
  await page.getByText('Nothing is saved yet').waitFor()
})

it('makes a playlist in the player, fills and renames it, all by keyboard, and finds it in the menu', async () => {
  const page = await openPlayer(app, { viewport: { width: 1280, height: 800 }, number: '09350003002' })
  // press() puts the focus on the element and sends it the key, so no pointer is involved.
  await button(page, 'Add to a playlist').press('Enter')
  await page.getByText('There are no playlists yet').waitFor()
  await button(page, 'New').press('Enter')
  await page.getByRole('dialog').getByRole('textbox').waitFor()
  // Nothing is clicked before typing: the dialog must have moved the focus into its field by
  // itself.
  await page.keyboard.type('For the train')
  await button(page, 'Save').press('Enter')
  await button(page, /^For the train/).press('Enter')
  await shown(page, 'Added to the playlist').waitFor()
  await button(page, /^For the train.*1 video/).waitFor()

  await page.goto('/home')
  await button(page, 'Menu').press('Enter')
  await link(page, 'Playlists').press('Enter')
  await page.getByRole('listitem').filter({ hasText: 'For the train' }).getByRole('button').press('Enter')
  await page.getByRole('menuitem', { name: 'Edit' }).waitFor()
  // The key goes to whatever has the focus, so the menu must have put it on "Edit" when it opened.
  await page.keyboard.press('Enter')
  await page.getByRole('dialog').getByRole('textbox').fill('For the night')
  await button(page, 'Save').press('Enter')
  await link(page, /^For the night/).press('Enter')
  await link(page, 'The Night Train').waitFor()
})

it('opens topics again by their address, however long it is', async () => {
  const page = await openSignedIn(app, phone)
  const topic = (number: number) => ({ key: `${number}`, name: `Topic ${number}`, photo: `/${'x'.repeat(90)}.webp` })
  const category = { key: 'all', title: 'All topics', data: Array.from({ length: 90 }, (_, i) => topic(i)) }
  // A photo path has 96 characters and a topic about 138 in JSON. Ninety topics make about 12,500,
  // and since base64url writes three bytes as four characters, the address gets some 16,600.
  const carried = Buffer.from(JSON.stringify({ title: 'All topics', category })).toString('base64url')
  expect(carried.length).toBeGreaterThan(16_000)
  await page.goto(`/home/learnByYoutubeMore/${carried}`)
  await link(page, 'Topic 89').waitFor()
  await press(link(page, 'Topic 0'))
  await page.getByText('Nothing here yet').last().waitFor()
})

it('asks once whether a newcomer wants to hear of new films', async () => {
  const page = await openSignedIn(app, { ...phone, number: '09350003003' })
  const question = page.getByRole('dialog').getByText('when a new film comes')
  await page.goto('/videoRoot')
  await press(link(page, 'Films'))
  await question.waitFor()
  // The wait is set up before the press, since the request may leave at once.
  const told = page.waitForRequest('**/movie-box/toggle-subscribe')
  await press(button(page, 'Notify me'))
  await told
  await page.reload()
  await shown(page, 'Newest').waitFor()
  // The count below looks only once, so a question that came late would be missed if the page were
  // still loading.
  await page.waitForLoadState('networkidle')
  expect(await question.count()).toBe(0)
})

it('takes no for an answer: whoever comes back from a film is not asked again', async () => {
  // The account must never have answered this question, so each run needs a number that was not
  // used before.
  const page = await openSignedIn(app, { ...phone, number: newcomer() })
  const question = page.getByRole('dialog').getByText('when a new film comes')
  await page.goto('/videoRoot')
  await press(link(page, 'Films'))
  await question.waitFor()
  await press(button(page, 'No, thanks'))
  await press(link(page, 'The Night Train').first())
  await page.waitForURL('**/movies/*')
  await page.goBack()
  await shown(page, 'Newest').waitFor()
  await page.waitForLoadState('networkidle')
  expect(await question.count()).toBe(0)
})

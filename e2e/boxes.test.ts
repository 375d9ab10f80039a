/*
 * Drives the app in a browser through the ways a user makes, changes, marks, copies or accepts
 * boxes of words. The journeys share one app but open their own pages, and two of them sign in as
 * a newcomer because they count on what the account holds. Elements are found by role and visible
 * text, so the wording of the app is part of what is checked. Where a request has to fail, the
 * order for it is placed before the press that sends it, and replaced before the press that should
 * go through.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, newcomer, openSignedIn, order, press, scrollTo, signIn, useApp } from './app.ts'
import { openFirstLine } from './watch.ts'

const app = useApp()

const dialog = (page: Page) => page.getByRole('dialog')
/**
 * The text may stand anywhere in the item and in any case. A name that also occurs inside another
 * item matches both, and waitFor then throws.
 */
const item = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })
const choose = async (page: Page, box: string, command: string) => {
  await press(item(page, box).locator('[aria-haspopup=menu]'))
  // Sought on the whole page, since the menu need not be rendered inside the item that opened it.
  await press(page.getByRole('menuitem', { name: command }))
}

const visitor = (number?: string) => openSignedIn(app, { number })

/**
 * Loads the bank anew and returns once the tab shows an item, so a tab with an empty list ends in
 * a timeout.
 */
async function showBoxes(page: Page, tab: string): Promise<void> {
  await page.goto('/leitnerRoot/leitnerBank')
  await press(page.getByRole('tab', { name: tab }))
  await page.getByRole('listitem').first().waitFor()
}

it('makes, renames and deletes a box by keyboard, and keeps what was typed until it is saved', async () => {
  const page = await visitor(newcomer())
  await showBoxes(page, 'My boxes')
  await button(page, 'Add').press('Enter')
  const name = page.getByLabel('Name of the box')
  // Nothing is focused first, so the form must have put the focus into the name itself. Two
  // characters are one short of the minimum.
  await page.keyboard.type('Go')
  await button(page, 'Save without a picture').press('Enter')
  await page.getByText('At least 3 characters').waitFor()

  await name.fill('Garden words')
  await order(page, '**/leitners', 'refuse')
  await button(page, 'Save without a picture').press('Enter')
  await button(page, 'Close error dialog').press('Enter')
  await order(page, '**/leitners', '')
  expect(await name.inputValue()).toBe('Garden words')
  await button(page, 'Choose a picture').press('Enter')
  // The arrow moves on from the first radio, which chooses a picture without a pointer.
  await page.getByRole('radio').first().focus()
  await page.keyboard.press('ArrowRight')
  // The choice of pictures opens over the form, so two dialogs can be there at once; the later one
  // is meant.
  await button(dialog(page).last(), 'Save').press('Enter')
  await expect.poll(() => dialog(page).count()).toBe(0)

  // Loading the page again shows that the box comes from the backend and not from what the page
  // remembers.
  await showBoxes(page, 'My boxes')
  await choose(page, 'Garden words', 'Edit')
  await name.fill('Kitchen words')
  await button(page, 'Save').press('Enter')
  await item(page, 'Kitchen words').waitFor()

  // One segment more than the pattern used for making a box: this one matches the address of a
  // single box.
  await order(page, '**/leitners/*', 'refuse')
  await choose(page, 'Kitchen words', 'Delete')
  await button(page, 'Yes').press('Enter')
  await button(page, 'Close error dialog').press('Enter')
  // A refused deletion must leave the box in the list.
  await item(page, 'Kitchen words').waitFor()
  await order(page, '**/leitners/*', '')
  await choose(page, 'Kitchen words', 'Delete')
  await button(page, 'Yes').press('Enter')
  await expect.poll(() => item(page, 'Kitchen words').count()).toBe(0)
})

it('marks three boxes in the player, each in its own colour, also from two tabs', async () => {
  const number = newcomer()
  const page = await visitor(number)
  await showBoxes(page, 'Tavik')
  const add = (page: Page, box: string) => press(button(item(page, box), 'Add to player'))
  const isMarked = async (page: Page, box: string) => {
    await item(page, box).getByText('Remove from player').waitFor()
    // Until its sheet has left, its colours stand beside those of the next one.
    await expect.poll(() => dialog(page).count()).toBe(0)
  }

  // A page of the same context shares its storage, so the second tab needs no sign-in.
  const other = await page.context().newPage()
  await other.goto('/leitnerRoot/leitnerBank')
  await add(other, 'Food')
  // The offered colour has to be there before the first tab takes it, or the second could already
  // know of the change. Attached is enough, as a radio may be hidden behind its own drawing.
  await other.getByRole('radio', { name: 'Green', checked: true }).waitFor({ state: 'attached' })

  await add(page, 'Travel')
  await press(button(page, 'Save'))
  await isMarked(page, 'Travel')
  // Both sheets were opened with an offered colour, and the first tab has saved by now, so this
  // save collides.
  await press(button(other, 'Save'))
  await other.getByRole('alert').getByText('Another box has this colour').waitFor()
  await press(button(other, 'OK'))
  await page.bringToFront()

  for (const box of ['Food', 'Work']) {
    await add(page, box)
    // Moves off the offered colour, so that the choice made by hand is saved too.
    await page.getByRole('radio', { checked: true }).press('ArrowRight')
    await button(page, 'Save').press('Enter')
    await isMarked(page, box)
  }
  // Travel, Food and Work fill the three places, so Home would be the fourth.
  await add(page, 'Home')
  await page.getByRole('alert').getByText('Three boxes are in the player already').waitFor()
  await press(button(page, 'OK'))
  await press(item(page, 'Work').getByText('Remove from player'))
  await item(page, 'Work').getByText('Add to player').waitFor()
})

it('copies a shared box under a name of one’s own, which stays when the backend refuses', async () => {
  const page = await visitor()
  await showBoxes(page, 'Shared')
  await choose(page, 'Sara’s words from “The Night Train”', 'Copy to my boxes')
  const name = page.getByLabel('Name of the box')
  await name.fill('Train words')
  await order(page, '**/clone-leitner', 'refuse')
  await press(button(page, 'Yes, copy it'))
  await press(button(page, 'Close error dialog'))
  expect(await name.inputValue()).toBe('Train words')
  // The backend then says yes without naming the copy, which can't be looked for either.
  await order(page, '**/clone-leitner', 'lean')
  // Aimed at the listing with 50 boxes a page, the way in which the new copy would be looked up.
  await order(page, '**/leitners/*per_page=50*', 'status=503')
  await press(button(page, 'Yes, copy it'))
  await page.getByRole('tab', { name: 'My boxes', selected: true }).waitFor()
  await scrollTo(item(page, 'Train words').getByText('6 words'))
})

it('offers a friend’s box after the sign-in, and once more as a known one', async () => {
  // The redirect is not followed, because the link itself is wanted and stands in its Location
  // header.
  const { headers } = await fetch(`${app.address}/api/friends-box`, { redirect: 'manual' })
  const link = String(headers.get('Location'))
  // Starts on an empty page, so that language and clock are set before the first script of the app
  // runs.
  const page = await app.open('about:blank', { viewport: { width: 400, height: 800 } })
  await page.addInitScript(() => localStorage.setItem('locale', 'en'))
  await page.clock.install()
  await page.goto(link)
  await page.waitForURL('**/signIn*')
  await signIn(page)
  const take = button(page, 'Add to my boxes')

  // It leaves soon.
  await page.clock.pauseAt(Date.now() + 5000)
  // The clock stands still from here on, so the offer can't leave between this press and the one
  // on Undo.
  await press(take)
  await button(page, 'Undo').press('Enter')
  // Lets the time for changing one's mind run out. The same link must then offer the box again,
  // since it was not taken.
  await page.clock.runFor(3500)
  await page.clock.resume()
  await page.goto(link)
  await press(take)
  await page.waitForURL('**/leitnerRoot/leitnerBank')
  await item(page, 'Sara’s picnic words').waitFor()

  await page.goto(link)
  await dialog(page).locator('strong', { hasText: 'Sara’s picnic words' }).waitFor()
  // count() does not wait, so it only means something after the dialog has shown the box.
  expect(await take.count()).toBe(0)

  await page.goto(link.replace(/\d+/, '999999'))
  await dialog(page).getByText('This box is no longer shared').waitFor()
})

it('puts a tapped word into a box of one’s choice, a new one too, and takes it out again', async () => {
  const { page } = await openFirstLine(app)
  await press(button(page, 'summer'))
  await press(button(page, 'Choose a box'))
  await press(button(page, 'Add'))
  await page.getByLabel('Name of the box').fill('Holidays')
  await press(button(page, 'Save without a picture'))
  // A pattern, because the name of the button may hold more than the name of the box.
  await press(button(page, /Holidays/))
  // By key: it leaves soon.
  await button(page, 'Undo').press('Enter')
  await page.getByText('Removed from your Leitner box').waitFor()

  await press(button(page, 'Choose a box'))
  await press(button(page, /My words/))
  await page.getByText('Added to your Leitner box').waitFor()
  // Checked after the message has come, as count() looks only once.
  expect(await button(page, 'Undo').count()).toBe(0)
  await press(button(page, 'Choose a box'))
  await press(button(page, /Holidays/))
  await page.getByText('This word is already in this box').waitFor()
})

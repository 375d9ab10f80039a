/*
 * Follows one user through a single box: adding words, opening one and coming back, moving one
 * between categories, and a load that fails. One running app with its backend serves all the
 * tests, which use the same account and start at openTrip. The counts 22 and 7 are fixed
 * expectations, so a test that changes one of them brings it back before it ends. Trouble is
 * ordered just ahead of the step that should meet it, and lifted before the retry.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, order, press, sampleNumber, useApp } from './app.ts'
import { openPlayer } from './watch.ts'

/**
 * An empty object until beforeAll has started the app, so it can be used inside tests but not
 * while the file loads.
 */
const app = useApp()

const visit = (address: string) => openPlayer(app, { address, number: sampleNumber })
/**
 * The exact text keeps out a row whose text merely contains the word.
 */
const word = (page: Page, name: string) =>
  page.getByRole('listitem').filter({ has: page.getByText(name, { exact: true }) })
const choose = async (page: Page, name: string, command: string) => {
  await press(button(word(page, name), 'Show menu'))
  await press(page.getByRole('menuitem', { name: command }))
}

/** Opens the sample user's own box with categories. */
async function openTrip(): Promise<Page> {
  const page = await visit('/leitnerRoot/leitnerBank')
  await press(page.getByRole('tab', { name: 'My boxes' }))
  // getAttribute waits for the link. Loading its address afresh brings the box up with a new start
  // of the app, not by a move within it.
  await page.goto(String(await page.getByRole('link', { name: 'Before my trip' }).getAttribute('href')))
  await page.getByRole('heading', { name: 'Before my trip' }).waitFor()
  return page
}

async function type(page: Page, typed: string): Promise<void> {
  await page.getByPlaceholder('The word in English').fill(typed)
  await press(button(page, 'Check the word'))
}

/** A photo of more than 12 MB, as phones take them. */
const largePhoto = (page: Page) =>
  page.evaluateHandle(async () => {
    // Random noise hardly shrinks as JPEG, so the photo stays heavy. One tile takes 500 × 500 × 4
    // = 1,000,000 values, where the whole canvas would take 38,880,000. Of each four bytes the
    // last, as at i = 3, is the opacity and stays 255.
    const grain = new ImageData(500, 500)
    for (let i = 0; i < grain.data.length; i++) grain.data[i] = i % 4 === 3 ? 255 : Math.random() * 255
    const canvas = new OffscreenCanvas(3600, 2700)
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
    context.fillStyle = context.createPattern(await createImageBitmap(grain), 'repeat') as CanvasPattern
    context.fillRect(0, 0, 3600, 2700)
    const photo = await canvas.convertToBlob({ type: 'image/jpeg', quality: 1 })
    // A file input takes only a FileList, which has no constructor of its own; a DataTransfer
    // yields one. The handle leaves it in the browser, so the photo is not copied to the test.
    const files = new DataTransfer()
    files.items.add(new File([photo], 'photo.jpg', { type: photo.type }))
    return files.files
  })

it('says which box has a word already, and lets the user take another one', async () => {
  const page = await openTrip()
  await press(button(page, 'Add'))
  await type(page, 'kitchen')
  await page.getByRole('dialog').getByRole('radio').first().press('Space')
  await press(button(page, 'Continue'))
  await press(button(page, 'Save'))
  await page.getByRole('dialog').getByText('Who Ate the Cake?').waitFor()
  await press(button(page, 'Try another word'))
  await page.getByPlaceholder('The word in English').waitFor()
})

it('adds a word with a large photo to a box, and takes it away again', async () => {
  const page = await openTrip()
  await page.getByText('22 words').waitFor()
  await press(button(page, 'Add'))
  await type(page, 'butterfly')
  await page.getByPlaceholder('The word in Persian').fill('پروانه')
  const photo = await largePhoto(page)
  // Without this, the limit on the upload further down would prove little if the photo came out
  // small.
  expect(await photo.evaluate(([file]) => file?.size)).toBeGreaterThan(12_000_000)
  await page.locator('input[type=file]').evaluate((input: HTMLInputElement, files) => {
    // Setting the files from a script fires no event, so the change has to be announced by hand.
    input.files = files
    input.dispatchEvent(new Event('change', { bubbles: true }))
  }, photo)
  await press(button(page.getByRole('dialog'), 'Save'))
  await button(page, 'Remove photo').waitFor()
  // Until it has left, its button stands beside that of the page.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // Listens before the press that sends it, or the request could slip by.
  const sent = page.waitForRequest(request => request.method() === 'POST' && request.url().endsWith('/words'))
  await order(page, '**/words', 'cut=10')
  await press(button(page, 'Save'))
  // More than 12 MB went in, so the request cannot be carrying the photo at its full size.
  expect((await sent).postDataBuffer()?.length).toBeLessThan(2_000_000)
  // Only the answer was lost.
  await press(button(page, 'Close error dialog'))
  await order(page, '**/words', '')
  await press(button(page, 'Save'))

  await page.getByRole('heading', { name: 'Before my trip' }).waitFor()
  // 22 and one more: saving again after the lost answer must not leave the word in the box twice.
  await page.getByText('23 words').waitFor()
  await expect.poll(() => page.getByRole('listitem').first().textContent()).toContain('butterfly')
  await choose(page, 'butterfly', 'Delete')
  await press(button(page, 'Yes'))
  await page.getByText('22 words').waitFor()
  expect(await word(page, 'butterfly').count()).toBe(0)
})

it('is there as it was left after a look at a word, which is the same on both pages', async () => {
  const page = await openTrip()
  const link = page.getByRole('link', { name: 'plate' })
  await link.scrollIntoViewIfNeeded()
  // Measured from the edge of the window, so an equal result means the list is scrolled as it was.
  const place = () => link.boundingBox()
  const before = await place()
  await press(link)
  await page.goBack()
  await page.getByRole('heading', { name: 'Before my trip' }).waitFor()
  await expect.poll(place).toEqual(before)

  await press(link)
  const mark = button(page, 'Difficult word')
  // Read, not assumed: the press turns the mark over, and the list must then show the opposite of
  // what was here.
  const isMarked = (await mark.getAttribute('aria-pressed')) === 'true'
  await press(mark)
  await press(button(page, 'Close'))
  await word(page, 'plate').getByRole('button', { name: 'Difficult word', pressed: !isMarked }).waitFor()
  await expect.poll(place).toEqual(before)
})

it('keeps a word in its box that leaves its category, and counts anew', async () => {
  const page = await openTrip()
  // Turns the checkbox of the category over: the first call takes the word out, 7 to 6, and the
  // second puts it back, 6 to 7.
  const sort = async () => {
    await choose(page, 'glass', 'Move to a category')
    await page.getByRole('checkbox', { name: 'In the café' }).press('Space')
    await press(button(page.getByRole('dialog'), 'Save'))
  }
  const counts = (words: string) =>
    page.getByRole('listitem').filter({ hasText: 'In the café' }).getByText(words).waitFor()
  await press(page.getByRole('tab', { name: 'Categories' }))
  await press(page.getByRole('link', { name: 'In the café' }))
  await page.getByRole('heading', { name: 'In the café' }).waitFor()
  await word(page, 'glass').waitFor()
  await expect.poll(() => page.getByRole('listitem').count()).toBe(7)
  await sort()
  await expect.poll(() => word(page, 'glass').count()).toBe(0)
  await page.goBack()
  await counts('6 words')
  // The list of the whole box must still have the word, or the second sort would find no row to
  // open.
  await press(page.getByRole('tab', { name: 'Words' }))
  await sort()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await press(page.getByRole('tab', { name: 'Categories' }))
  await counts('7 words')
})

it('says that a box does not come, and shows one that comes after all', async () => {
  const page = await openTrip()
  const { pathname } = new URL(page.url())
  // The last part of the page's address names the box in the backend's address too, so only the
  // call for this box fails.
  const call = `**/leitner-box/leitners/${pathname.split('/').at(-1)}`
  await order(page, call, 'status=500')
  await page.reload()
  await page.getByRole('alert').waitFor()
  // count does not wait, so it means something only once the alert is there.
  expect(await page.getByRole('tab').count()).toBe(0)
  await order(page, call, '')
  await press(button(page, 'Try again'))
  await page.getByRole('heading', { name: 'Before my trip' }).waitFor()
})

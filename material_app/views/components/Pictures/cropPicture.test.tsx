/*
 * Runs cropping and shrinking on pictures made on the spot, through the real sheet and error
 * dialog.
 */
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { beforeEach, expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { cropPicture } from './cropPicture.ts'
import { madeSmaller } from './madeSmaller.ts'

beforeEach(async () => {
  await loadTexts('en')
  await page.viewport(400, 700)
  // cropPicture reads the top page of the stack before anything else, so a page has to be there.
  await renderPages({ '/home': () => <p>Page</p> })
})

async function picture(width: number, height: number): Promise<File> {
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')?.fillRect(0, 0, 1, 1)
  return new File([await canvas.convertToBlob()], 'photo.png')
}

it('gives the chosen part as a JPEG of moderate size', async () => {
  // Not awaited yet: it resolves only once the sheet is answered, which the click below does. At
  // 4000 pixels the picture is wider than 2560, so it is made smaller first.
  const cropped = cropPicture(await picture(4000, 3000), { aspect: 16 / 9 })
  await page.getByRole('button', { name: 'Save' }).click()
  const blob = await cropped
  const { width, height } = await createImageBitmap(blob as Blob)
  expect([blob?.type, width, height]).toEqual(['image/jpeg', 1280, 720])
})

it('makes a picture of one long line smaller', async () => {
  // In proportion the height would be 2 * 1920 / 8000 = 0.48, yet one pixel must remain.
  const { width, height } = await createImageBitmap(await madeSmaller(await picture(8000, 2), { longestSide: 1920 }))
  expect([width, height]).toEqual([1920, 1])
})

it('says that it can not read a picture', async () => {
  expect(await cropPicture(new File(['no picture'], 'photo.heic'), { aspect: 1 })).toBeUndefined()
  await expect.element(page.getByText('This picture can’t be read', { exact: false }).first()).toBeVisible()
})

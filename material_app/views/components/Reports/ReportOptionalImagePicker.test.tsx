/*
 * Picks two files in the picker and looks at what the report's bloc then holds. The first is a
 * real JPEG with a place written into it, which must be gone from the stored photo; the second
 * can't be read and must leave the first one there.
 */
import { ReportBloc } from 'material_app/blocs/social/ReportBloc.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { ReportOptionalImagePicker } from './ReportOptionalImagePicker.tsx'

/** As phones write it: what they add stands between the mark of a JPEG and the picture. */
async function photoFrom(place: string): Promise<File> {
  const canvas = new OffscreenCanvas(8, 8)
  canvas.getContext('2d')?.fillRect(0, 0, 8, 8)
  const drawn = await canvas.convertToBlob({ type: 'image/jpeg' })
  // A JPEG comment: its marker, a length of two bytes, then the text. The length counts its own
  // two bytes, so the 15 characters used below give 17. The high byte is fixed at 0 and length
  // counts characters, so the place must be short and plain ASCII.
  const comment = [0xff, 0xfe, 0, place.length + 2, ...new TextEncoder().encode(place)]
  return new File([drawn.slice(0, 2), new Uint8Array(comment), drawn.slice(2)], 'photo.jpg', { type: 'image/jpeg' })
}

it('takes from a photo only what is to be seen, and keeps it when the next one can’t be read', async () => {
  installTestBlocs({ user: {} })
  let bloc: ReportBloc | undefined
  await renderPages({
    '/home': () => {
      // Made once, so a new render keeps the photo and the test reads the same bloc as the picker.
      bloc ??= new ReportBloc({ type: 'movie', id: '7' }, 'toolbarAction')
      return <ReportOptionalImagePicker bloc={bloc} />
    },
  })
  const removal = page.getByRole('button', { name: 'delete_photo' })
  const photos = page.elementLocator(document.querySelector('input[type=file]') as HTMLElement)
  const photo = await photoFrom('35.70 N 51.40 E')
  // Shows that the place can be found in the file at first; without this the later check could
  // pass for no reason.
  expect(await photo.text()).toContain('51.40 E')
  await photos.upload(photo)
  await expect.element(removal).toBeVisible()
  const taken = await bloc?.photo
  expect(taken?.type).toBe('image/jpeg')
  expect(await taken?.text()).not.toContain('51.40 E')

  await photos.upload(new File(['no picture'], 'photo.heic', { type: 'image/heic' }))
  await expect.element(page.getByText('unreadable_picture').first()).toBeVisible()
  // Compares identity: the bloc must give back the very same Blob, not another one made from it.
  await vi.waitFor(async () => expect(await bloc?.photo).toBe(taken))
  expect(removal.element().isConnected).toBe(true)
})

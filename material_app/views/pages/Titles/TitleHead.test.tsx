/*
 * Checks in a real browser that the trailer of a title's head keeps its sound setting when a sheet
 * stops it, and its position when the user leaves the page and returns. The stream library and the
 * play method are replaced, so no media is loaded; the fakes send the events the player waits for,
 * and open records the options of each start.
 */
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Movie } from 'shared/models/Movie.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { stopSmallPlayers } from '../../components/Sheets/smallPlayers.ts'
import { TitleHead } from './TitleHead.tsx'

const open = vi.fn()
vi.mock('playdeck/data/Stream.ts', () => ({
  prepareStream: async () => (video: HTMLVideoElement, options: object) => {
    open(options)
    video.currentTime = 0
    video.dispatchEvent(new Event('loadedmetadata'))
    return { close: () => undefined }
  },
}))
// There is no source that could play, so this resolves at once and sends the play event by hand.
vi.spyOn(HTMLVideoElement.prototype, 'play').mockImplementation(async function (this: HTMLVideoElement) {
  this.dispatchEvent(new Event('play'))
})

const film = Movie.create({ id: 1, title: 'Tea at Sunset' })
const Film = () => (
  <TitleHead title={film} played={undefined} trailer="/tea.m3u8" playLabel="" onPlay={() => undefined} />
)

it('keeps the sound of its trailer when a sheet stops it, and its place while another page shows', async () => {
  await loadTexts('en')
  const { stack } = await renderPages({ '/film': Film, '/help': () => <p>Help</p> })
  const sound = page.getByRole('button', { name: 'Sound of the preview' })
  await vi.waitFor(() => expect(open).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ position: 0 })))
  await sound.click()
  // Stops the trailer from outside, not through its button, so the button must learn of the pause
  // from the video itself.
  await stopSmallPlayers()
  await expect.element(page.getByRole('button', { name: 'Play the preview' })).toBeVisible()
  // Pressed means that the sound is on: the pause must not have muted it again.
  await expect.element(sound).toHaveAttribute('aria-pressed', 'true')

  const video = document.querySelector('video') as HTMLVideoElement
  // Stands for a minute of watching, since the fake stream doesn't move on by itself.
  video.currentTime = 62
  void stack.open('/help')
  await expect.element(page.getByText('Help')).toBeVisible()
  await stack.back()
  // The stream is opened anew on return, and this time from 62 instead of 0.
  await vi.waitFor(() => expect(open).toHaveBeenLastCalledWith(expect.objectContaining({ position: 62 })))
  expect([video.currentTime, video.muted]).toEqual([62, false])
})

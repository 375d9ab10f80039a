/*
 * Checks the buttons of a stream video inside real pages: the way to the player and back with its
 * result, and the download. `Home` shows them twice, once with a video and once without.
 */
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { usePage } from '../../../router/PageHost.tsx'
import { renderPages } from '../../../testing/renderPages.tsx'
import { StreamVideoActions } from './StreamVideoActions.tsx'

const video = StreamVideo.create({ id: 12, channel_id: 7, playlist_id: 3, title: 'Slow travel' })
/**
 * The last part packs channel, playlist and video, here 7, 3 and 12, in Base64.
 */
const player = `/home/channels/7/videoPlayer/${btoa('stream:7:3:12')}`

/**
 * Stands in for the player. It sets a result but stays open, so the result arrives only with the
 * way back.
 */
function Player() {
  const { setResult } = usePage()
  return (
    <button type="button" onClick={() => setResult({ lastWatchedTime: 40 })}>
      Stop
    </button>
  )
}

const onWatched = vi.fn()
const onDownload = vi.fn()

const Home = () => (
  <>
    <StreamVideoActions video={video} download="running" onDownload={onDownload} onWatched={onWatched} />
    <StreamVideoActions onDownload={onDownload} />
  </>
)

it('plays the video and tells what the player leaves behind', async () => {
  const { stack } = await renderPages({ '/home': Home, [player]: Player })
  // The first belongs to the buttons that have a video.
  await page.getByRole('button', { name: 'watch' }).first().click()
  await page.getByRole('button', { name: 'Stop' }).click()
  expect(stack.top).toMatchObject({
    address: player,
    extra: { type: 'stream', shouldContinue: true, media: { id: 12, title: 'Slow travel' } },
  })
  await stack.back()
  await vi.waitFor(() => expect(onWatched).toHaveBeenCalledWith({ lastWatchedTime: 40 }))
})

it('stops the download that runs, and offers nothing without a video', async () => {
  await renderPages({ '/home': Home })
  await page.getByRole('button', { name: 'cancel_download' }).click()
  expect(onDownload).toHaveBeenCalledExactlyOnceWith(video)
  // `exact` keeps `cancel_download` from matching as well.
  await expect.element(page.getByRole('button', { name: 'download', exact: true })).toBeDisabled()
})

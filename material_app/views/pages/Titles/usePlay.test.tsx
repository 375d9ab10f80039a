/*
 * Checks the way to the player and back: usePlay must start from the latest known position, and
 * its promise must deliver what the player page left as its result. Two small pages stand in for
 * the channel and the player, joined by the real page stack.
 */
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { useState } from 'react'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { usePlay } from './usePlay.ts'

/**
 * Its last_time of 5 is out of date on purpose; the marks are told 30 further down.
 */
const video = StreamVideo.create({ id: 12, channel_id: 7, playlist_id: 3, title: 'Slow travel', last_time: 5 })
/**
 * The address ends in the Base64 form of kind, channel, playlist and video, here 7, 3 and 12. The
 * fake player is registered under it, so a differently built address wouldn't find its page.
 */
const player = `/home/channels/7/videoPlayer/${btoa('stream:7:3:12')}`

function Channel() {
  // The promise stays open while the player is shown, so the result appears on the button after
  // the return.
  const play = usePlay()
  const [result, setResult] = useState<unknown>()
  return (
    <button type="button" onClick={async () => setResult(await play(video))}>
      Watch {JSON.stringify(result)}
    </button>
  )
}

function Player() {
  const { setResult } = usePage()
  // Where the other button isn't: two quick presses at one place count as a double tap.
  return (
    <button type="button" style={{ marginTop: 200 }} onClick={() => setResult({ lastWatchedTime: 40 })}>
      Stop
    </button>
  )
}

it('goes on where the user stopped meanwhile, and brings back what the player leaves behind', async () => {
  installTestBlocs()
  // Has to come before the press, as usePlay reads the marks at that moment.
  locator().marks.noteAnswer([{ ...video, last_time: 30 }], Number.MAX_SAFE_INTEGER)
  const { stack } = await renderPages({ '/home/channels/7': Channel, [player]: Player })
  await page.getByRole('button', { name: 'Watch' }).click()
  await page.getByRole('button', { name: 'Stop' }).click()
  // The 30 proves that the media was taken from the marks and not from the object that was passed
  // in.
  expect(stack.top).toMatchObject({
    address: player,
    extra: { type: 'stream', shouldContinue: true, media: { id: 12, title: 'Slow travel', last_time: 30 } },
  })
  // Setting the result doesn't close the player; going back does, and the channel page then shows
  // what was left.
  await stack.back()
  await expect.element(page.getByText('Watch {"lastWatchedTime":40}')).toBeVisible()
})

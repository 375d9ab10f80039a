import { beforeEach, expect, it, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { stopSmallPlayers } from '../Sheets/smallPlayers.ts'
import { excerptOf } from './excerptOf.ts'
import { SmallVideo } from './SmallVideo.tsx'

const open = vi.fn()
const close = vi.fn()
vi.mock('playdeck/data/Stream.ts', () => ({
  prepareStream: async () => (video: HTMLVideoElement, options: object) => {
    open(options)
    video.dispatchEvent(new Event('loadedmetadata'))
    return { close }
  },
}))

const play = vi.spyOn(HTMLVideoElement.prototype, 'play').mockImplementation(async function (this: HTMLVideoElement) {
  this.dispatchEvent(new Event('play'))
})
const pause = vi.spyOn(HTMLVideoElement.prototype, 'pause')
beforeEach(() => vi.clearAllMocks())

it('loads once it is seen, rests out of view, and stops for a sheet', async () => {
  const onPause = vi.fn()
  const trailer = (isPaused: boolean) => (
    <div data-testid="page" style={{ height: 300, overflow: 'auto' }}>
      <p style={{ height: 900 }}>A long story</p>
      <div style={{ height: 200 }}>
        <SmallVideo address="/film.m3u8" isPaused={isPaused} onPause={onPause}>
          <p>The poster</p>
        </SmallVideo>
      </div>
    </div>
  )
  const screen = await render(trailer(false))
  const page = screen.getByTestId('page').element()
  await new Promise(resolve => setTimeout(resolve, 500))
  expect(open).not.toHaveBeenCalled()

  page.scrollTop = 900
  await vi.waitFor(() => expect(play).toHaveBeenCalledTimes(1))
  expect(open).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ address: '/film.m3u8', quality: 'Lowest' }))
  page.scrollTop = 0
  await vi.waitFor(() => expect(pause).toHaveBeenCalled())
  page.scrollTop = 900
  await vi.waitFor(() => expect(play).toHaveBeenCalledTimes(2))

  pause.mockClear()
  await stopSmallPlayers()
  expect([pause, onPause].map(call => call.mock.calls.length)).toEqual([1, 1])
  await screen.rerender(trailer(true))
  await screen.rerender(trailer(false))
  expect(play).toHaveBeenCalledTimes(3)
  await screen.unmount()
  expect(close).toHaveBeenCalledTimes(1)
})

it.each([
  [40, 0, 39.75],
  [77, 50, 76.75],
  [5400, 50, 110],
])('plays of %i seconds those from %i to %f', (duration, start, end) => {
  expect(excerptOf(duration)).toEqual({ start, end })
})

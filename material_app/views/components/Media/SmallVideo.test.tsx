/*
 * Checks in a browser when a small video loads, plays, rests and tells its owner, and which
 * seconds an excerpt takes. No real stream is opened: the tests replace it, and `play` and `pause`
 * only flip the shared `isPaused` and send their event. That state is reset before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { stopSmallPlayers } from '../Sheets/smallPlayers.ts'
import { excerptOf } from './excerptOf.ts'
import { SmallVideo } from './SmallVideo.tsx'

const open = vi.fn()
const close = vi.fn()
// The metadata event goes out while the stream opens, which makes the component ready as a loaded
// file would.
vi.mock('playdeck/data/Stream.ts', () => ({
  prepareStream: async () => (video: HTMLVideoElement, options: object) => {
    open(options)
    video.dispatchEvent(new Event('loadedmetadata'))
    return { close }
  },
}))

/** Of the one video that a test shows. */
let isPaused = true
vi.spyOn(HTMLVideoElement.prototype, 'paused', 'get').mockImplementation(() => isPaused)
const move = (event: 'play' | 'pause') =>
  async function (this: HTMLVideoElement) {
    // As in a browser, a call that changes nothing sends no event: pausing a paused video stays
    // silent. The event goes out within the call, so tests can check its effects right after.
    const isNews = isPaused !== (event === 'pause')
    isPaused = event === 'pause'
    if (isNews) this.dispatchEvent(new Event(event))
  }
const play = vi.spyOn(HTMLVideoElement.prototype, 'play').mockImplementation(move('play'))
const pause = vi.spyOn(HTMLVideoElement.prototype, 'pause').mockImplementation(move('pause'))
const showApp = (isShown: boolean) => {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(!isShown)
  document.dispatchEvent(new Event('visibilitychange'))
}
beforeEach(() => {
  isPaused = true
  // Forgets the calls but keeps the replaced behaviour of `play` and `pause`.
  vi.clearAllMocks()
})
afterEach(() => showApp(true))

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
  // A change of view counts only after 300 milliseconds, so a shorter wait would prove nothing.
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
  // After a sheet has stopped it, setting `isPaused` and taking it back makes it play again: the
  // third call in all.
  await screen.rerender(trailer(true))
  await screen.rerender(trailer(false))
  expect(play).toHaveBeenCalledTimes(3)
  await screen.unmount()
  expect(close).toHaveBeenCalledTimes(1)
})

it('rests while the app is hidden, and goes on only if it played before', async () => {
  await render(<SmallVideo address="/film.m3u8">The poster</SmallVideo>)
  await vi.waitFor(() => expect(isPaused).toBe(false))
  showApp(false)
  expect(isPaused).toBe(true)
  showApp(true)
  expect(isPaused).toBe(false)
  // Stopped by a sheet, it must stay paused when the app comes back.
  await stopSmallPlayers()
  showApp(false)
  showApp(true)
  expect(isPaused).toBe(true)
})

it('tells of what headphones do, which start nothing that nobody sees', async () => {
  const told: string[] = []
  const screen = await render(
    <div data-testid="page" style={{ height: 300, overflow: 'auto' }}>
      <div style={{ height: 200 }}>
        <SmallVideo address="/film.m3u8" onPause={() => told.push('pause')} onPlay={() => told.push('play')}>
          The poster
        </SmallVideo>
      </div>
      <p style={{ height: 900 }}>A long story</p>
    </div>,
  )
  await vi.waitFor(() => expect(isPaused).toBe(false))
  const video = screen.container.querySelector('video')
  video?.pause()
  video?.play()
  showApp(false)
  // On the lock screen.
  video?.play()
  showApp(true)
  // The pause that comes from hiding the app is not told, but the start on the lock screen is,
  // hence three entries.
  expect([told, isPaused]).toEqual([['pause', 'play', 'play'], false])
  screen.getByTestId('page').element().scrollTop = 900
  await vi.waitFor(() => expect(isPaused).toBe(true))
  // Out of view, the start is undone within the same call and not told.
  video?.play()
  expect([told.length, isPaused]).toEqual([3, true])
})

// A long video gives 60 seconds, from 50 to 110. A shorter one stops a quarter of a second before
// its end, and one of 40 seconds begins at 0, as it never reaches 50.
it.each([
  [40, 0, 39.75],
  [77, 50, 76.75],
  [5400, 50, 110],
])('plays of %i seconds those from %i to %f', (duration, start, end) => {
  expect(excerptOf(duration)).toEqual({ start, end })
})

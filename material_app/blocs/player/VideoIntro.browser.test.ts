/*
 * Runs the whole player on a video element in the browser and checks when the film may start after
 * the intro. Loading is mocked and the backend stays silent, so the film rests in the phase
 * "waiting" until a test ends it. In between, a test covers the player, leaves it, taps a word or
 * starts the element directly. What counts then is whether `video.paused` agrees with what the
 * viewer did.
 */
import { VideoPlayback } from 'playdeck/domain/VideoPlayback.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { expect, it, vi } from 'vitest'
import { installPageStack } from '../../router/navigation.ts'
import type { PageStack } from '../../router/PageStack.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'

/** A film whose words are still on their way. What it gives back tells that there are none. */
async function openWaiting() {
  installTestBlocs({ connection: {}, user: {}, settings: { locale: 'en' } })
  const words = Promise.withResolvers<object>()
  // Just the question for the words can be answered, through `words`. The other calls stay
  // pending, so nothing else arrives during a test.
  const ask = (call: string) => () =>
    Object.assign(call === 'getSubtitleWordsWorld' ? words.promise : new Promise(() => undefined), { cancel: vi.fn() })
  // The proxy answers to whatever method name the player asks for, so the calls need not be
  // listed.
  Bloc.mainDataManager = new Proxy({} as DataManager, { get: (_, call: string) => ask(call) })
  vi.spyOn(VideoPlayback.prototype, 'open').mockResolvedValue()
  const media = Movie.create({ id: 101, title: 'The Night Train', transcode_url: 'train' })
  const player = new VideoPlayerHelpers(VideoPlayerArgument.create({ id: 101, type: 'movie', media }))
  await vi.waitFor(() => expect(player.controller.isStarted).toBe(true))
  const { video } = player.controller
  let isPaused = true
  const move = (event: 'play' | 'pause') => {
    // The state changes before the event goes out, so a listener that reads `paused` sees the new
    // value.
    isPaused = event === 'pause'
    video.dispatchEvent(new Event(event))
  }
  // An own property hides the `paused` of the element, which would not follow the replaced `play`
  // and `pause`.
  Object.defineProperty(video, 'paused', { get: () => isPaused })
  video.play = async () => move('play')
  video.pause = () => move('pause')
  // As after a sheet that was closed while the film was still loading.
  await player.controller.play()
  video.dispatchEvent(new Event('loadedmetadata'))
  // `play` was called and the metadata is there, yet the film is held until the words are
  // answered.
  expect([player.intro.phase, isPaused]).toEqual(['waiting', true])
  const endWaiting = async () => {
    // A refusal means that there is nothing to show, so the intro goes straight to "idle" without
    // a preview.
    words.resolve({ status: false })
    await vi.waitFor(() => expect(player.intro.phase).toBe('idle'))
  }
  return { player, video, endWaiting }
}

/**
 * The sheets that are open, by id. Calling the stored function settles the promise of
 * `openOverlay`, which is how a sheet closes here.
 */
const sheets = new Map<string, () => void>()
installPageStack({
  top: { id: 'player', address: '/home/videoPlayer/first' },
  keepExtra: vi.fn(),
  openOverlay: (id: string, show: () => void) => {
    show()
    return new Promise<void>(resolve => sheets.set(id, resolve))
  },
} as unknown as PageStack)

it.each<[string, (player: VideoPlayerHelpers) => void, (player: VideoPlayerHelpers) => void]>([
  [
    'a sheet behind which it rests is closed',
    player => void player.toggleRestingSheet('playbackSpeed'),
    ({ actions }) => sheets.get(actions.mediaSheetId ?? '')?.(),
  ],
  ['the sheet of a push is closed', player => player.setCovered(true), player => player.setCovered(false)],
  ['the viewer has come back to the app', player => player.suspend(), player => player.resume()],
])('plays what was opened only once %s', async (_, leave, comeBack) => {
  const { player, video, endWaiting } = await openWaiting()
  leave(player)
  // The wait ends while the viewer is away. The film must neither start now nor forget that it was
  // to play.
  await endWaiting()
  expect(video.paused).toBe(true)
  comeBack(player)
  await vi.waitFor(() => expect(video.paused).toBe(false))
  player.dispose()
})

it('tears nobody away from what has paused the film before it could play', async () => {
  const { player, video, endWaiting } = await openWaiting()
  // Tapping a word pauses the film on purpose, so unlike in the cases above the end of the wait
  // does not start it.
  player.tapWords({ line: { index: 0, start: 0, end: 1, text: 'Night' }, from: 0, to: 0 })
  await endWaiting()
  expect(video.paused).toBe(true)
  player.dispose()
})

it('takes a start by headphones for a press on "play", and holds the film while there is something to read', async () => {
  const { player, video } = await openWaiting()
  // Called on the element and not on the controller, as when the start comes from outside the
  // app's own buttons.
  await video.play()
  expect([player.intro.phase, video.paused, video.muted]).toEqual(['idle', false, false])
  player.controller.pause()
  // Set by hand, since the words are not answered in this test and no preview would come about.
  player.intro.phase = 'preview'
  await video.play()
  expect([player.intro.phase, video.paused]).toEqual(['preview', true])
  player.dispose()
})

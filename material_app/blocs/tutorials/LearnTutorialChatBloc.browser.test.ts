/*
 * Runs the film tutorial with a mocked player, where `plays` tells whether a film would be heard
 * and `arrive` settles the pending request for the full film. The tests cover a film without
 * lines, one that comes too late, and playback that starts from outside the chat. The tutorial is
 * resumed before each test, because scripts stand still while it rests.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Subtitle } from 'shared/models/Subtitle.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { LearnTutorialBloc } from './LearnTutorialBloc.ts'
import { LearnTutorialChatBloc } from './LearnTutorialChatBloc.ts'

const film = (id: number) =>
  Movie.create({
    id,
    title: `Film ${id}`,
    transcode_url: `/${id}.mp4`,
    subtitles: [Subtitle.create({ url: '/en.srt' })],
  })

let tutorial: LearnTutorialChatBloc
let plays = false
/** Gives the film of which the whole was asked for last. */
let arrive: (movie: Movie) => void

beforeEach(() => {
  vi.useFakeTimers()
  installTestBlocs()
  vi.spyOn(PostHogAnalyticsEventRepository, 'logEvent').mockImplementation(() => undefined)
  // On the prototype, because the constructor already plays the opening script, and `play` reads
  // the name before there is an instance to spy on.
  vi.spyOn(LearnTutorialBloc.prototype, 'userName', 'get').mockReturnValue('Sara')
  const asked = asCall(new Promise(() => undefined))
  Bloc.mainDataManager = { getChatGuide: () => asked } as never
  plays = false
  tutorial = new LearnTutorialChatBloc()
  const { videoController, media } = tutorial
  vi.spyOn(media, 'loadSource').mockImplementation(
    () =>
      new Promise(resolve => {
        arrive = resolve
      }),
  )
  vi.spyOn(videoController, 'play').mockImplementation(async () => {
    plays = true
  })
  vi.spyOn(videoController, 'pause').mockImplementation(() => {
    plays = false
  })
  // Besides `plays`, it sets the two flags that `isVideoReady` reads and then notifies, since the
  // tutorial learns from its subscription that a film it waits for can be shown.
  vi.spyOn(videoController, 'changeSource').mockImplementation((_, { autoPlay = true } = {}) => {
    plays = autoPlay
    Object.assign(videoController, { isInitialized: true, isChangingSource: false })
    videoController.notifyChanged()
  })
  vi.spyOn(videoController.captions, 'changeSubtitle').mockResolvedValue(undefined)
  tutorial.resume()
})
afterEach(() => {
  tutorial.dispose()
  vi.useRealTimers()
})

it('plays no film that has no lines', async () => {
  tutorial.handleVideoChosen(film(1))
  tutorial.handleShowPlayerPressed()
  arrive(film(1))
  await vi.waitFor(() => expect(tutorial.isUseless).toBe(true))
  expect(plays).toBe(false)
  // `isUseless` has to keep this second press from calling `play`.
  tutorial.handleShowPlayerPressed()
  expect(plays).toBe(false)
})

it('talks about the next film too, after one that did not come in time', async () => {
  vi.spyOn(tutorial.videoController.captions, 'hasLines', 'get').mockReturnValue(true)
  tutorial.handleVideoChosen(film(1))
  tutorial.handleShowPlayerPressed()
  vi.advanceTimersByTime(10_000)
  expect(tutorial.shown.has('playerBubble')).toBe(true)

  tutorial.handleOtherVideoPressed()
  tutorial.handleVideoChosen(film(2))
  arrive(film(2))
  await vi.waitFor(() => expect(tutorial.isVideoReady).toBe(true))
  // Nobody has pressed for film 2 yet: `handleOtherVideoPressed` ended the waiting, so the source
  // is loaded with `autoPlay` false. Had the waiting gone on, the player script would have
  // replaced the one that leads to `goButton`.
  expect(plays).toBe(false)
  vi.advanceTimersByTime(5000)
  expect(tutorial.shown.has('playerBubble')).toBe(false)
  expect(tutorial.shown.has('goButton')).toBe(true)
})

it('lets headphones start only a film that shows, unless the whole app is hidden', async () => {
  vi.spyOn(tutorial.videoController.captions, 'hasLines', 'get').mockReturnValue(true)
  const playsAfterStart = () => {
    plays = true
    tutorial.videoController.callbacks.onResume?.()
    return plays
  }
  tutorial.handleVideoChosen(film(1))
  arrive(film(1))
  await vi.waitFor(() => expect(tutorial.isVideoReady).toBe(true))
  // The film is ready, but its bubble is not in the chat and nobody waits for it, so the callback
  // pauses it again.
  expect(playsAfterStart()).toBe(false)
  tutorial.handleShowPlayerPressed()
  expect(playsAfterStart()).toBe(true)
  // Behind the teacher's video.
  tutorial.rest()
  expect(playsAfterStart()).toBe(false)
  // The tutorial still rests, but a start while the document is hidden counts as meant and is not
  // paused.
  vi.spyOn(document, 'hidden', 'get').mockReturnValueOnce(true)
  expect(playsAfterStart()).toBe(true)
})

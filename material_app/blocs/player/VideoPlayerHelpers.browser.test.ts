/*
 * Runs the app's side of the player in a browser with the backend, the page stack and the loading
 * of sources replaced. The tests judge it by three records: the sources and positions given to
 * `changeSource`, the backend calls in `asked`, and what `keepExtra` was told to keep for a
 * reload. `open` makes a player and waits for its first source. No film really loads, so a test
 * that needs a ready source or a reached end calls the controller's callbacks itself.
 */
import { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { refusal } from 'shared/blocs/bloc/Outcome.ts'
import { fileMediaFromDownloadTask } from 'shared/models/FileMedia.ts'
import { Movie } from 'shared/models/Movie.ts'
import { mediaDownloadKey } from 'shared/models/mediaInfo.ts'
import { PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { VideoPlayerArgument, videoPlayerArgumentOf } from 'shared/models/VideoPlayerArgument.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installPageStack } from '../../router/navigation.ts'
import type { PageStack } from '../../router/PageStack.ts'
import { features } from '../../start/features.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { downloads } from '../downloads/DownloadsBloc.ts'
import type { VideoIntroPreviewAnalyticsTracker } from './VideoIntroPreviewAnalyticsTracker.ts'
import { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'

/**
 * The two values of `last_time`, 300 and 50, differ so that a position in an assertion tells where
 * it came from.
 */
const film = Movie.create({ id: 101, title: 'The Night Train', transcode_url: 'train', last_time: 300 })
const next = PlayQueueItem.create({ id: 102, type: 'movie', url: 'next', transcode_url: 'next', last_time: 50 })

/** All else is never answered. */
const answers: { readonly [call: string]: unknown } = {
  getMovie: film,
  getStreamVideo: film,
  getPlayQueue: [PlayQueueItem.create({ id: 101, url: 'a' }), next],
}
const asked = vi.fn()
// Any method name yields a function that notes its call. Names in `answers` resolve with their
// data; the others return a promise that never settles, so code that waits for one goes no
// further. `cancel` is there because a request is more than a bare promise.
Bloc.mainDataManager = new Proxy({} as DataManager, {
  get:
    (_, call: string) =>
    (...question: unknown[]) => {
      asked(call, ...question)
      const data = answers[call]
      const answered = data ? Promise.resolve({ status: true, data }) : new Promise(() => undefined)
      return Object.assign(answered, { cancel: vi.fn() })
    },
})
Bloc.pageOnScreen = () => 'player'
/**
 * Replaced on the prototype, which covers every controller that is made later.
 */
const changeSource = vi.spyOn(PlaydeckController.prototype, 'changeSource').mockReturnValue()
const keepExtra = vi.fn()
const giveFeedback = vi.fn(async () => undefined)
Object.assign(features, { giveFeedback })
installPageStack({ top: { id: 'player', address: '/home/videoPlayer/first' }, keepExtra } as unknown as PageStack)

const some = { connection: {}, user: {}, settings: { locale: 'en' } }
beforeEach(async () => {
  await OfflineVideoProgressCache.clearAll()
  // This empties the recorded calls but keeps the replaced behaviour, so `changeSource` still
  // loads nothing.
  vi.clearAllMocks()
  installTestBlocs(some)
})

/**
 * The constructor starts the work without waiting for it. The count is compared with the one
 * before, because a test may have opened other players already.
 */
async function open(argument: VideoPlayerArgument) {
  const opened = changeSource.mock.calls.length
  const player = new VideoPlayerHelpers(argument)
  await vi.waitFor(() => expect(changeSource.mock.calls.length).toBeGreaterThan(opened))
  return player
}

const places = () => changeSource.mock.calls.map(([, { position } = {}]) => position)

// The bare link starts at the film's own 300. After the jump to 2400.5 and `suspend`, both the
// same film opened again and the argument kept for the reload start at 2400, without the half
// second.
it('goes on where the viewer has stopped: after a bare link, a reload and a step forward', async () => {
  const argument = videoPlayerArgumentOf(Movie.create({ id: 101 }))
  const player = await open(argument)
  expect(player.events.media.media_name).toBe('The Night Train')
  // Nothing reports this by itself here, and it is what makes the helpers call `place.begin`.
  player.controller.callbacks.onSourceReady?.()
  player.controller.clock.jumpTo(2400.5)
  player.suspend()
  const [id, kept] = keepExtra.mock.lastCall ?? []
  expect(id).toBe('player')

  await open({ ...argument, media: film })
  installTestBlocs(some)
  await open(VideoPlayerArgument.fromJson(kept))
  expect(places()).toEqual([300, 2400, 2400])
})

it('asks for a video of a channel where a bare link says that it is', async () => {
  await open(videoPlayerArgumentOf(StreamVideo.create({ id: 7, channel_id: 3, playlist_id: 2 })))
  expect(asked).toHaveBeenCalledWith('getStreamVideo', 3, 2, 7)
})

// The film came with its address, so nothing has asked for it before. `hasNoSource` is set by
// hand: with `goneFor` set `resume` asks for nothing, and without it the film is loaded anew.
it('asks for a title that could not be had when its viewer comes back, unless it is gone', async () => {
  const player = await open(VideoPlayerArgument.create({ id: 101, type: 'movie', media: film }))
  Object.assign(player, { hasNoSource: true })
  player.media.goneFor = refusal()
  player.resume()
  expect(asked).not.toHaveBeenCalledWith('getMovie', 101)
  player.media.goneFor = undefined
  player.resume()
  expect(asked).toHaveBeenCalledWith('getMovie', 101)
  player.dispose()
})

// The next title starts at 0 although its `last_time` is 50, since only the first title of a
// player goes on from an earlier place. The 0 is kept for the reload too, so the third source
// starts there as well.
it('finds the next title after a reload, from its beginning', async () => {
  const player = await open(VideoPlayerArgument.create({ id: 101, type: 'movie', media: film, shouldContinue: true }))
  await player.playNext()
  expect(keepExtra.mock.lastCall?.[2]).toBe(`/home/videoPlayer/${btoa('movie:102')}`)
  installTestBlocs(some)
  await open(VideoPlayerArgument.fromJson(keepExtra.mock.lastCall?.[1]))
  expect(changeSource.mock.calls.map(([{ video }]) => video)).toEqual(['train', 'next', 'next'])
  expect(places()).toEqual([300, 0, 0])
})

// The unsettled promise holds title 102 at the search for a kept file. The current media is then
// 102 while the player still has 101, so the press for 103 is refused and 'third' never reaches
// the player.
it('skips no title for somebody who presses again while a kept one is still looked for', async () => {
  const player = await open(VideoPlayerArgument.create({ id: 101, type: 'movie', media: film }))
  const { promise, resolve } = Promise.withResolvers<undefined>()
  vi.spyOn(downloads, 'sourceOf').mockReturnValueOnce(promise)
  await player.playNext()
  await player.playQueueItem({ ...next, id: 103, transcode_url: 'third' })
  resolve(undefined)
  await vi.waitFor(() => expect(places().length).toBe(2))
  expect(changeSource.mock.calls.map(([{ video }]) => video)).toEqual(['train', 'next'])
})

// `end` notes which title the events name at that moment. It is 101 because `changeTitle` resets
// the intro before it restarts the events; the other way round it would be 102.
it('ends the preview of a title before the next one begins', async () => {
  const player = await open(VideoPlayerArgument.create({ id: 101, type: 'movie', media: film }))
  const ended: string[] = []
  const end = () => ended.push(player.events.media.media_id)
  player.intro.analytics = { end } as unknown as VideoIntroPreviewAnalyticsTracker
  await player.playNext()
  expect([ended, player.events.media.media_id]).toEqual([['101'], '102'])
})

it('shows no captions of a film without any, and keeps those that the viewer has chosen', async () => {
  const chosen = [{ language: 'de', label: 'Deutsch' }]
  await PlayerCache.writeCaptionLanguages(chosen)
  const { controller } = await open(VideoPlayerArgument.create({ id: 101, type: 'movie', media: film }))
  // This call shows that `open` has come to its last step, where the captions are set up too. The
  // timeout after it lets pending promises finish before anything is compared.
  await vi.waitFor(() => expect(asked.mock.calls.map(([call]) => call)).toContain('addRecentlyPlayed'))
  await new Promise(resolve => setTimeout(resolve))
  expect(controller.captions.captions).toEqual([])
  expect(await PlayerCache.readCaptionLanguages()).toEqual(chosen)
})

// Reaching the end unwatched asks nothing, nor does having watched before the end is there. With
// both true an open sheet still holds the question back, and closing it lets the question come.
it('asks once how a film was: when it is over, and only who has watched it', async () => {
  const player = await open(VideoPlayerArgument.create({ id: 101, type: 'movie', media: film }))
  const { onReachedEnd, onWatchedToEnd } = player.controller.callbacks
  // One turn of the timer lets promise chains run out, so that "not called" means more than "not
  // yet".
  const pass = () => new Promise(resolve => setTimeout(resolve))
  player.controller.isAtEnd = true
  onReachedEnd?.()
  await pass()
  player.controller.isAtEnd = false
  onWatchedToEnd?.()
  await pass()
  expect(giveFeedback).not.toHaveBeenCalled()
  player.controller.isAtEnd = true
  player.actions.change({ openSheets: [{ type: 'comments', id: 'first' }] })
  onReachedEnd?.()
  await pass()
  expect(giveFeedback).not.toHaveBeenCalled()
  player.actions.change({ openSheets: [] })
  await vi.waitFor(() => expect(giveFeedback).toHaveBeenCalled())
  // The first question has to be over, so that the second end is turned down for having been asked
  // already and not because a question is still open.
  await vi.waitFor(() => expect(player.feedback.isAsking).toBe(false))
  onReachedEnd?.()
  await pass()
  expect(giveFeedback).toHaveBeenCalledOnce()
})

const file = fileMediaFromDownloadTask({ mediaId: 101, type: 'movie', savedPath: '/movies/101/videos/', name: 'Train' })

// `reported` is what `note` stores, the device has saved 40, and the backend's film says 300. With
// 40 reported, the device has nothing new and 300 wins. With 300 reported, the device has moved
// since and 40 wins. Without a network 40 is all there is.
it.each([
  ['where another device has stopped', { reported: 40, isOnline: true }, 300, true],
  ['where this device has stopped last', { reported: 300, isOnline: true }, 40, true],
  ['where this device has stopped, without a network', { reported: 40, isOnline: false }, 40, false],
])('goes on in a kept film %s', async (_, { reported, isOnline }, place, isTold) => {
  vi.spyOn(downloads, 'sourceOf').mockResolvedValue({ title: '', video: 'kept', subtitle: undefined })
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline)
  await OfflineVideoProgressCache.note(mediaDownloadKey(file), reported)
  await OfflineVideoProgressCache.save(mediaDownloadKey(file), 40)
  const player = await open(VideoPlayerArgument.create({ type: 'movie', media: file, shouldContinue: true }))
  expect(places()).toEqual([place])
  player.controller.callbacks.onSourceReady?.()
  player.controller.clock.jumpTo(90)
  player.place.end()
  // The whole list is compared, so the new place of 90 must be sent exactly once, and not at all
  // without a network.
  expect(asked.mock.calls.filter(([call]) => call === 'sendWatchProgress')).toEqual(
    isTold ? [['sendWatchProgress', 'movie', 101, 90]] : [],
  )
})

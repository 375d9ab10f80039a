/*
 * Drives one logger through two titles and compares everything that reaches the analytics client,
 * in order. The client is replaced by a recording function and the controller by a plain object,
 * so no player is needed.
 */
import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { Movie } from 'shared/models/Movie.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { expect, it, vi } from 'vitest'
import { productAnalytics } from '../../repositories/productAnalytics.ts'
import { VideoPlayerEventLogger } from './VideoPlayerEventLogger.ts'

// Vitest lifts this call above the imports, so the logger already loads with the fixed device
// identifier.
vi.mock('shared/platform/deviceInfo.ts', () => ({ getDeviceIdentifier: () => 'device' }))

it('tells what happened, each title in a session of its own', () => {
  applyEnvironment(environmentOf({}, 'https://app.example'))
  vi.stubGlobal('document', { hidden: false })
  const capture = vi.fn()
  vi.spyOn(productAnalytics, 'isOn').mockReturnValue(true)
  vi.spyOn(productAnalytics, 'use').mockImplementation(use => use({ capture } as never))

  // The position is 5 × 60 + 12.9 seconds and shows as 05m 12s, the fraction dropped. The duration
  // is 3600 + 2 × 60 + 3.5 seconds.
  const controller = { position: 312.9, duration: 3723.5, isStarted: true }
  const events = new VideoPlayerEventLogger(controller as PlaydeckController)
  const argument = VideoPlayerArgument.create({
    type: 'movie',
    media: Movie.create({ id: 101, title: 'The Night Train' }),
  })
  const { callbacks } = events
  events.begin(argument)
  callbacks.onPause()
  callbacks.onSeek(10, 3723)
  callbacks.onForwardClicked(15, false)
  callbacks.onSubtitleFailure('English', 'no lines', undefined)
  // Read before `restart`, which puts a new id in its place.
  const first = events.playerSessionId
  events.restart({ ...argument, id: 102, media: Movie.create({ id: 102 }) })
  events.end()

  // Ids differ from run to run, so each is replaced by the session that it belongs to.
  const sent = capture.mock.calls.map(([name, { player_session_id, ...properties }]) => [
    name.replace('MediaPlayerSession', ''),
    player_session_id === first ? 'first' : 'second',
    properties,
  ])
  expect(first).toMatch(/^[0-9a-f]{64}$/)
  // Extra properties are allowed here, but the list must have exactly these events in this order.
  // The first title ends with its position, the second with its full duration.
  expect(sent).toMatchObject([
    ['Started', 'first', { media_id: '101', media_type: 'movie', media_name: 'The Night Train' }],
    ['Paused', 'first', { current_video_player_duration: ' 05m 12s' }],
    ['Seek', 'first', { seek_from_position: ' 00m 10s', seek_to_position: '1h 02m 03s' }],
    ['ForwardCaptionClicked', 'first', { amount: '15', is_subtitle_mode: 'false' }],
    ['SubtitleFailure', 'first', { subtitle: 'English', reason: 'no lines' }],
    ['Ended', 'first', { videoPlayerDuration: ' 05m 12s' }],
    ['Started', 'second', { media_id: '102' }],
    ['Ended', 'second', { videoPlayerDuration: '1:02:03.500000' }],
  ])
})

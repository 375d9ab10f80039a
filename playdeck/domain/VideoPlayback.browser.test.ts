/*
 * Checks, with a mocked play method on the video, that a refusal counts only for the latest
 * attempt to play.
 */
import { expect, it, vi } from 'vitest'
import { VideoPlayback } from './VideoPlayback.ts'

it('plays on when an earlier attempt is refused late', async () => {
  const nothing = () => undefined
  const listener = { onChange: nothing, onArrive: nothing, onSound: nothing, onOnline: nothing, onQualities: nothing }
  const playback = new VideoPlayback({ ...listener, onTrouble: nothing, onEnd: nothing })
  const refusal = new DOMException('No tap yet', 'NotAllowedError')
  const loud = Promise.withResolvers<void>()
  // The first attempt hangs until the test rejects it, the second succeeds, and later ones are
  // refused.
  vi.spyOn(playback.video, 'play').mockReturnValueOnce(loud.promise).mockResolvedValueOnce().mockRejectedValue(refusal)
  const first = playback.play()
  await playback.play()
  // Attempt 1 is older than attempt 2 by now, so its refusal changes neither flag.
  loud.reject(refusal)
  await first
  expect([playback.wantsToPlay, playback.isRefused]).toEqual([true, false])

  await playback.play()
  expect([playback.wantsToPlay, playback.isRefused]).toEqual([false, true])
})

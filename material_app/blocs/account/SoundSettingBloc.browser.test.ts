/*
 * Checks how the master switch follows its two parts, when choices are written to the device, and
 * how they reach other tabs. The writes are replaced by a list that the tests can read. Time is
 * faked where the delay of a save matters; where loading or another tab answers later, the tests
 * wait for the result.
 */
import { SoundSettingCache } from 'shared/resources/cacheProvider/SoundSettingCache.ts'
import { afterEach, expect, it, vi } from 'vitest'
import { SoundSettingBloc } from './SoundSettingBloc.ts'

/**
 * One entry for each save: the first write opens a pair and the second completes it, so the order
 * is answer feedback, then sentences.
 */
const written: boolean[][] = []
vi.spyOn(SoundSettingCache, 'markUpdatedFromSettings').mockResolvedValue()
vi.spyOn(SoundSettingCache, 'writeAnswerFeedback').mockImplementation(async isOn => void written.push([isOn]))
vi.spyOn(SoundSettingCache, 'writeAutoPlaySentence').mockImplementation(async isOn => void written.at(-1)?.push(isOn))
afterEach(() => vi.useRealTimers())

it('switches the master with its parts, and writes quick changes once', async () => {
  vi.useFakeTimers()
  const sounds = new SoundSettingBloc()
  sounds.setSoundEffects(false)
  expect([sounds.answerFeedbackEnabled, sounds.autoPlaySentenceEnabled]).toEqual([false, false])
  sounds.setAnswerFeedback(true)
  // The parts differ now, and so the master stays as it was, here off. Further down the same rule
  // keeps it on.
  expect(sounds.soundEffectsEnabled).toBe(false)
  sounds.setAutoPlaySentence(true)
  expect(sounds.soundEffectsEnabled).toBe(true)
  sounds.setAnswerFeedback(false)
  expect(sounds.soundEffectsEnabled).toBe(true)
  // Four changes came within the delay, but a single pair is written, with the values that stood
  // at the end.
  await vi.advanceTimersByTimeAsync(500)
  expect(written).toEqual([[false, true]])

  // The app leaves the screen, perhaps for ever.
  sounds.setAutoPlaySentence(false)
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  // Nothing is awaited from here to the check: the page may not live long enough for a timer, so
  // the save has to happen within the event.
  document.dispatchEvent(new Event('visibilitychange'))
  expect(written).toEqual([
    [false, true],
    [false, false],
  ])
  // The early save must also use up the waiting one, or the same pair would be written twice.
  await vi.advanceTimersByTimeAsync(500)
  expect(written.length).toBe(2)
  hidden.mockRestore()
})

it('reads the sentence again when it is heard again, unless sentences wait to be asked for', () => {
  const sounds = new SoundSettingBloc()
  const replay = vi.fn()
  sounds.onReplaySentence = replay
  sounds.toggleMute()
  expect(replay).not.toHaveBeenCalled()
  sounds.toggleMute()
  expect(replay).toHaveBeenCalledOnce()
  // Set directly rather than through the setter, so that no save is started.
  sounds.autoPlaySentenceEnabled = false
  sounds.toggleMute()
  sounds.toggleMute()
  expect(replay).toHaveBeenCalledOnce()
})

it('goes on with the sounds that the device holds when somebody else may use the app', async () => {
  vi.spyOn(SoundSettingCache, 'readAnswerFeedback').mockResolvedValue(false)
  vi.spyOn(SoundSettingCache, 'readAutoPlaySentence').mockResolvedValue(true)
  const sounds = new SoundSettingBloc()
  sounds.isMuted = true
  // Loading goes on after `clear` has returned, hence the waiting below.
  sounds.clear()
  await vi.waitFor(() => expect(sounds.answerFeedbackEnabled).toBe(false))
  expect(sounds).toMatchObject({ autoPlaySentenceEnabled: true, isMuted: false })
})

it('goes on with what was chosen in another tab', async () => {
  const [here, there] = [new SoundSettingBloc(), new SoundSettingBloc()]
  here.setAnswerFeedback(false)
  // Each tab tells all its values. Without this wait the other one could send its old answer
  // feedback and undo the choice.
  await vi.waitFor(() => expect(there.answerFeedbackEnabled).toBe(false))
  there.setAutoPlaySentence(false)
  await vi.waitFor(() => expect(here).toMatchObject({ answerFeedbackEnabled: false, soundEffectsEnabled: false }))
  // Drops the saves that still wait, and ends the listening to other tabs.
  for (const tab of [here, there]) tab.dispose()
})

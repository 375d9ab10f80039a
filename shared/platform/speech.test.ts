/*
 * Runs `TTSUtils` and `cleanTextForSpeech` against a fake speech engine, with fake timers that
 * pass the pauses and waits at once. A new device is put into the globals before each test, which
 * works because the code looks the engine up at every call. The device gathers what it is given to
 * speak, and the tests compare that with what was asked. The counter of requests belongs to the
 * module and outlasts a test, so `stop` runs after each one to outdate whatever is still waiting.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { SentryUtils } from '../utils/SentryUtils.ts'
import { cleanTextForSpeech, TTSUtils } from './speech.ts'

class Utterance {
  lang = ''
  rate = 1
  onstart = () => undefined
  onend = () => undefined
  onerror = (_: { error: string }) => undefined
  readonly text: string

  constructor(text: string) {
    this.text = text
  }
}

/** A device that says what it is given, unless `troubles` has something for it. */
class Device extends EventTarget {
  /**
   * The wanted voice stands last and in Android's spelling, so taking the first voice, or the
   * first English one, would fail.
   */
  languages = ['fa-IR', 'en-GB', 'en_US']
  troubles: (string | undefined)[] = []
  speaking = false
  pending = false
  readonly spoken: Utterance[] = []
  getVoices = () => this.languages.map(lang => ({ lang }))
  cancel = vi.fn(() => {
    this.speaking = false
  })

  speak(utterance: Utterance): void {
    this.spoken.push(utterance)
    const trouble = this.troubles.shift()
    // No event follows, so only the limit of 5000 ms in `begin` ends the wait. As it still counts
    // as speaking, the next try has to cancel it first.
    if (trouble === 'silent') this.speaking = true
    else if (trouble) setTimeout(() => utterance.onerror({ error: trouble }))
    else setTimeout(utterance.onstart)
  }
}

const report = vi.spyOn(SentryUtils, 'reportException').mockImplementation(() => undefined)
let device: Device
const heard = () => device.spoken.map(({ text }) => text)

beforeEach(() => {
  vi.useFakeTimers()
  device = new Device()
  vi.stubGlobal('speechSynthesis', device)
  vi.stubGlobal('SpeechSynthesisUtterance', Utterance)
})
afterEach(() => {
  TTSUtils.stop()
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.clearAllMocks()
})

// Without composing, the accent of "café" would be lost, as a combining mark is not Latin script.
// The Persian sentence shrinks to "." and the last text to "%", which hold no letter or digit and
// so become empty.
it.each([
  ['  “Wait — what?” ', 'Wait what?'],
  ['open 24/7—salt & pepper', 'open 24 7 salt and pepper'],
  ['a cafe\u0301 in Zürich', 'a café in Zürich'],
  ['£5½ or $6 → a 3% raise', '£5½ or $6 a 3% raise'],
  ['She’d say: "well-known"; it’s 5!', `She'd say: "well-known"; it's 5!`],
  ['گربه خواب است.', ''],
  ['… %', ''],
])('reads %s as "%s"', (text, expected) => {
  expect(cleanTextForSpeech(text)).toBe(expected)
})

it('speaks American English where the device has it, and slowly when asked', async () => {
  TTSUtils.speakWithRate('گربه')
  TTSUtils.speakWithRate('wonder', { isSlow: true })
  await vi.runAllTimersAsync()
  expect(device.spoken).toMatchObject([{ text: 'wonder', lang: 'en-US', rate: 0.5 }])
})

it('lets only the newest of quick requests be heard', async () => {
  // The first request cancels this and begins a pause of 100 ms, which the other two share. When
  // it is over, only the third is still the newest.
  device.speaking = true
  for (const word of ['one', 'two', 'three']) TTSUtils.speakWithRate(word)
  await vi.runAllTimersAsync()
  expect(device.cancel).toHaveBeenCalled()
  expect(heard()).toEqual(['three'])
})

it('waits for a voice that arrives late, and tells of it', async () => {
  device.languages = ['fa-IR']
  const listener = vi.fn()
  const unfollow = TTSUtils.follow(listener)
  TTSUtils.speakWithRate('wonder')
  // Still within the 3000 ms that a request waits for a voice.
  await vi.advanceTimersByTimeAsync(1000)
  expect([TTSUtils.hasVoice, heard()]).toEqual([false, []])

  device.languages = ['en-GB']
  device.dispatchEvent(new Event('voiceschanged'))
  await vi.runAllTimersAsync()
  expect([TTSUtils.hasVoice, heard()]).toEqual([true, ['wonder']])
  unfollow()
  device.dispatchEvent(new Event('voiceschanged'))
  expect(listener).toHaveBeenCalledTimes(1)
})

it('stays silent without a voice, and without speech at all', async () => {
  device.languages = []
  TTSUtils.speakWithRate('wonder')
  await vi.runAllTimersAsync()
  expect(heard()).toEqual([])
  vi.stubGlobal('speechSynthesis', undefined)
  TTSUtils.speakWithRate('wonder')
  TTSUtils.follow(() => undefined)()
  expect(TTSUtils.hasVoice).toBe(false)
})

// The columns are the troubles in turn, the tries and the reports. A passing trouble earns one
// more try, so a second one is reported; "not-allowed" is reported at once.
it.each([
  [['audio-busy'], 2, 0],
  [['silent'], 2, 0],
  [['silent', 'synthesis-failed'], 2, 1],
  [['not-allowed'], 1, 1],
])('after %s it has tried %d times and reported %d', async (troubles, tries, reports) => {
  device.troubles = [...troubles]
  const onEnd = vi.fn()
  TTSUtils.speakWithRate('wonder', { onEnd })
  await vi.runAllTimersAsync()
  expect(heard()).toHaveLength(tries)
  expect(report).toHaveBeenCalledTimes(reports)
  // The device never fires `onend`, so here `onEnd` is called only where a trouble is reported.
  expect(onEnd).toHaveBeenCalledTimes(reports)
})

it('ends for who waits for it, also when the device breaks off, but not when something else is heard', async () => {
  const onEnd = vi.fn()
  TTSUtils.speakWithRate('wonder', { onEnd })
  await vi.runAllTimersAsync()
  // Once speech has started, an error goes straight to `onEnd`, without a retry.
  device.spoken[0]?.onerror({ error: 'network' })
  expect(onEnd).toHaveBeenCalledTimes(1)
  TTSUtils.speakWithRate('one', { onEnd })
  await vi.runAllTimersAsync()
  TTSUtils.speakWithRate('two')
  device.spoken[1]?.onerror({ error: 'interrupted' })
  expect(onEnd).toHaveBeenCalledTimes(1)
})

it('never comes back to a word that was stopped', async () => {
  device.troubles = ['audio-busy']
  TTSUtils.speakWithRate('wonder')
  // The error has come by now, and the pause of 200 ms before the second try is running.
  await vi.advanceTimersByTimeAsync(50)
  TTSUtils.stop()
  await vi.runAllTimersAsync()
  expect(heard()).toEqual(['wonder'])
})

it('ends only what was begun with it', async () => {
  const endFirst = TTSUtils.speakWithRate('one')
  const endSecond = TTSUtils.speakWithRate('two')
  endFirst()
  await vi.runAllTimersAsync()
  expect(heard()).toEqual(['two'])
  // Set by hand, because the device doesn't count as speaking after an ordinary start.
  device.speaking = true
  endSecond()
  expect(device.speaking).toBe(false)
})

/*
 * Runs the captions against a small fake player and checks which lines show, what is fetched and
 * what the player is told to do. Subtitles come either as text at hand or through a mocked fetch.
 * Time is faked, so a change or a step that waits is started first, then the timers are run, and
 * only then is its promise awaited. Playback is imitated by calls of moveTo, which also give the
 * captions their chance to ask again for a missing file.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { PlaydeckSubtitle } from './PlaydeckSubtitle.ts'
import { type CaptionedPlayer, PlayerCaptions } from './PlayerCaptions.ts'
import type { SubtitleData } from './SubtitleData.ts'

beforeEach(() => void vi.useFakeTimers())
// Spies on the global fetch would otherwise reach into the next test.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Line i runs from second i + 1 for 0.8 seconds: One is 1.0 to 1.8, Two is 2.0 to 2.8, with
 * nothing in between. The single digit of the seconds allows nine lines at most.
 */
const srt = (...words: string[]) =>
  words.map((word, i) => `00:00:0${i + 1},000 --> 00:00:0${i + 1},800\n${word}\n\n`).join('')

const track = (label: string, ...words: string[]): PlaydeckSubtitle => {
  return { initializeType: 'string', label, content: srt(...words) }
}

/**
 * The label becomes the file name, by which the mocked fetch tells the languages apart.
 */
const online = (label: string): PlaydeckSubtitle => {
  return { initializeType: 'network', label, url: `https://example.org/${label}.srt` }
}

const caption = (language: string) => ({ language, label: language })

/** A player that remembers what was asked of it. */
function playing(subtitle: Record<string, PlaydeckSubtitle>) {
  // Failures, pauses and seeks go into one list, so a test can check their order as well.
  const asked: string[] = []
  const player: CaptionedPlayer & { position: number; isPlaying: boolean } = {
    position: 0,
    isPlaying: true,
    activeSource: { title: '', video: '', subtitle: new Map(Object.entries(subtitle)) },
    callbacks: {
      onSubtitleFailure: (label, reason) => asked.push(`${label}: ${reason}`),
    },
    pause: () => asked.push('pause'),
    seekTo: position => {
      asked.push(`seek ${position}`)
      player.position = position
    },
    notifyChanged: vi.fn(),
  }
  return { player, asked, captions: new PlayerCaptions(player) }
}

it('shows the captions of the chosen languages', async () => {
  const { player, captions } = playing({ eng: track('English', 'One', 'Two'), fa: track('فارسی', 'یک', 'دو') })
  player.position = 2.5
  await captions.changeSubtitle([caption('en-US'), caption('fa')])
  // Both objects are kept over the second change below, so a change has to refill the slots and
  // not replace them.
  const slots = [captions.subtitleManager, captions.secondarySubtitleManager]
  expect(slots.map(({ current, language }) => [current?.text, language])).toEqual([
    ['Two', 'en-US'],
    ['دو', 'fa'],
  ])
  // The change itself may have notified. From 2.5 to 2.6 both lines stay the same, so the move
  // must not.
  vi.mocked(player.notifyChanged).mockClear()
  captions.moveTo(2.6)
  expect(player.notifyChanged).not.toHaveBeenCalled()
  // There is no German track, so Persian moves up into the first slot and the second one is
  // emptied.
  await captions.changeSubtitle([caption('de'), caption('fa')])
  expect(slots.map(({ current, language }) => [current?.text, language])).toEqual([
    ['دو', 'fa'],
    [undefined, ''],
  ])
  await captions.changeSubtitle([])
  expect([captions.subtitleEnabled, captions.hasLines]).toEqual([false, false])
})

it('plays on without a caption that cannot be loaded', async () => {
  const { captions, asked } = playing({ en: track('English', 'x'.repeat(4_000_000)), fa: track('فارسی', 'یک') })
  await captions.changeSubtitle([caption('en'), caption('fa')])
  captions.moveTo(1.5)
  // A track that fails keeps its slot, unlike a language without a track: Persian stays second.
  expect(captions.currentSecondaryCaptionData?.text).toBe('یک')
  expect(asked).toEqual([expect.stringContaining('English: Error: Subtitle too large')])
})

// Each failure is a function, because the body of a Response can be read only once and every
// attempt needs a new one. The last case answers with status 200, so the status alone does not
// show that the captions are missing.
it.each([
  ['without a connection', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['while the server was in trouble', async () => new Response(null, { status: 503 })],
  ['while a filter forbade it', async () => new Response(null, { status: 403 })],
  [
    'behind a gateway with a page of its own',
    async () => new Response('<!DOCTYPE html>\n<html lang="en">Sign in</html>'),
  ],
])('loads later what could not be had %s, and nothing twice', async (_, fail) => {
  const { captions } = playing({ en: online('en'), fa: online('fa') })
  const asked: string[] = []
  let isWell = false
  vi.spyOn(globalThis, 'fetch').mockImplementation(async url => {
    const isEnglish = String(url).includes('en.srt')
    asked.push(isEnglish ? 'en' : 'fa')
    if (isEnglish && !isWell) return fail()
    return new Response(srt(isEnglish ? 'One' : 'یک'))
  })
  // Not awaited yet: pauses between attempts pass only when the fake clock is moved on.
  const change = captions.changeSubtitle([caption('en'), caption('fa')])
  await vi.runAllTimersAsync()
  await change
  expect([captions.hasText, captions.hasLines]).toEqual([true, false])
  captions.setActiveSubtitle(false)
  expect(captions.hasText).toBe(false)

  isWell = true
  // From here on the list holds only what loadMissing asks for. Persian is loaded already and must
  // not appear in it again.
  asked.length = 0
  await captions.loadMissing()
  expect(captions.subtitleEnabled).toBe(false)
  captions.setActiveSubtitle(true)
  captions.moveTo(1.5)
  expect([captions.currentCaptionData?.text, captions.currentSecondaryCaptionData?.text]).toEqual(['One', 'یک'])
  expect(asked).toEqual(['en'])
})

it('asks for missing captions again while the film plays and when they are switched on, but not for a file that is gone', async () => {
  const { captions } = playing({ en: online('en'), fa: online('fa') })
  const asked: string[] = []
  let isWell = false
  vi.spyOn(globalThis, 'fetch').mockImplementation(async url => {
    const isEnglish = String(url).includes('en.srt')
    asked.push(isEnglish ? 'en' : 'fa')
    if (!isEnglish) return new Response(null, { status: 404 })
    if (!isWell) throw new TypeError('Failed to fetch')
    return new Response(srt('One'))
  })
  // One pass every 100 ms, as in playback, but always at 1.5, where the line One shows as soon as
  // it is loaded. The list is emptied first, so each call returns only its own requests.
  const play = async (seconds: number) => {
    asked.length = 0
    for (let tenth = 0; tenth < seconds * 10; tenth++) {
      captions.moveTo(1.5)
      await vi.advanceTimersByTimeAsync(100)
    }
    return asked
  }
  void captions.changeSubtitle([caption('en'), caption('fa')])
  await play(5)
  // After the first 5 seconds the next 5 bring no request, and the 12 after those bring exactly
  // one. Persian answered 404 and is not asked for again.
  expect(await play(5)).toEqual([])
  expect(await play(12)).toEqual(['en'])
  captions.setActiveSubtitle(false)
  expect(await play(60)).toEqual([])
  captions.setActiveSubtitle(true)
  // No time has passed since the switch, so the request has to go out within that very call.
  expect(asked).toEqual(['en'])
  // Lets this attempt fail before the server recovers; the success below then comes from a later
  // round.
  await play(5)
  isWell = true
  expect(await play(60)).toEqual(['en'])
  expect(captions.currentCaptionData?.text).toBe('One')
})

it('asks twice a minute for what the server refuses, and reports only the first round and the success', async () => {
  const { player, captions, asked } = playing({ en: online('en') })
  const events: string[] = []
  player.callbacks.onSubtitleRequestEvent = ({ type }) => events.push(type)
  let isWell = false
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    return isWell ? new Response(srt('One')) : new Response(null, { status: 503 })
  })
  const play = async (minutes: number) => {
    for (let second = 0; second < minutes * 60; second++) {
      captions.moveTo(1.5)
      await vi.advanceTimersByTimeAsync(1000)
    }
  }
  void captions.changeSubtitle([caption('en')])
  await play(60)
  // Two requests a minute make 120 in the hour, and the first round adds its 4.
  expect(fetch.mock.calls.length).toBeLessThan(130)
  expect(asked).toEqual(['en: Error: Failed to load subtitle: 503'])
  // Four attempts with two events each and the closing one make 9, which is why the success is
  // looked for from index 9 on.
  expect(events).toEqual([...Array(4).fill(['responseTime', 'failure']).flat(), 'attempts'])
  isWell = true
  await play(1)
  expect(captions.currentCaptionData?.text).toBe('One')
  expect(events.slice(9)).toEqual(['responseTime', 'attempts'])
})

it('forgets the captions chosen before, even when their file comes last', async () => {
  const { captions } = playing({ en: online('en'), fa: online('fa') })
  vi.spyOn(globalThis, 'fetch').mockImplementation(async url => {
    // The earlier choice takes 900 ms and the later one 100, so the dropped file arrives last.
    const isFirst = String(url).includes('en')
    await new Promise(resolve => setTimeout(resolve, isFirst ? 900 : 100))
    return new Response(srt(isFirst ? 'One' : 'یک'))
  })
  const changes = [captions.changeSubtitle([caption('en')]), captions.changeSubtitle([caption('fa')])]
  await vi.runAllTimersAsync()
  await Promise.all(changes)
  captions.moveTo(1.5)
  expect(captions.currentCaptionData?.text).toBe('یک')
})

it('steps at once on the screen, and once in the video after quick taps', async () => {
  const { player, asked, captions } = playing({ en: track('English', 'One', 'Two', 'Three', 'Four') })
  await captions.changeSubtitle([caption('en')])
  const steps = [
    captions.goToNextCaption(),
    captions.goToNextCaption(),
    captions.goToNextCaption({ shouldPause: false }),
  ]
  // The video still stands at 0 because no seek has gone out. A pass from there must not take the
  // screen back from Three.
  captions.moveTo(player.position)
  expect(captions.currentCaptionData?.text).toBe('Three')
  // The seek waits about 100 ms for further taps: nothing by 99 ms, and by 110 ms one pause and
  // one seek for all three steps. It aims at 3.001, just inside the line that starts at 3.
  await vi.advanceTimersByTimeAsync(99)
  expect(asked).toEqual([])
  await vi.advanceTimersByTimeAsync(11)
  expect(asked).toEqual(['pause', 'seek 3.001'])
  await Promise.all(steps)

  void captions.goToPreviousCaption()
  await vi.runAllTimersAsync()
  expect(asked.at(-1)).toBe('seek 2.001')
  captions.moveTo(4.5)
  expect(captions.currentCaptionData?.text).toBe('Four')
  // Four is the last line, so there is nowhere to go. The step has to settle without a timer,
  // since nothing moves the clock here.
  await captions.goToNextCaption()
  expect(asked.at(-1)).toBe('seek 2.001')
})

it('keeps the line under the finger until the film plays on or is moved', async () => {
  const { player, captions } = playing({ en: track('English', 'One', 'Two') })
  await captions.changeSubtitle([caption('en')])
  // One pass of playback, 100 ms after the one before. The state of the player is set first, so
  // that the pass already sees it.
  const at = (position: number, isPlaying = true) => {
    vi.advanceTimersByTime(100)
    player.isPlaying = isPlaying
    captions.moveTo(position)
    return captions.currentCaptionData?.text
  }
  at(1.7)
  const line = captions.currentCaptionData as SubtitleData
  captions.hold()
  expect(at(1.9)).toBe('One')
  captions.select({ line, from: 0, to: 0 })
  // Two starts at 2.0, yet the selected line stays through a pass that still plays and through the
  // paused one after it.
  expect([at(2), at(2.1, false)]).toEqual(['One', 'One'])
  // A press beside all words takes nothing away from a viewer who reads.
  captions.hold()
  captions.letGo()
  expect([at(2.1, false), at(2.2)]).toEqual(['One', 'Two'])

  at(1.7)
  captions.hold()
  expect(at(2.1)).toBe('One')
  captions.letGo()
  expect(at(2.2)).toBe('Two')

  // Its word was meant by a tap that came just too late.
  captions.select({ line, from: 0, to: 0 })
  expect(at(2.3, false)).toBe('One')
  // Unlike letGo, this drops a selected line even while the film is paused.
  captions.endHold()
  expect(at(2.3, false)).toBe('Two')
})

it.each([
  ['a moment later', { a: 1.3, b: 2.3, c: 4.3 }, ['a', 'b', 'c']],
  ['a moment earlier', { a: 0.8, b: 1.8, c: 3.8 }, ['a', 'b', 'c']],
  ['in more parts', { a: 1, b: 2, andMore: 2.9, c: 4 }, ['a', 'b', 'c']],
  ['with one left out', { a: 1.3, '': 2.3, c: 4.3 }, ['a', '', 'c']],
])('shows what belongs together when the second captions come %s', async (_, starts, expected) => {
  // Each line lasts until the next one starts, and the last until second 9. Starts of 1.3, 2.3 and
  // 4.3 give 1.3 to 2.3, 2.3 to 4.3 and 4.3 to 9.
  const file = (starts: Readonly<Record<string, number>>) =>
    Object.entries(starts)
      .map(([text, start], i, all) => `${start.toFixed(3)} --> ${(all[i + 1]?.[1] ?? 9).toFixed(3)}\n${text}\n\n`)
      .join('')
  const fa: PlaydeckSubtitle = { initializeType: 'string', label: 'فارسی', content: file(starts) }
  const { player, captions } = playing({ en: online('en'), fa })
  // The first captions come 100 ms after the second ones, which are at hand, so the two can be
  // matched only once this file is there.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    await new Promise(resolve => setTimeout(resolve, 100))
    return new Response(file({ One: 1, Two: 2, Three: 4 }))
  })
  const shown = () => captions.currentSecondaryCaptionData?.text ?? ''
  player.position = 2.1
  const change = captions.changeSubtitle([caption('en'), caption('fa')])
  await vi.runAllTimersAsync()
  await change
  // In the first case the clock alone would pick a, which runs until 2.3. But Two is on the screen
  // at 2.1, and b belongs to it.
  expect(shown()).toBe(expected[1])
  captions.moveTo(0)
  for (const text of expected) {
    const step = captions.goToNextCaption()
    // Checked twice, at once after the tap and again after the seek, so the second line must not
    // flicker when the video arrives.
    expect(shown()).toBe(text)
    await vi.runAllTimersAsync()
    await step
    expect(shown()).toBe(text)
  }
})

it('forgets a step when another media comes', async () => {
  const { asked, captions } = playing({ en: track('English', 'One') })
  await captions.changeSubtitle([caption('en')])
  const step = captions.goToNextCaption()
  captions.clear()
  await vi.runAllTimersAsync()
  // A forgotten step still has to settle, or whoever awaits it would hang.
  await step
  expect(asked).toEqual([])
})

it('tells all who wait when the video cannot go there, and follows playback again', async () => {
  const { player, captions } = playing({ en: track('English', 'One', 'Two') })
  await captions.changeSubtitle([caption('en')])
  player.seekTo = () => {
    throw new Error('no')
  }
  // allSettled takes hold of both promises before the timers run, so neither rejection goes
  // unhandled.
  const steps = Promise.allSettled([captions.goToNextCaption(), captions.goToNextCaption()])
  await vi.runAllTimersAsync()
  expect((await steps).map(({ status }) => status)).toEqual(['rejected', 'rejected'])
  // The steps had moved on from the place of the video, which is still 0. No line is there, so
  // none may stay on the screen.
  expect(captions.currentCaptionData).toBeUndefined()
})

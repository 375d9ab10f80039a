/*
 * Checks the course of VideoIntro with fake time: it waits for the words, shows them, and hands
 * over to the film. `answer` sets when the words come and what they are, `open` begins a title,
 * and `pass` lets the seconds go by. The fake player holds the fields that can stop the countdown,
 * and the tests change them directly. A start of the film is counted in `play`, whichever way the
 * intro takes to it.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { SubtitleWordsWorld } from 'shared/models/SubtitlePhrase.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { VideoIntro } from './VideoIntro.ts'
import type { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'

/**
 * The spaces around the first phrase and the phrase that is blank are there on purpose: the one is
 * to be trimmed, the other left out.
 */
const words = SubtitleWordsWorld.fromJson({
  phrases: [{ phrase: ' full of ', meaning_fa: 'پر از' }, { phrase: ' ' }],
  words: [{ phrase: 'seat', meaning: 'a place to sit', meaning_fa: 'صندلی' }],
})
const getSubtitleWordsWorld = vi.fn()
Bloc.mainDataManager = { getSubtitleWordsWorld } as unknown as DataManager
installTestBlocs({ settings: { isFarsiLocale: false } })

const answer = (after: number, data: SubtitleWordsWorld | null = words) =>
  getSubtitleWordsWorld.mockImplementation(() => {
    // The time runs from the moment of asking, in milliseconds. With `null` the answer still
    // arrives, but with a false status.
    const answered = new Promise(resolve => setTimeout(resolve, after, { status: data !== null, data }))
    return Object.assign(answered, { cancel: vi.fn() })
  })

const play = vi.fn()
const log = vi.fn()
/** The film would play, but for what comes before it. */
let isResting = true
let player: { isSuspended: boolean; isCovered: boolean; actions: { mediaSheetId?: string } }
let intro: VideoIntro
beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  // Once paused, the film no longer rests for the intro's sake, so `goOn` leaves it alone.
  const pause = () => {
    isResting = false
  }
  const controller = { isMuted: false, setMuted: vi.fn(), pause, play }
  const goOn = () => isResting && play()
  player = {
    isSuspended: false,
    isCovered: false,
    actions: {},
    ...{ controller, goOn, events: { log, media: { media_id: '1' }, playerSessionId: 'a' } },
  }
  intro = new VideoIntro(player as unknown as VideoPlayerHelpers)
})

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
const open = async (isFirst: boolean) => {
  isResting = true
  intro.prepare(Movie.create({ id: 1 }))
  intro.start({ isFirst })
  // Fires the timers that are due now, so after `answer(0)` the words are there when `open`
  // returns.
  await pass(0)
}

it('shows idioms and words for ten seconds, and plays by itself only what follows another title', async () => {
  answer(0)
  for (const isFirst of [true, false]) {
    await open(isFirst)
    // `toMatchObject` wants arrays of the same length, so a blank idiom would fail here.
    expect(intro.data).toMatchObject({
      idioms: [{ title: 'full of', subtitle: 'پر از' }],
      vocabulary: [{ subtitle: 'صندلی' }],
    })
    intro.beginPreview()
    await pass(4)
    player.isSuspended = true
    await pass(60)
    player.isSuspended = false
    player.isCovered = true
    await pass(60)
    player.isCovered = false
    player.actions.mediaSheetId = 'report'
    await pass(60)
    // 10 - 4 = 6: the three minutes in which the app was hidden, the player covered or a sheet
    // open took nothing off.
    expect([intro.phase, intro.secondsRemaining]).toEqual(['preview', 6])
    player.actions.mediaSheetId = undefined
    await pass(6)
    expect(intro.isActive).toBe(false)
    // The calls add up over both rounds: the first title ends its preview without playing, the one
    // that follows plays.
    expect(play).toHaveBeenCalledTimes(isFirst ? 0 : 1)
  }
})

// The last column tells after how many seconds the film plays. Late words are given up after 3,
// though they would come at 5; an empty or refused answer ends the wait as soon as it arrives.
it.each([
  ['are late', 5000, words, 3],
  ['are none', 1000, SubtitleWordsWorld.create({}), 1],
  ['are refused', 1000, null, 1],
])('plays at once when the words %s', async (_, after, data, waits) => {
  answer(after, data)
  await open(true)
  await pass(waits - 0.1)
  expect([intro.phase, play.mock.calls.length]).toEqual(['waiting', 0])
  await pass(0.1)
  expect([intro.phase, play.mock.calls.length]).toEqual(['idle', 1])
  // The late words arrive within this time and must not bring up a preview over the running film.
  await pass(10)
  expect(intro.phase).toBe('idle')
})

it('lets a press on "play" count while the words are on their way, and none after that', async () => {
  answer(1000)
  await open(true)
  intro.hurry()
  await pass(2)
  expect([intro.phase, play.mock.calls.length]).toEqual(['idle', 1])
  answer(0)
  await open(true)
  intro.hurry()
  // The words are there already, so the press changes nothing: the one call is still that of the
  // first title.
  expect([intro.phase, play.mock.calls.length]).toEqual(['magnify', 1])
})

it('tells analytics what was seen and how it ended', async () => {
  answer(0)
  await open(true)
  intro.beginPreview()
  const look = { isCompact: true, isPaged: true }
  intro.analytics?.view(['idioms'], 10, look)
  intro.analytics?.itemClicked('idioms', 0, 9)
  await pass(6)
  // 6 of the 10 seconds are gone, so 4 remain, as the last event must say. Its layout is still
  // that of the first look.
  intro.analytics?.view(['vocabulary'], 4, { isCompact: false, isPaged: false })
  intro.watchNow()
  // The preview has already ended with `watchNow`, so the reset must not log a second end.
  intro.reset()
  expect(play).toHaveBeenCalledOnce()
  expect(log.mock.calls.map(([name]) => name.replace('VideoIntroPreview', ''))).toEqual([
    'Started',
    'SectionViewed',
    'ItemClicked',
    'SectionViewed',
    'ActionClicked',
    'Ended',
  ])
  expect(log).toHaveBeenLastCalledWith(
    'VideoIntroPreviewEnded',
    expect.objectContaining({
      media_id: '1',
      seconds_remaining: '4',
      viewed_vocabulary: 'true',
      layout: 'compact_paged',
      idiom_click_count: '1',
      did_click_watch_now: 'true',
      end_reason: 'skipped',
      will_play_video: 'true',
    }),
  )
})

it('waits for no sheet that was open before, such as the queue from which the title was chosen', async () => {
  answer(0)
  // Set before the title opens. A sheet that opens during the preview holds the countdown; this
  // one does not, and the film plays after the usual ten seconds.
  player.actions = { mediaSheetId: 'queue' }
  await open(false)
  intro.beginPreview()
  await pass(10)
  expect([intro.phase, play.mock.calls.length]).toEqual(['idle', 1])
})

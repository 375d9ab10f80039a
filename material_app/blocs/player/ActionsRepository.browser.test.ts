/*
 * Runs ActionsRepository against a stub player whose fields the tests set by hand. Only setTimeout
 * and clearTimeout are faked, so the seven seconds of the bars pass at once while promises still
 * resolve by themselves.
 */
import type { SubtitleData } from 'playdeck/domain/captions/SubtitleData.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { renderPages } from '../../testing/renderPages.tsx'
import { ActionsRepository } from './ActionsRepository.ts'

class TestPlayer extends Bloc {
  isPlaying = true
  isDraggingProgress = false
  captions: { shownLine: SubtitleData | undefined } = { shownLine: undefined }
}

let player: TestPlayer
let actions: ActionsRepository

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  player = new TestPlayer()
})
afterEach(() => {
  // Comes before the real timers return, so that pending timers are cleared by the clock that set
  // them.
  actions.dispose()
  vi.useRealTimers()
})

it('hides the bars seven seconds after they were used last', () => {
  actions = new ActionsRepository(player)
  actions.setLayout('filled')
  const showsAfter = (ms: number) => {
    vi.advanceTimersByTime(ms)
    return actions.bars.panel
  }
  expect(showsAfter(6900)).toBe(true)
  actions.restartHideTimer()
  expect(showsAfter(6900)).toBe(true)
  player.isDraggingProgress = true
  // During the drag the timer runs out at 7, 14 and 21 seconds after the restart and starts anew
  // each time. The one due at 28 falls within the last 7000 and hides the bars.
  expect(showsAfter(20_000)).toBe(true)
  player.isDraggingProgress = false
  expect(showsAfter(7000)).toBe(false)
})

it('keeps the bars that carry a line until the film has left it', async () => {
  actions = new ActionsRepository(player)
  const line = { index: 0, start: 0, end: 5, text: 'Last summer' }
  const say = async (shownLine?: SubtitleData) => {
    player.captions = { shownLine }
    player.notifyChanged()
    await Promise.resolve()
    return actions.bars.panel
  }
  const showsAfter = (ms: number) => {
    vi.advanceTimersByTime(ms)
    return actions.bars.panel
  }
  actions.setLayout('filled')
  await say(line)
  expect(showsAfter(20_000)).toBe(true)
  // A mouse that moves now is as good as any other time.
  actions.restartHideTimer()
  // The restart has let go of the first line, so its end hides nothing. The timer then takes up
  // the second line, and the bars leave with that one.
  expect(await say({ ...line, index: 1 })).toBe(true)
  expect(showsAfter(7000)).toBe(true)
  expect(await say()).toBe(false)

  actions.showBars()
  await say(line)
  showsAfter(7000)
  player.isPlaying = false
  // A paused film keeps its bars even when the carried line ends.
  expect(await say()).toBe(true)

  // Below the picture no line moves, and a pinned panel carries it on.
  player.isPlaying = true
  await say(line)
  actions.setLayout('desktop')
  showsAfter(7000)
  expect(actions.bars).toEqual({ top: false, panel: true })
})

it('leaves full screen when an upright picture follows', async () => {
  vi.useRealTimers()
  await renderPages({ '/home': () => null })
  actions = new ActionsRepository(player)
  actions.toggleFullScreen()
  await expect.poll(() => actions.isFullScreen).toBe(true)
  actions.setLayout('filled')
  // The overlay of full screen is closed here, which ends the wait in enterFullScreen and resets
  // the flag a little later, hence the poll.
  actions.setLayout('upright')
  await expect.poll(() => actions.isFullScreen).toBe(false)
})

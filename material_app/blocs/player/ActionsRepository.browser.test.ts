import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { renderPages } from '../../testing/renderPages.tsx'
import { ActionsRepository } from './ActionsRepository.ts'

const player = { isPlaying: true, isDraggingProgress: false }
let actions: ActionsRepository

beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }))
afterEach(() => {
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
  expect(showsAfter(20_000)).toBe(true)
  player.isDraggingProgress = false
  expect(showsAfter(7000)).toBe(false)
})

it('leaves full screen when an upright picture follows', async () => {
  vi.useRealTimers()
  await renderPages({ '/home': () => null })
  actions = new ActionsRepository(player)
  actions.toggleFullScreen()
  await expect.poll(() => actions.isFullScreen).toBe(true)
  actions.setLayout('filled')
  actions.setLayout('upright')
  await expect.poll(() => actions.isFullScreen).toBe(false)
})

/*
 * Flies a word over real boxes in a browser and checks where it heads, that the drop is counted at
 * the landing and not before, and that the target changes when boxes leave the page.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { scheduleFlyAnimation } from './scheduleFlyAnimation.ts'
import { WordBoxAnimationTarget } from './WordBoxAnimationTarget.ts'

const Box = ({ top, height = 32 }: { top: number; height?: number }) => (
  <div ref={WordBoxAnimationTarget.targetKey} style={{ position: 'fixed', top, left: 200, width: 80, height }} />
)

const flying = () => document.querySelector('[popover]')

it('flies to the box that came last and can be seen, and tells when it lands', async () => {
  const screen = await render([
    <Box key="a" top={10} />,
    <Box key="b" top={300} />,
    <Box key="c" top={500} height={0} />,
  ])
  // The last box has no height, so it can't be seen and the one before it is the target.
  expect(WordBoxAnimationTarget.resolveTargetRect()?.top).toBe(300)

  // The target object is shared by the whole module, so the count is compared with its value
  // before the flight, not with 0.
  const { dropTrigger } = WordBoxAnimationTarget
  // A slow machine would draw nothing before it lands.
  vi.useFakeTimers({ toFake: ['setTimeout', 'performance'] })
  onTestFinished(() => void vi.useRealTimers())
  const landed = scheduleFlyAnimation({ word: 'wonder', from: new DOMRect(0, 0, 80, 32) })
  // 170 ms of delay and 1000 of the 1200 ms of flight: the word has covered about 98% of its way
  // and its centre is near 310.
  await vi.advanceTimersByTimeAsync(1170)
  // Polling would let the faked time run on.
  await new Promise(requestAnimationFrame)
  expect(flying()).toHaveTextContent('wonder')
  expect(flying()?.getBoundingClientRect().top).toBeGreaterThan(200)
  expect(WordBoxAnimationTarget.dropTrigger).toBe(dropTrigger)
  // Brings the time to 1470 ms, past the end at 1370.
  await vi.advanceTimersByTimeAsync(300)
  await landed
  expect(flying()).toBeNull()
  expect(WordBoxAnimationTarget.dropTrigger).toBe(dropTrigger + 1)

  await screen.rerender(<Box key="a" top={10} />)
  expect(WordBoxAnimationTarget.resolveTargetRect()?.top).toBe(10)
})

/*
 * Drives the tutorial with fake timers and looks at `shown` and `scroll` after exact spans of
 * time. Two short scripts cover pauses, hiding, scrolling and replacement. A new tutorial rests,
 * so no step shows before `resume` is called.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { asCall } from '../../testing/asCall.ts'
import { LearnTutorialBloc, type Script } from './LearnTutorialBloc.ts'

type Step = 'greeting' | 'buttons' | 'reply' | 'end'

/**
 * With the mocked name 'Sara' the second pause is 100 * 4 = 400 ms, so the buttons come 700 ms
 * after the start.
 */
const opening: Script<Step> = name => [
  { after: 300, show: 'greeting' },
  { after: 100 * name.length, show: 'buttons' },
]
const answer: Script<Step> = () => [
  { after: 0, show: 'reply', hide: ['buttons'] },
  { after: 500, hide: ['greeting'], scroll: 'top' },
  { after: 1000, show: 'end' },
]

let tutorial: LearnTutorialBloc<Step>

beforeEach(() => {
  vi.useFakeTimers()
  // The constructor asks for the guide at once, so the manager has to be set before it. The
  // promise never settles, which keeps the guide's answer out of these tests.
  const asked = asCall(new Promise(() => undefined))
  Bloc.mainDataManager = { getChatGuide: () => asked } as never
  tutorial = new LearnTutorialBloc('chat')
  vi.spyOn(tutorial, 'userName', 'get').mockReturnValue('Sara')
})
afterEach(() => {
  tutorial.dispose()
  vi.useRealTimers()
})

const shown = () => [...tutorial.shown]

it('shows each step in its time', () => {
  tutorial.play(opening)
  vi.advanceTimersByTime(5000)
  expect(shown()).toEqual([])

  tutorial.resume()
  vi.advanceTimersByTime(299)
  expect(shown()).toEqual([])
  vi.advanceTimersByTime(1)
  expect(shown()).toEqual(['greeting'])
  vi.advanceTimersByTime(400)
  expect(shown()).toEqual(['greeting', 'buttons'])

  tutorial.play(answer)
  expect(shown()).toEqual(['greeting', 'reply'])
  expect(tutorial.scroll.to).toBe('end')
  vi.advanceTimersByTime(500)
  expect(shown()).toEqual(['reply'])
  expect(tutorial.scroll.to).toBe('top')
})

it.each([
  ['chat', true],
  ['leitner', false],
] as const)('a tutorial of type "%s" waits for its guide: %s', (type, isAwaited) => {
  const asked: Operation<unknown> = asCall(new Promise(() => undefined))
  Bloc.mainDataManager = { getChatGuide: () => asked } as never
  new LearnTutorialBloc(type).dispose()
  expect(asked.isAwaited?.()).toBe(isAwaited)
})

it('goes on in the middle of a pause', () => {
  tutorial.resume()
  tutorial.play(answer)
  vi.advanceTimersByTime(400)
  tutorial.rest()
  // The second call must change nothing: 400 of 500 ms are gone, and subtracting them twice would
  // leave 100 - 400 = -300, so the next beat would come without its last 100 ms.
  tutorial.rest()
  vi.advanceTimersByTime(60_000)
  expect(shown()).toEqual(['reply'])
  tutorial.resume()
  tutorial.resume()
  vi.advanceTimersByTime(99)
  expect(tutorial.scroll.to).toBe('end')
  vi.advanceTimersByTime(1)
  expect(tutorial.scroll.to).toBe('top')
})

it('forgets the rest of a script when another one begins, or the page is left', () => {
  tutorial.resume()
  tutorial.play(opening)
  vi.advanceTimersByTime(300)
  tutorial.play(answer)
  // `end` is due after 500 + 1000 = 1500 ms, so `dispose` cuts the script off one millisecond
  // before it. The buttons of the first script would have come after 400.
  vi.advanceTimersByTime(1499)
  expect(shown()).toEqual(['reply'])
  tutorial.dispose()
  vi.advanceTimersByTime(5000)
  expect(shown()).toEqual(['reply'])
})

/*
 * Checks the choice of the next step out of trouble by walking whole sequences: `road` asks
 * `nextStep` again and again, feeds back the steps already taken, and the outcome is compared as a
 * list of short texts. The waiting that goes on while loaded media is left has a test of its own,
 * since it never reaches an end.
 */
import { describe, expect, it } from 'vitest'
import { nextStep, type PlaybackTrouble, type Situation, type Step } from './nextStep.ts'

const stuck: Situation = {
  isStuck: true,
  quality: 'Auto',
  fixedQualities: ['360p', '720p', '1080p'],
  canSkip: true,
  hasNetwork: true,
  canRenew: false,
  taken: [],
}

/** What is tried while the same trouble comes again and again. */
function road(trouble: Omit<PlaybackTrouble, 'text'>, situation: Partial<Situation> = {}): string[] {
  const steps: Step[] = []
  // The limit of 20 ends the loop even if `nextStep` never gives up; the comparison then fails
  // instead of hanging.
  while (steps.at(-1)?.do !== 'giveUp' && steps.length < 20) {
    // The names alone are fed back. On a 404 the third call gets two 'retry', which cross off both
    // retries of the road, so 'skip' comes next.
    const taken = steps.map(step => step.do)
    steps.push(nextStep({ ...trouble, text: '' }, { ...stuck, ...situation, taken }))
  }
  // Delay and quality go into the text, so that the growing waits and the chosen quality are
  // compared too.
  return steps.map(step => {
    if (step.do === 'retry') return `retry after ${step.afterMs}`
    return step.do === 'switchQuality' ? step.quality : step.do
  })
}

describe('when playback stands still', () => {
  it.each<[string, Omit<PlaybackTrouble, 'text'>, Partial<Situation>, string[]]>([
    [
      'a missing segment',
      { kind: 'network', status: 404 },
      {},
      ['retry after 1000', 'retry after 2000', 'skip', '360p', 'tryNext'],
    ],
    ['a segment that breaks off', { kind: 'network' }, {}, ['retry after 1000', 'retry after 2000', '360p', 'tryNext']],
    ['a lost connection', { kind: 'network' }, { hasNetwork: false }, ['retry after 1000', 'retry after 2000', '360p']],
    [
      'what a filter forbids',
      { kind: 'network', status: 403 },
      {},
      ['retry after 1000', 'retry after 2000', '360p', 'tryNext'],
    ],
    [
      'a missing playlist',
      { kind: 'network', status: 500 },
      { canSkip: false, fixedQualities: [] },
      ['retry after 1000', 'retry after 2000'],
    ],
    [
      'an address that has run out',
      { kind: 'network', status: 403 },
      { canRenew: true, canSkip: false },
      ['renewSource', 'retry after 1000', 'retry after 2000', '360p'],
    ],
    ['a picture that cannot be decoded', { kind: 'decoding' }, { quality: '1080p' }, ['retry after 0', '360p']],
    ['one that cannot be decoded at all', { kind: 'decoding' }, { quality: '360p' }, ['retry after 0']],
    ['anything else', { kind: 'other' }, { quality: '1080p' }, ['retry after 1000', 'retry after 2000', '720p']],
    ['a standstill', { kind: 'noProgress' }, { isStuck: false, quality: '720p' }, ['retry after 0', 'skip', '360p']],
  ])('%s has a road with an end', (_, trouble, situation, steps) => {
    expect(road(trouble, situation)).toEqual([...steps, 'giveUp'])
  })
})

it('keeps asking, ever less often, while something that is loaded is left to play', () => {
  const askedBefore = (times: number) =>
    nextStep({ kind: 'network', text: '' }, { ...stuck, isStuck: false, taken: Array(times).fill('retryLater') })
  // No earlier wait gives 4000 * 2 ** 0, one gives 8000, and 50 would go far beyond the cap of 300
  // seconds.
  expect([0, 1, 50].map(askedBefore)).toEqual([4000, 8000, 300_000].map(afterMs => ({ do: 'retryLater', afterMs })))
})

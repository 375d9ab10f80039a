/*
 * Plays the first episode to half and to its end, twice over. The second half-play counts as
 * watching again, so the series stays there until the end is reached once more.
 */
import { expect, it } from 'vitest'
import { episodesOf, series } from '../world/catalogue.ts'
import { Watching } from './Watching.ts'

it('a series goes on with the next episode, unless one is being watched again', () => {
  const episodes = episodesOf(series[0] as (typeof series)[number])
  const [first, second] = episodes
  if (!first || !second) throw new Error('a series needs two episodes')
  const watching = new Watching()
  const { duration } = first.recording
  const next = [0.5, 1, 0.5, 1].map(share => {
    watching.play(first, duration * share)
    return watching.nextOf(episodes)
  })
  expect(next).toEqual([first, second, first, second])
})

/*
 * Checks how picture sizes, written as texts like "640x360", lead to the level that "Auto" may
 * reach, to named qualities, and from a name back to a level.
 */
import { expect, it } from 'vitest'
import { cappedLevel, fixedQualities, highestQuality, levelOf, lowestQuality } from './qualities.ts'

const sizes = (...texts: string[]) =>
  texts.map(text => {
    const [width = 0, height = 0] = text.split('x').map(Number)
    return { width, height }
  })

it.each([
  [480, ['640x360', '854x480', '1280x720', '1920x1080'], '854x480'],
  [720, ['640x360', '854x480', '1280x720', '1920x1080'], '1280x720'],
  [720, ['360x640', '720x1280', '1080x1920'], '720x1280'],
  [480, ['1280x720', '1920x1080'], '1280x720'],
])('caps "Auto" at %i: of %j it takes up to %s', (cap, levels, highest) => {
  // In the last row both levels exceed 480: the search gives -1, which is raised to 0, the
  // smallest level.
  expect(levels[cappedLevel(sizes(...levels), cap)]).toBe(highest)
})

it('names the fixed qualities, lowest first', () => {
  // Spread into pairs, the map shows the order of its entries as well.
  expect([...fixedQualities(sizes('0x0', '1920x1080', '720x1280', '640x360'))]).toEqual([
    ['360p', 3],
    ['720p', 2],
    ['1080p', 1],
  ])
})

it('finds the level of a quality, also without its name', () => {
  const levels = fixedQualities(sizes('1920x1080', '640x360'))
  expect(['1080p', lowestQuality, highestQuality, 'Auto'].map(name => levelOf(levels, name))).toEqual([0, 1, 0, -1])
  expect(levelOf(new Map(), lowestQuality)).toBe(-1)
})

/*
 * Follows the queue of CrossFade as plain data, without drawing anything.
 */
import { expect, it } from 'vitest'
import { enqueue, type Layers, settle } from './crossFadeQueue.ts'

const same = Object.is
const shown = (layers: Layers<string>) => layers.map(layer => layer.value).join(' ')

it('ends a burst of changes on its last value', () => {
  let layers: Layers<string> = [{ id: 0, value: 'A' }]
  // B fades in over A, C waits, and D takes the place of C.
  for (const value of ['B', 'C', 'D']) layers = enqueue(layers, value, same)
  expect(shown(layers)).toBe('A B D')
  const incoming = layers[1]?.id ?? -1
  layers = settle(layers, incoming)
  expect(shown(layers)).toBe('B D')
  // Each view reports its end once for every animation it runs.
  expect(settle(layers, incoming)).toBe(layers)
})

it('starts nothing for the value that is already on its way', () => {
  const fading = enqueue([{ id: 0, value: 'A' }], 'B', same)
  expect(enqueue(fading, 'B', same)).toBe(fading)
  // Going back to B drops the waiting C.
  expect(shown(enqueue(enqueue(fading, 'C', same), 'B', same))).toBe('A B')
})

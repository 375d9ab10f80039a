import { expect, it } from 'vitest'
import { presetAvatar, presetAvatarNumber } from './presetAvatar.ts'

it('gives every name a face that exists', () => {
  expect(presetAvatarNumber('')).toBe(24)
  const names = Array.from({ length: 500 }, (_, index) => `user${index} سارا`)
  expect(new Set(names.map(presetAvatar)).size).toBe(30)
  expect(names.map(presetAvatar)).not.toContain(undefined)
})

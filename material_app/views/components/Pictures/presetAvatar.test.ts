/*
 * Compares the face picker with the files in the avatar folder: 500 made-up names must together
 * reach each file there and nothing else.
 */
import { readdirSync } from 'node:fs'
import { expect, it } from 'vitest'
import { presetAvatar } from './presetAvatar.ts'

it('gives every name one of the faces, and leaves none out', () => {
  expect(presetAvatar('')).toBe('/avatars/avatar_24.svg')
  const given = Array.from({ length: 500 }, (_, index) => presetAvatar(`سارا ${index}`))
  const drawn = readdirSync(new URL('../../../public/avatars', import.meta.url)).map(name => `/avatars/${name}`)
  expect([...new Set(given)].sort()).toEqual(drawn.sort())
})

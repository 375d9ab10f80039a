import { expect, it } from 'vitest'
import { decodeSubtitleBytes } from './decodeSubtitleBytes.ts'

const bytes = (hex: string) => Uint8Array.from(hex.match(/../g) ?? [], pair => Number.parseInt(pair, 16))

it.each([
  ['nothing', '', ''],
  ['UTF-8', '63c3a9d8b3', 'céس'],
  ['UTF-8 with its mark', 'efbbbf63c3a9', 'cé'],
  ['UTF-8 with its mark and a broken byte', 'efbbbf63e963', 'c\ufffdc'],
  ['UTF-16, low byte first', 'fffe63003306', 'cس'],
  ['UTF-16, high byte first', 'feff00630633d83dde00', 'cس😀'],
  ['a code page of single bytes', '636166e920646f6e9274', 'café don’t'],
])('reads %s', (_, hex, text) => {
  expect(decodeSubtitleBytes(bytes(hex))).toBe(text)
})

it('does not take a UTF-16 file that was cut off', () => {
  expect(() => decodeSubtitleBytes(bytes('fffe630033'))).toThrow('Invalid UTF-16 subtitle bytes')
})

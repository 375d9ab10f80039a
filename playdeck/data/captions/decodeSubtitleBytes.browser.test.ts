/*
 * Feeds decodeSubtitleBytes small files written as hex and compares the text: files with a mark,
 * UTF-16 known by its zero bytes, and the code pages that are tried last.
 */
import { expect, it } from 'vitest'
import { decodeSubtitleBytes } from './decodeSubtitleBytes.ts'

const bytes = (hex: string) => Uint8Array.from(hex.match(/../g) ?? [], pair => Number.parseInt(pair, 16))

// One broken letter among 21 is within the tenth that UTF-8 may lose. In the last case both
// letters beyond ASCII are broken, so a code page is used.
it.each([
  ['nothing', '', ''],
  ['UTF-8', '63c3a9d8b3', 'céس'],
  ['UTF-8 with its mark', 'efbbbf63c3a9', 'cé'],
  ['UTF-8 with its mark and a broken byte', 'efbbbf63e963', 'c\ufffdc'],
  ['UTF-8 with a broken byte', `${'d8b3'.repeat(20)}d8`, `${'س'.repeat(20)}\ufffd`],
  ['UTF-16, low byte first', 'fffe63003306', 'cس'],
  ['UTF-16, high byte first', 'feff00630633d83dde00', 'cس😀'],
  ['UTF-16 without its mark, low byte first', '3306330663003306', 'سسcس'],
  ['UTF-16 without its mark, high byte first', '0633063300630633', 'سسcس'],
  ['a code page of single bytes', '636166e920646f6e9274', 'café don’t'],
])('reads %s', (_, hex, text) => {
  expect(decodeSubtitleBytes(bytes(hex), 'en')).toBe(text)
})

it('reads Persian that is not Unicode', () => {
  expect(decodeSubtitleBytes(bytes('d3e1c7e3208dc78120905f'), 'fa-IR')).toBe('سلام چاپ گ_')
})

it('does not take a UTF-16 file that was cut off', () => {
  // Five bytes: the mark, one letter and half of the next.
  expect(() => decodeSubtitleBytes(bytes('fffe630033'), 'en')).toThrow('Invalid UTF-16 subtitle bytes')
})

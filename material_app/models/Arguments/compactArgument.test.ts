/*
 * Checks the compact address segments through the two arguments that use them. The exact strings
 * pin the byte layout, so that a change of field order or encoding shows up here; the finder's
 * cases cover the JSON forms and what must be refused.
 */
import { expect, it } from 'vitest'
import { encodeJsonSegment, encodeSegment } from '../../router/routes/readers.ts'
import { LeitnerWordListPageArguments } from './LeitnerWordListPageArguments.ts'
import { MediaFinderPageArgument } from './MediaFinderPageArgument.ts'

const json = (value: unknown) => encodeSegment(new TextEncoder().encode(JSON.stringify(value)))

// Ten fields need two mask bytes. With both flags of the third case set, fields 4 and 9 give the
// mask bytes 16 and 2, and as flags 0 and 2 they give 5: the bytes are 1, 16, 2, 5.
it.each<[Partial<LeitnerWordListPageArguments>, string]>([
  [{}, 'AQAAAA'],
  [{ is_difficult: true }, 'ARAAAQ'],
  [{ is_difficult: true, show_word_type_filter: true }, 'ARACBQ'],
  [{ status: 'knew' }, 'ASAAAAA'],
  [{ leitner_id: 300, learning_level: 3, leitner_name: 'Box', is_review_state: true, level: 3 }, 'AcUBAqwCAwNCb3gD'],
])('the word list %j travels as %s', (filter, segment) => {
  expect(LeitnerWordListPageArguments.toBase64String(filter)).toBe(segment)
  expect(LeitnerWordListPageArguments.fromBase64String(segment)).toEqual(filter)
})

// The title takes more than 127 bytes, so its length needs a second byte. A flag that is off still
// has its mask bit, which tells false from missing.
it('keeps long Persian texts, flags that are off and kinds of media', () => {
  const finder = {
    title: 'فیلم‌های برتر '.repeat(20),
    isTopRated: false,
    moreUrl: 'more?x=1',
    playlistItemType: 'series',
  }
  const segment = MediaFinderPageArgument.toBase64(finder as MediaFinderPageArgument)
  expect(segment).toMatch(/^[\w-]+$/)
  expect(MediaFinderPageArgument.fromBase64(segment)).toEqual(finder)
})

// In a bare list 1 counts as true, null is left out and an unknown name becomes 'movie'. The last
// case has mask 0x0b, for fields 0, 1 and 3, and its member number 7 finds no name, so the kind
// stays absent.
it.each([
  [json(['Top', 1, null, 'nonsense']), { title: 'Top', isTopRated: true, playlistItemType: 'movie' }],
  [json([]), { title: '', isTopRated: false }],
  [encodeJsonSegment({ title: 'Top', isTopRated: false, moreUrl: null }), { title: 'Top', isTopRated: false }],
  // A kind that only a later release knows.
  [encodeSegment(Uint8Array.of(1, 0x0b, 0, 1, 84, 7)), { title: 'T', isTopRated: false }],
])('the finder reads %s', (segment, argument) => {
  expect(MediaFinderPageArgument.fromBase64(segment)).toEqual(argument)
})

// The second case announces nine bytes of text but holds one. A first byte of 2 is not the compact
// version, so those bytes are tried as JSON and fail.
it.each([
  ['a single byte', 'AQ'],
  ['a text that ends too early', encodeSegment(Uint8Array.of(1, 3, 0, 9, 84))],
  ['another version', encodeSegment(Uint8Array.of(2, 3, 0, 1, 84))],
  ['an object without the flag', encodeJsonSegment({ title: 'Top' })],
  ['an unknown kind of media', encodeJsonSegment({ title: 'Top', isTopRated: true, playlistItemType: 'opera' })],
  ['no base64', 'a+b=c'],
  ['nothing', undefined],
])('the finder refuses %s', (_, segment) => {
  expect(() => MediaFinderPageArgument.fromBase64(segment)).toThrow('Invalid Base64 string: ')
})

/*
 * Tests what is served below `/media`: status and type, parts of files, caching, and films cut
 * from others. The tests share one app, which none of them changes; only the table of parts uses a
 * small app of its own, whose body has a known length.
 */
import { Hono } from 'hono'
import { expect, it } from 'vitest'
import { createSandbox } from './app.ts'
import { partOf } from './partOf.ts'

const app = createSandbox()

// `until` counts in seconds: 4000000000 lies far ahead and 1700000000 has passed, hence 200 and
// 403 for the same piece. The last two rows encode a slash and a backslash, and must not lead out
// of the media folder.
it.each([
  ['the-yellow-umbrella/master.m3u8', 200, 'application/vnd.apple.mpegurl'],
  ['the-yellow-umbrella/360p/000.ts', 200, 'video/mp2t'],
  ['the-yellow-umbrella/fa.srt', 200, 'application/x-subrip; charset=utf-8'],
  ['the-yellow-umbrella/fa.vtt', 200, 'text/vtt; charset=utf-8'],
  ['pictures/film-the-yellow-umbrella-vertical.webp', 200, 'image/webp'],
  ['cuts/just-listen/master.m3u8', 200, 'application/vnd.apple.mpegurl'],
  ['cuts/just-listen/fa.srt', 200, 'application/x-subrip; charset=utf-8'],
  ['cuts/nothing/master.m3u8', 404, 'application/json'],
  ['cuts/four-languages-one-table/ar.vtt', 404, 'application/json'],
  ['the-yellow-umbrella/360p/000.ts?until=4000000000', 200, 'video/mp2t'],
  ['the-yellow-umbrella/360p/000.ts?until=1700000000', 403, 'application/json'],
  ['the-yellow-umbrella/360p/999.ts', 404, 'application/json'],
  ['..%2fapp.ts', 404, 'application/json'],
  ['..%5capp.ts', 404, 'application/json'],
])('answers for %s with %i, %s', async (path, status, type) => {
  const answer = await app.request(`/media/${path}`)
  expect([answer.status, answer.headers.get('Content-Type')]).toEqual([status, type])
})

// The body has 100 bytes, so the last one is number 99. `-5` means the last five, and an end of
// 200 is cut to 99. A start at 100 lies behind the end and gives 416. A reversed range and a list
// of ranges are ignored, and the whole file comes with 200.
it.each([
  ['bytes=0-0', 206, 'bytes 0-0'],
  ['bytes=10-19', 206, 'bytes 10-19'],
  ['bytes=-5', 206, 'bytes 95-99'],
  ['bytes=90-200', 206, 'bytes 90-99'],
  ['bytes=90-', 206, 'bytes 90-99'],
  ['bytes=100-', 416, 'bytes *'],
  ['bytes=5-4', 200, undefined],
  ['bytes=0-1,5-6', 200, undefined],
])('answers for the part %s of a file with %i, %s', async (Range, status, part) => {
  const files = new Hono().use(partOf).get('/', context => context.body('0123456789'.repeat(10)))
  const answer = await files.request('/', { headers: { Range } })
  expect([answer.status, answer.headers.get('Content-Range')]).toEqual([status, part ? `${part}/100` : null])
  // Rows without two numbers find no match, and their body is not compared. "0" is a string that
  // is not empty, so `0-0` is compared too. The end of a range is included but that of `slice` is
  // not, hence the + 1: `10-19` becomes `slice(10, 20)`.
  const [, from, to] = /(\d+)-(\d+)/.exec(part ?? '') ?? []
  if (from) expect(await answer.text()).toBe('0123456789'.repeat(10).slice(Number(from), Number(to) + 1))
})

it('answers for a part of a film', async () => {
  const answer = await app.request('/media/the-yellow-umbrella/360p/000.ts', { headers: { Range: 'bytes=0-0' } })
  expect([answer.status, (await answer.arrayBuffer()).byteLength]).toEqual([206, 1])
})

it.each([
  ['pictures/film-the-yellow-umbrella-vertical.webp', 'public, max-age=86400'],
  ['the-yellow-umbrella/360p/000.ts', 'public, max-age=86400'],
  ['the-yellow-umbrella/en.vtt', null],
])('sends %s only once', async (path, cacheControl) => {
  const { headers } = await app.request(`/media/${path}`)
  expect(headers.get('Cache-Control')).toBe(cacheControl)
  // The second request sends the ETag of the first and gets 304 without a body. This holds for the
  // subtitles as well, although they carry no `Cache-Control`.
  const again = await app.request(`/media/${path}`, { headers: { 'If-None-Match': headers.get('ETag') ?? '' } })
  expect([again.status, await again.text()]).toEqual([304, ''])
})

it('cuts films from the pieces of others', async () => {
  const playlist = await (await app.request('/media/cuts/trailer-the-night-train/480p/video.m3u8')).text()
  const pieces = playlist.split('\n').filter(line => line.startsWith('/'))
  // The pieces keep their numbers from the story, which counts from 000, so the trailer begins
  // with its second piece.
  expect(pieces).toEqual(['001', '006', '010'].map(name => `/media/the-night-train/480p/${name}.ts`))
  // The address is given to `expect` as its message, so that a failure names the missing piece.
  for (const piece of pieces) expect((await app.request(piece)).status, piece).toBe(200)
  const lent = await (await app.request('/media/cuts/round-and-round/360p/video.m3u8?until=4000000000')).text()
  // The line break at the end shows that the query closes the address of the piece.
  expect(lent).toContain('/media/the-yellow-umbrella/360p/001.ts?until=4000000000\n')
})

// The row for "no-spoilers" also checks the times of a cue, and the one for "everybody-at-once"
// the line break within it.
it.each([
  ['just-listen/en', 'It was the cat! She wanted to look out of the window.'],
  ['four-languages-one-table/de', 'Sie war immer lang, und niemand mochte sie.'],
  ['louder-grandfather/en', 'GRANDMOTHER MADE A CHOCOLATE CAKE'],
  ['no-spoilers/fa', '00:00:03.563 --> 00:00:11.603\n- پدر گفت'],
  ['everybody-at-once/en', 'I learned something\nimportant that day.'],
])('writes the subtitles of films that are cut: %s', async (file, line) => {
  expect(await (await app.request(`/media/cuts/${file}.vtt`)).text()).toContain(line)
})

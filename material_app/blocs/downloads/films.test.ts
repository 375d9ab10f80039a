/*
 * Checks the steps that plan a download: playlists become variants, pieces and kept playlists,
 * pieces become a fingerprint and an estimated size, and measured times become the size of the
 * next batch. Playlist texts and numbers go in directly. The tests of the estimate replace fetch
 * with answers that carry a status and headers but no body, and the spy is undone after each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { batchSizesFor, isWeakDevice, nextBatchSize } from './batches.ts'
import { estimateSize } from './estimateSize.ts'
import { cutOf, type FilmFile, fingerprintOf, keptMaster, variantsOf } from './playlists.ts'

beforeEach(() => void vi.stubGlobal('location', { origin: 'https://tavik.test' }))
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

const address = 'https://films.test/night/master.m3u8?key=1'

it('names qualities as the player does, and finds the sound that comes apart', () => {
  const variants = variantsOf(
    `#EXTM3U
#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="low",NAME="English, plain",URI="sound/plain.m3u8"
#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="low",NAME="English",DEFAULT=YES,URI="sound/en.m3u8"
#EXT-X-STREAM-INF:BANDWIDTH=9,RESOLUTION=1280x720,CODECS="avc1.4d401f,mp4a.40.2"
/720/video.m3u8
#EXT-X-STREAM-INF:BANDWIDTH=8,RESOLUTION=1280x720,CODECS="av01.0.05M.08,mp4a.40.2"
new/video.m3u8
#EXT-X-STREAM-INF:BANDWIDTH=3,RESOLUTION=360x640,AUDIO="low"

# upright
360/video.m3u8
#EXT-X-STREAM-INF:BANDWIDTH=1
sound-only.m3u8`,
    address,
  )
  // The shorter side names the quality, so 360x640 is 360p. Of two 720p streams the avc1 one
  // stays, and the stream without a resolution is left out. A leading slash resolves from the root
  // of the host, other addresses from /night/. In the group "low" the DEFAULT sound wins over the
  // one listed first.
  expect(variants.map(({ quality, address, sound }) => [quality, address, sound])).toEqual([
    ['360p', 'https://films.test/night/360/video.m3u8', 'https://films.test/night/sound/en.m3u8'],
    ['720p', 'https://films.test/720/video.m3u8', undefined],
  ])
  // The kept master must point to the names under which fetchFilm keeps the playlists, not to the
  // server.
  expect(variants.map(keptMaster).join()).toContain('RESOLUTION=360x640,AUDIO="sound"\nsegments/video.m3u8')
})

it('keeps all that the pieces of a film need, each part of a long file by itself', () => {
  const { files, playlist } = cutOf(
    `#EXTM3U
#EXT-X-KEY:METHOD=AES-128,URI="key?a=1",IV=0x1
#EXT-X-MAP:URI="film.mp4",BYTERANGE="100@0"
#EXTINF:6.0,
#EXT-X-BYTERANGE:50@100
film.mp4
#EXT-X-KEY:METHOD=AES-128,URI="key?a=1",IV=0x2
#EXTINF:4.5,
#EXT-X-BYTERANGE:70
film.mp4
#EXT-X-KEY:METHOD=NONE
#EXTINF:1,
last.ts?a=1
#EXT-X-ENDLIST`,
    address,
    'a_',
  )
  // Ranges include their last byte, as the Range header does: 50@100 is 100 to 149. The next range
  // has no offset and goes on at 150, so 70 bytes end at 219. The key is named twice but fetched
  // once, as a_needed0.
  expect(files.map(({ name, range, seconds }) => [name, range, seconds])).toEqual([
    ['a_needed0', undefined, 0],
    ['a_needed1', [0, 99], 0],
    ['a_0.ts', [100, 149], 6],
    ['a_1.ts', [150, 219], 4.5],
    ['a_2.ts', undefined, 1],
  ])
  // The BYTERANGE lines are gone because each part is now a file of its own. Both IVs stay, though
  // the key file is shared.
  expect(playlist).toBe(`#EXTM3U
#EXT-X-KEY:METHOD=AES-128,URI="a_needed0",IV=0x1
#EXT-X-MAP:URI="a_needed1"
#EXTINF:6.0,
a_0.ts
#EXT-X-KEY:METHOD=AES-128,URI="a_needed0",IV=0x2
#EXTINF:4.5,
a_1.ts
#EXT-X-KEY:METHOD=NONE
#EXTINF:1,
a_2.ts
#EXT-X-ENDLIST`)
  expect(() => cutOf('#EXTM3U\n#EXT-X-STREAM-INF:BANDWIDTH=1\nvideo.m3u8', address, '')).toThrow('playlist type')
})

it('knows a film again by its pieces, whatever server has them and whatever key their addresses carry', () => {
  const film = (pieces: string, from = address) => fingerprintOf(cutOf(`#EXTM3U\n${pieces}`, from, '').files)
  const before = film('#EXTINF:6,\n0.ts?key=1\n#EXTINF:6,\n1.ts?key=1')
  // Other keys, another host and 6.0 for 6 must not matter: fetchFilm removes the kept folder when
  // the fingerprint differs, so renewed addresses would cost all that has come.
  expect(film('#EXTINF:6.0,\n0.ts?key=2\n#EXTINF:6,\n1.ts?key=2', 'https://other.test/master.m3u8')).toBe(before)
  expect(film('#EXTINF:6,\n0.ts\n#EXTINF:5,\n1.ts')).not.toBe(before)
  expect(film('#EXTINF:6,\n1.ts')).not.toBe(before)
})

it.each<[string, number, number, number, boolean, number]>([
  ['fast', 4, 4, 14_000, false, 5],
  ['fast for its size', 4, 4, 16_000, false, 5],
  ['neither fast nor slow', 4, 4, 20_000, false, 4],
  ['slow', 4, 4, 90_000, false, 3],
  ['troubled', 4, 4, 1000, true, 3],
  ['slow, though small already', 2, 2, 95_000, false, 2],
  ['fast, though as large as may be', 8, 8, 1000, false, 8],
])('follows the line: a batch that was %s', (_, size, count, time, wasRetried, next) => {
  // In these rows the size moves by one step at most and stays between 2 and 8. A retry outweighs
  // speed: four files in one second still bring 4 down to 3.
  expect(nextBatchSize(size, 8, { count, time, wasRetried })).toBe(next)
})

it('begins with few large files, and with fewest on a slow line and where memory is short', () => {
  expect(['480p', '720p', '1080p', '2160p', 'Auto'].map(name => batchSizesFor(name, false).first)).toEqual([
    8, 6, 4, 3, 6,
  ])
  // Short memory also caps the growth, while a slow line just starts low and may still reach 12.
  expect(batchSizesFor('480p', true)).toEqual({ first: 2, most: 2 })
  expect(batchSizesFor('480p', false, true)).toEqual({ first: 2, most: 12 })
  expect([0.5, 2, 4, 0].map(memory => isWeakDevice(memory))).toEqual([true, true, false, false])
})

const pieces = (count: number, more: Partial<FilmFile> = {}) =>
  Array.from({ length: count }, (_, i) => ({
    address: `https://films.test/${i}.ts`,
    place: '',
    seconds: 5,
    name: '',
    ...more,
  }))

const { signal } = new AbortController()

/** Answers for a server whose pieces have 1000 bytes each. */
const serving = (answer: (method: string, address: string) => [number, Record<string, string>?]) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, { method = 'GET' } = {}) => {
    const [status, headers] = answer(method, String(address))
    return new Response(null, { status, headers })
  })

// The last number is the expected total. Where no size can be learnt, it is a guess by bitrate: 8
// pieces of 5 s at 450,000 bits a second are 2,250,000 bytes. The Content-Length of a partial
// answer is that of the one byte, so it must not count as the size of a piece.
it.each<[string, Parameters<typeof serving>[0], number, number]>([
  ['sizes of all pieces', () => [200, { 'Content-Length': '1000' }], 5, 5000],
  ['sizes of some', () => [200, { 'Content-Length': '1000' }], 30, 30_000],
  [
    'sizes of parts only',
    method => (method === 'HEAD' ? [405] : [206, { 'Content-Range': 'bytes 0-0/1000' }]),
    5,
    5000,
  ],
  [
    'the length of the one byte',
    method => (method === 'HEAD' ? [405] : [206, { 'Content-Length': '1' }]),
    8,
    2_250_000,
  ],
  ['nothing', () => [404], 8, 2_250_000],
  [
    'nothing of one',
    (_, address) => (address.endsWith('/3.ts') ? [404] : [200, { 'Content-Length': '1000' }]),
    5,
    5000,
  ],
])('estimates a film whose server tells %s', async (_, answer, count, bytes) => {
  const requests = serving(answer)
  expect(await estimateSize(pieces(count), '360p', signal)).toBeCloseTo(bytes)
  // With 30 pieces this proves that the total is projected from a sample.
  expect(requests.mock.calls.length).toBeLessThanOrEqual(24)
})

it.each([
  ['Auto', 2_500_000],
  ['534p', 2_500_000],
  ['', 150_000],
])('guesses a size for the quality "%s" too', async (quality, bitrate) => {
  serving(() => [404])
  // Eight pieces of 5 s make 40 s, and the division by 8 turns bits into bytes: 2,500,000 gives
  // 12,500,000.
  expect(await estimateSize(pieces(8), quality, signal)).toBe((bitrate * 40) / 8)
})

it('asks a slow server for a few sizes at a time, and loses no patience with those that wait', async () => {
  vi.useFakeTimers()
  let open = 0
  let most = 0
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (_, { signal } = {}) => {
    most = Math.max(most, ++open)
    await new Promise(resolve => setTimeout(resolve, 5000))
    open--
    // This is the signal of the request. Had its time run while it was still queued, it would be
    // aborted by now and the size lost.
    signal?.throwIfAborted()
    return new Response(null, { headers: { 'Content-Length': '1000' } })
  })
  const sizes = Promise.all(['360p', '720p'].map(quality => estimateSize(pieces(12), quality, signal)))
  await vi.advanceTimersByTimeAsync(60_000)
  expect(await sizes).toEqual([12_000, 12_000])
  // Both estimates run at once, so the limit has to be shared between them.
  expect(most).toBeLessThanOrEqual(6)
  vi.useRealTimers()
})

it('adds a margin where pieces differ, and asks for nothing that the playlist says', async () => {
  const requests = serving((_, address) => [200, { 'Content-Length': address.length % 2 ? '1000' : '2000' }])
  // Addresses with one digit have 23 characters and those with two have 24, so 10 pieces of 1000
  // and 20 of 2000 bytes make exactly 50,000. The estimate must lie above that.
  expect(await estimateSize(pieces(30), '360p', signal)).toBeGreaterThan(50_000)
  requests.mockClear()
  // Bytes 0 to 9 are ten, three times over.
  expect(await estimateSize(pieces(3, { range: [0, 9] }), '360p', signal)).toBe(30)
  expect(requests).not.toHaveBeenCalled()
})

it('is not misled by the short pieces before advertisements', async () => {
  // Each piece begins with a whole picture.
  const bytes = (seconds: number) => 5000 + 1000 * seconds
  // The address is the index, by which the server below finds the length of the piece.
  const film = pieces(36).map((piece, i) => ({ ...piece, address: `${i}`, seconds: i % 3 === 1 ? 1 : 9 }))
  serving((_, address) => [200, { 'Content-Length': `${bytes(film[Number(address)]?.seconds ?? 0)}` }])
  const size = film.reduce((sum, { seconds }) => sum + bytes(seconds), 0)
  // The film has 408,000 bytes in 228 s. Judged by its short pieces alone, at 6000 bytes a second,
  // it would seem more than three times as large. Zero digits allow a ratio that is off by less
  // than 0.5.
  expect((await estimateSize(film, '360p', signal)) / size).toBeCloseTo(1, 0)
})

/*
 * Checks how a film's address becomes a list of qualities, from the choice of variants in a
 * playlist to their sizes and the errors on the way. Sample playlists are read from the sandbox
 * folder, and `serving` answers `fetch` with them, so nothing goes over the network. What the
 * device can play is set for each test through a stubbed `MediaSource`.
 */
import { readFileSync } from 'node:fs'
import { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { load, RefusedAddress } from './load.ts'
import { variantsOf } from './playlists.ts'
import { readQualities } from './readQualities.ts'

// `playlists.ts` resolves addresses against `location.origin`, which Node doesn't have.
beforeEach(() => void vi.stubGlobal('location', { origin: 'https://tavik.test' }))
// Also takes away the `MediaSource` of the last test; left in place, it would decide which
// variants the next one sees.
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

/**
 * `serving` cuts this prefix off an address to find the sample file, so the sample addresses have
 * to begin with it.
 */
const media = 'https://films.test/media/'
const { signal } = new AbortController()

const textOf = (file: string) => readFileSync(new URL(`../../../sandbox/media/${file}.m3u8`, import.meta.url), 'utf8')

/** A device that plays these kinds of codecs. Without any it doesn't tell. */
const onDevice = (...codecs: readonly string[]) =>
  codecs.length &&
  vi.stubGlobal('MediaSource', { isTypeSupported: (type: string) => codecs.some(codec => type.includes(`"${codec}`)) })

/**
 * Writes each variant as "quality address sound" without the common folder; `trim` drops the space
 * that is left where there is no separate sound.
 */
const variantsIn = (file: string, chosen?: HlsQuality) =>
  variantsOf(textOf(file), `${media}${file}.m3u8`, chosen).map(({ quality, address, sound = '' }) =>
    [quality, address, sound].join(' ').replaceAll(`${media}the-yellow-umbrella/`, '').trim(),
  )

// The columns are the name of the case, the sample file, the codecs that the device plays and the
// variants expected.
it.each<[string, string, readonly string[], readonly string[]]>([
  ['the sound that every device plays', 'many-sounds', ['avc1'], ['720p 720p/video.m3u8']],
  [
    'a new codec only where it plays',
    'many-sounds',
    ['avc1', 'hvc1'],
    ['720p 720p/video.m3u8', '1080p 1080p/video.m3u8'],
  ],
  ['one quality without sizes', 'no-sizes', ['avc1.42001e'], ['Auto 360p/video.m3u8']],
  ['one quality of a film without pictures', 'only-sound', ['avc1'], ['Auto sound.m3u8']],
  [
    'one quality of a film that is not offered in several',
    'the-yellow-umbrella/360p/video',
    [],
    ['Auto 360p/video.m3u8'],
  ],
  ['the English sound of a film with a dub', 'dubbed', ['avc1'], ['480p 480p/video.m3u8 360p/video.m3u8']],
  ['nothing that the device can’t play', 'wrong-codecs', ['avc1'], []],
])('offers %s', (_, file, codecs, variants) => {
  onDevice(...codecs)
  // A name with a slash is already a path below the media folder; the others are in `playlists`.
  expect(variantsIn(file.includes('/') ? file : `playlists/${file}`)).toEqual(variants)
})

it('goes on with what the page has chosen where nobody can tell what the device plays', () => {
  // Host and query differ from the sample's on purpose: the variant has to be found again by its
  // quality and path alone.
  const chosen = HlsQuality.create({
    quality: '1080p',
    url: 'https://other.test/media/the-yellow-umbrella/1080p/video.m3u8?key=1',
  })
  // No `MediaSource` is stubbed here. Left to itself the surround variant wins at 1080p, so the
  // next line shows that the earlier choice overrides it.
  expect(variantsIn('playlists/many-sounds')).toContain('1080p 1080p/surround.m3u8')
  expect(variantsIn('playlists/many-sounds', chosen)).toContain('1080p 1080p/video.m3u8')
})

/** A server with the sample films, but for what is answered otherwise. */
const serving = (answer: (address: string) => Response | undefined = () => undefined) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (input, { method = 'GET' } = {}) => {
    const address = String(input)
    const other = answer(address)
    if (other) return other
    const isPlaylist = address.endsWith('.m3u8')
    return new Response(method === 'GET' && isPlaylist ? textOf(address.slice(media.length, -5)) : 'film', {
      headers: { 'Content-Length': '1000' },
    })
  })

it('asks for nothing where a film is one file', async () => {
  const requests = serving()
  expect(await readQualities(`${media}film.mp4`, signal)).toEqual([])
  expect(requests).not.toHaveBeenCalled()
})

it('tells a film that can’t be had from a connection that fails', async () => {
  onDevice('avc1')
  serving()
  expect(await readQualities(`${media}playlists/wrong-codecs.m3u8`, signal)).toEqual([])
  // The master playlist still loads and only that of its single quality is missing. With no
  // quality left over, `readQualities` throws the reason instead of returning an empty list.
  serving(address => (address.includes('/video') ? new Response(null, { status: 404 }) : undefined))
  await expect(readQualities(`${media}playlists/no-sizes.m3u8`, signal)).rejects.toThrow('404')
  serving(() => new Response('<p>Please sign in</p>', { headers: { 'Content-Type': 'text/html' } }))
  await expect(readQualities(`${media}playlists/no-sizes.m3u8`, signal)).rejects.toThrow(RefusedAddress)
})

it('follows a film to the server that answers for it', async () => {
  serving(address => {
    if (!address.startsWith('https://lent.test')) return undefined
    const answer = new Response(textOf('the-yellow-umbrella/master'))
    // A `Response` made by hand has an empty `url` that can't be assigned, so the address after a
    // redirect is defined on the object. The relative lines of the playlist must resolve against
    // it and not against lent.test.
    return Object.defineProperty(answer, 'url', { value: `${media}the-yellow-umbrella/master.m3u8` })
  })
  const qualities = await readQualities('https://lent.test/1.m3u8', signal)
  expect(qualities.map(({ url }) => url)).toEqual(
    ['360p', '480p', '720p'].map(name => `${media}the-yellow-umbrella/${name}/video.m3u8`),
  )
})

it('takes no web page for a piece of a film, but a key that is called one', async () => {
  const headers = { 'Content-Type': 'text/html; charset=utf-8' }
  // Both answers have the same content type, so the header alone can't tell the key from the
  // sign-in page.
  serving(address => new Response(address.endsWith('.key') ? new Uint8Array(16) : '<p>Please sign in</p>', { headers }))
  await expect(load(`${media}0.ts`, { signal, isFilm: true })).rejects.toThrow(RefusedAddress)
  expect((await load(`${media}film.key`, { signal, isFilm: true })).file.size).toBe(16)
})

it('knows the size of a film in one long file, also when its key is a file of its own', async () => {
  // The ranges are 0–399, 400–799 and 1000–1399. Their lengths add up to 1200; the gap before 1000
  // isn't counted, nor are the 1000 bytes stated for the key.
  const pieces = ['0', '400', '1000'].map(start => `#EXTINF:6,\n#EXT-X-BYTERANGE:400@${start}\nfilm.ts`).join('\n')
  const playlist = `#EXTM3U\n#EXT-X-KEY:METHOD=AES-128,URI="key"\n${pieces}\n#EXT-X-ENDLIST`
  serving(address => (address.endsWith('.m3u8') ? new Response(playlist) : undefined))
  expect(await readQualities(`${media}film.m3u8`, signal)).toMatchObject([{ estimatedBytes: 1200 }])
})

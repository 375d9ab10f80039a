import { autoQuality } from 'playdeck/domain/qualities.ts'
import { soundToHear } from 'playdeck/domain/soundToHear.ts'
import type { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { canDecode } from 'shared/platform/canDecode.ts'

/** A film comes as playlists: one of all qualities, and for each quality one of the pieces of its picture and sound. */

export interface Variant {
  /** After the shorter side of its picture, as the player calls it: "720p". */
  readonly quality: string
  readonly address: string
  /** The playlist of a sound that comes apart from the picture. */
  readonly sound?: string
  /** What a player has to know of it. */
  readonly facts: string
}

type Attributes = ReadonlyMap<string, string>

const attributesOf = (line: string): Attributes =>
  new Map([...line.matchAll(/([A-Z0-9-]+)=("[^"]*"|[^",]*)/g)].map(([, name = '', value = '']) => [name, value]))

const unquoted = (value = ''): string => value.replace(/^"|"$/g, '')
const resolved = (address: string, base: string): string => new URL(address, new URL(base, location.origin)).href
const isPiece = (line: string): boolean => line.startsWith('#EXTINF')
const linesOf = (playlist: string): readonly string[] => playlist.split('\n').map(line => line.trim())

/** Codecs that need no check: captions, and a sound that every device plays. */
const isHarmless = (codec: string): boolean => /^(mp4a|wvtt|stpp)/.test(codec)

/** All that a playlist offers and this device can play. */
function offersOf(lines: readonly string[], address: string) {
  const sounds = lines
    .filter(line => /^#EXT-X-MEDIA:.*TYPE=AUDIO/.test(line))
    .map(attributesOf)
    .map(sound => ({
      group: sound.get('GROUP-ID'),
      lang: unquoted(sound.get('LANGUAGE')),
      name: unquoted(sound.get('NAME')),
      default: sound.get('DEFAULT') === 'YES',
      place: unquoted(sound.get('URI')),
    }))
  return lines.flatMap((line, index) => {
    if (!line.startsWith('#EXT-X-STREAM-INF:')) return []
    const attributes = attributesOf(line)
    const place = lines.slice(index + 1).find(each => each && !each.startsWith('#'))
    const codecs = unquoted(attributes.get('CODECS'))
      .split(/[\s,]+/)
      .filter(codec => codec && !isHarmless(codec))
    if (!place || !codecs.every(canDecode)) return []
    const height = Math.min(...(attributes.get('RESOLUTION') ?? '').split('x').map(Number)) || 0
    const sound = soundToHear(sounds.filter(({ group }) => group === attributes.get('AUDIO')))?.place
    const facts = ['BANDWIDTH', 'RESOLUTION', 'CODECS', 'FRAME-RATE']
      .flatMap(name => (attributes.has(name) ? `${name}=${attributes.get(name)}` : []))
      .join()
    const variant: Variant = {
      quality: height ? `${height}p` : autoQuality,
      address: resolved(place, address),
      sound: sound ? resolved(sound, address) : undefined,
      facts,
    }
    return { height, variant, isForAll: codecs.length > 0 && codecs.every(codec => codec.startsWith('avc1')) }
  })
}

/**
 * The qualities of a film, lowest first; one alone where the playlist tells no sizes. What was chosen before stays the
 * same variant: a service worker doesn't know what the device can play.
 */
export function variantsOf(playlist: string, address: string, chosen?: HlsQuality): readonly Variant[] {
  const lines = linesOf(playlist)
  // It lists the pieces itself.
  if (lines.some(isPiece)) return [{ quality: autoQuality, address, facts: 'BANDWIDTH=2500000' }]
  const variants = new Map<number, Variant>()
  const offers = offersOf(lines, address)
  for (const { height, variant, isForAll } of offers) {
    // Of two of one size every device can play this one.
    if (!variants.has(height) || isForAll) variants.set(height, variant)
  }
  const again =
    offers.find(({ variant }) => variant.address === chosen?.url) ??
    offers.find(({ variant }) => isSame(variant, chosen))
  if (again) variants.set(again.height, again.variant)
  if (variants.size > 1) variants.delete(0)
  return [...variants].sort(([a], [b]) => a - b).map(([, variant]) => variant)
}

/** The server may be another one today, with another key. */
const isSame = ({ quality, address }: Variant, chosen: HlsQuality | undefined): boolean =>
  quality === chosen?.quality && new URL(address).pathname === new URL(resolved(chosen.url, address)).pathname

/** One file of a film: a piece of it, or what its pieces need. */
export interface FilmFile {
  readonly address: string
  /** As the playlist writes it. */
  readonly place: string
  /** The first byte and the last one, where the file is a part of a longer one. */
  readonly range?: readonly [number, number]
  /** How much of the film it holds. */
  readonly seconds: number
  /** Under which it is kept. */
  readonly name: string
}

export interface CutFilm {
  readonly files: readonly FilmFile[]
  /** The same playlist with the names of the kept files. */
  readonly playlist: string
}

/** Pieces are called after `prefix` and their number. */
export function cutOf(playlist: string, address: string, prefix: string): CutFilm {
  const lines = linesOf(playlist)
  if (!lines.some(isPiece)) throw new Error('Unsupported playlist type')
  const files = new Map<string, FilmFile>()
  /** Where the next part of a long file begins, unless the playlist says it. */
  const ends = new Map<string, number>()
  let pieces = 0
  let seconds = 0
  let part: string | undefined

  const rangeOf = (place: string, text: string | undefined): FilmFile['range'] => {
    if (!text) return undefined
    const [length = 0, start = ends.get(place) ?? 0] = text.split('@').map(Number)
    ends.set(place, start + length)
    return [start, start + length - 1]
  }
  const keep = (place: string, range: FilmFile['range'], seconds: number, name: string): string => {
    // Every piece may name the same key again.
    const key = `${place} ${range ?? ''} ${seconds ? name : ''}`
    const known = files.get(key) ?? { address: resolved(place, address), place, range, seconds, name }
    files.set(key, known)
    return known.name
  }

  const kept = lines.flatMap(line => {
    if (line.startsWith('#EXTINF:')) seconds = Number.parseFloat(line.slice(8)) || 0
    if (line.startsWith('#EXT-X-BYTERANGE:')) {
      part = line.slice(17)
      return []
    }
    if (/^#EXT-X-(KEY|MAP):/.test(line)) {
      const attributes = attributesOf(line)
      const place = unquoted(attributes.get('URI'))
      if (!place || place.startsWith('data:')) return line
      const range = rangeOf(place, unquoted(attributes.get('BYTERANGE')) || undefined)
      const name = keep(place, range, 0, `${prefix}needed${files.size}`)
      return line.replace(/,BYTERANGE="[^"]*"/, '').replace(/URI="[^"]*"/, `URI="${name}"`)
    }
    if (!line || line.startsWith('#')) return line
    const name = keep(line, rangeOf(line, part), seconds, `${prefix}${pieces++}.ts`)
    part = undefined
    return name
  })
  return { files: [...files.values()], playlist: kept.join('\n') }
}

/**
 * Tells whether a film is still cut as it was. What follows the question mark changes with each address that is lent,
 * and the server with each request.
 */
export const fingerprintOf = (files: readonly FilmFile[]): string =>
  files.map(({ place, range, seconds }) => [seconds, place.replace(/\?.*/, ''), range].join(' ')).join('\n')

export const keptMaster = ({ facts, sound }: Variant): string =>
  [
    '#EXTM3U',
    ...(sound ? ['#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="sound",NAME="sound",DEFAULT=YES,URI="segments/sound.m3u8"'] : []),
    `#EXT-X-STREAM-INF:${facts}${sound ? ',AUDIO="sound"' : ''}`,
    'segments/video.m3u8\n',
  ].join('\n')

import type { FilmFile } from './playlists.ts'
import { turns } from './turns.ts'

/** Usual bits per second for pictures up to this height, for films whose server tells no sizes. */
const bitrates = [
  [144, 150_000],
  [240, 300_000],
  [360, 450_000],
  [480, 1_200_000],
  [720, 2_500_000],
  [1080, 4_500_000],
  [1440, 8_000_000],
  [Number.POSITIVE_INFINITY, 14_000_000],
] as const

/** "Auto" names no height, and a sound has no quality at all. */
function bitrateOf(quality: string): number {
  const height = quality ? Number.parseInt(quality, 10) || 720 : 0
  return bitrates.find(([highest]) => height <= highest)?.[1] ?? 0
}

const samples = 12
const patience = 8000
/**
 * So many questions are on their way, whatever films they are about. A browser has few connections to one server: one
 * that waits there would run out of patience before it was sent.
 */
const inTurn = turns(4)

const sum = (numbers: readonly number[]) => numbers.reduce((all, each) => all + each, 0)

/**
 * How many bytes the pieces of a film have, without loading them: the server is asked for the sizes of a few, which
 * stand for those around them. A guess comes out rather too large.
 */
export async function estimateSize(files: readonly FilmFile[], quality: string, signal: AbortSignal): Promise<number> {
  const pieces = files.filter(({ seconds }) => seconds > 0)
  // A key beside them is a small file of its own.
  const lengths = files.flatMap(({ range }) => (range ? range[1] - range[0] + 1 : []))
  if (pieces.length && pieces.every(({ range }) => range)) return sum(lengths)
  const seconds = sum(pieces.map(piece => piece.seconds))
  return (await sampledSize(pieces, signal)) || (bitrateOf(quality) * seconds) / 8
}

async function sampledSize(pieces: readonly FilmFile[], signal: AbortSignal): Promise<number> {
  const count = Math.min(pieces.length, samples)
  const strata = Array.from({ length: count }, (_, i) => {
    const [start, end] = [i, i + 1].map(each => Math.floor((pieces.length * each) / count)) as [number, number]
    const stratum = pieces.slice(start, end)
    return { piece: typicalOf(stratum), seconds: sum(stratum.map(piece => piece.seconds)) }
  })
  const measured = await Promise.all(
    strata.map(async ({ piece, seconds }) => {
      const size = await inTurn(() => sizeOf(piece.address, signal))
      return { seconds, rate: size / piece.seconds }
    }),
  )
  const known = measured.filter(({ rate }) => rate > 0)
  const rates = known.map(({ rate }) => rate)
  const knownSeconds = sum(known.map(({ seconds }) => seconds))
  if (!knownSeconds) return 0
  const total = sum(measured.map(({ seconds }) => seconds))
  const estimate = sum(known.map(({ rate, seconds }) => rate * seconds)) * (total / knownSeconds)
  const isWhole = count === pieces.length && rates.length === count
  return estimate + (isWhole ? 0 : standardError(rates) * total)
}

/** The middle one, but no short rest before an advertisement: it is little more than the whole picture it begins with. */
function typicalOf(pieces: readonly FilmFile[]): FilmFile {
  const middle = pieces[Math.floor(pieces.length / 2)] as FilmFile
  const average = sum(pieces.map(({ seconds }) => seconds)) / pieces.length
  return middle.seconds < average / 2 ? pieces.reduce((a, b) => (b.seconds > a.seconds ? b : a)) : middle
}

function standardError(values: readonly number[]): number {
  if (values.length < 2) return 0
  const mean = sum(values) / values.length
  const variance = sum(values.map(value => (value - mean) ** 2)) / (values.length - 1)
  return Math.sqrt(variance / values.length)
}

/** 0: the server doesn't say, or nobody wants to know any more. */
async function sizeOf(address: string, signal: AbortSignal): Promise<number> {
  const size = await askSize(address, { method: 'HEAD' }, signal)
  return size || askSize(address, { headers: { Range: 'bytes=0-0' } }, signal)
}

async function askSize(address: string, request: RequestInit, signal: AbortSignal): Promise<number> {
  const asking = new AbortController()
  const timer = setTimeout(() => asking.abort(), patience)
  try {
    const { status, headers } = await fetch(address, { ...request, signal: AbortSignal.any([signal, asking.signal]) })
    const whole = Number(headers.get('Content-Range')?.split('/')[1])
    if (whole > 0) return whole
    // The length of a part says nothing of the whole, and that of a packed file little.
    return status === 200 && !headers.has('Content-Encoding') ? Number(headers.get('Content-Length')) || 0 : 0
  } catch {
    return 0
  } finally {
    clearTimeout(timer)
    // Nothing of the file itself is wanted.
    asking.abort()
  }
}

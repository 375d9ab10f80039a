import { hasNetwork } from 'shared/platform/hasNetwork.ts'
import { pause } from 'shared/utils/pause.ts'

/** The server will not give the file for this address any more, or a filter forbids it for a while. */
export class RefusedAddress extends Error {
  override name = 'RefusedAddress'
}

/** An answer that is not the file. */
export class MissingFile extends Error {
  override name = 'MissingFile'
}

/** What a check refuses will be no better in a minute. */
class WrongFile extends Error {
  override name = 'WrongFile'
}

interface Request {
  readonly signal: AbortSignal
  /** The first byte and the last one. */
  readonly range?: readonly [number, number]
  /** In milliseconds, for the answer to begin and for all of it to arrive. */
  readonly patience?: readonly [number, number]
  /** Somebody looks on: without a network it fails like any other. */
  readonly isUrgent?: boolean
  /** Hotels and filters answer with a page of their own, which is no piece of a film. */
  readonly isFilm?: boolean
  /** Fails for what can't be the file, whatever the server calls it. */
  readonly check?: (file: Blob) => Promise<unknown>
  /** Hears how many bytes have come, each time some have. Another attempt begins anew. */
  readonly onPart?: (bytes: number) => void
}

interface Answer {
  readonly file: Blob
  /** Which may lie on another server than the one that was asked. */
  readonly address: string
}

interface Loaded extends Answer {
  readonly wasRetried: boolean
}

const attempts = 3
/** In milliseconds: by then most servers have started again. */
export const restartTime = 90_000
/** In milliseconds, for an answer that has begun. */
const longestSilence = 30_000
/** In bytes. Scripts that hand out the key of a film often call it a web page. */
const keySize = 16

/**
 * Fetches a whole file. Connections that fail get two more chances, and so does a server in trouble; where nobody waits for
 * the file, it gets more of them for as long as a restart may take. An answer that says no gets none. Without a network
 * no chance is lost: the file waits for it.
 */
export async function load(address: string, request: Request): Promise<Loaded> {
  const { signal, isUrgent } = request
  let failures = 0
  let lastChance = 0
  for (let wasRetried = false; ; wasRetried = true) {
    try {
      return { ...(await loadOnce(address, request)), wasRetried }
    } catch (error) {
      signal.throwIfAborted()
      if (error instanceof RefusedAddress || error instanceof MissingFile) throw error
      failures = isUrgent || (await hasNetwork()) ? failures + 1 : 0
      if (failures === 1) lastChance = performance.now() + restartTime
      const end = isUrgent || error instanceof WrongFile ? 0 : lastChance
      const left = failures < attempts ? Number.POSITIVE_INFINITY : end - performance.now()
      if (left <= 0) throw error
      await pause(Math.min(Math.max(failures, 1) * 2000, left), signal)
    }
  }
}

async function loadOnce(
  address: string,
  { signal, range, patience: [start, whole] = [60_000, 1_200_000], isUrgent, isFilm, check, onPart }: Request,
): Promise<Answer> {
  const late = new AbortController()
  const giveUp = () => late.abort(new DOMException(`${address} took too long`, 'TimeoutError'))
  let timer = isUrgent ? setTimeout(giveUp, start) : onceSilent(start, giveUp)
  try {
    const answer = await fetch(address, {
      signal: AbortSignal.any([signal, late.signal]),
      headers: range && { Range: `bytes=${range.join('-')}` },
    })
    if ([401, 403, 410].includes(answer.status)) throw new RefusedAddress(`${answer.status} for ${address}`)
    if (answer.status >= 500 || answer.status === 429) throw new Error(`${answer.status} for ${address}`)
    if (!answer.ok) throw new MissingFile(`${answer.status} for ${address}`, { cause: answer.status })
    clearTimeout(timer)
    timer = setTimeout(giveUp, whole)
    const file = await bodyOf(answer, giveUp, onPart)
    if (!file.size) throw new MissingFile(`Empty file: ${address}`)
    if (isFilm && isWebPage(answer) && file.size !== keySize) throw new RefusedAddress(`A web page for ${address}`)
    await check?.(file).catch(error => {
      throw new WrongFile(`${address}: ${error}`)
    })
    // Some servers send all of it whatever they are asked for.
    const isWhole = range && answer.status === 200
    return { file: isWhole ? file.slice(range[0], range[1] + 1, file.type) : file, address: answer.url || address }
  } finally {
    clearTimeout(timer)
  }
}

/**
 * When a part of any file has come. Some servers answer all requests at once, then send one file after the other, and to
 * others a browser has few connections: what is asked for last is not sent before one of them is free.
 */
let heardAt = 0

/** Calls `giveUp` when nothing at all has arrived for so long. */
function onceSilent(time: number, giveUp: () => void) {
  const start = performance.now()
  return setInterval(() => performance.now() - Math.max(start, heardAt) > time && giveUp(), 1000)
}

async function bodyOf(answer: Response, giveUp: () => void, onPart?: (bytes: number) => void): Promise<Blob> {
  let bytes = 0
  const ear = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
    transform(part, passedOn) {
      heardAt = performance.now()
      bytes += part.length
      onPart?.(bytes)
      passedOn.enqueue(part)
    },
  })
  const timer = onceSilent(longestSilence, giveUp)
  try {
    return await new Response(answer.body?.pipeThrough(ear), answer).blob()
  } finally {
    clearInterval(timer)
  }
}

export const isWebPage = ({ headers }: Response): boolean => !!headers.get('Content-Type')?.startsWith('text/html')

/** A playlist, and the address by which those in it go. */
export async function loadPlaylist(
  address: string,
  request: Pick<Request, 'signal' | 'isUrgent'>,
): Promise<readonly [string, string]> {
  const answer = await load(address, { ...request, patience: [30_000, 180_000] })
  const text = await answer.file.text()
  if (!/^\s*#EXTM3U/.test(text)) throw new RefusedAddress(`This is no playlist: ${address}`)
  return [text, answer.address]
}

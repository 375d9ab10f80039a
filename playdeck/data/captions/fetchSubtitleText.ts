/*
 * Fetches a subtitle and gives its text, trying again after a failure. Each attempt passes from
 * fetchBytes to decodeSubtitleBytes to isWebPage, and an error from any of them makes the attempt
 * a failed one. The events of an attempt are told before the next begins; a cancellation by the
 * caller ends everything without an event.
 */
import { logger } from 'shared/utils/logger.ts'
import { pause } from 'shared/utils/pause.ts'
import { isWebPage } from '../isWebPage.ts'
import { decodeSubtitleBytes } from './decodeSubtitleBytes.ts'
import type { SubtitleRequestEvent, SubtitleRequestEventType } from './SubtitleRequestEvent.ts'

const pauseBetween = 500
/** For the answer to begin, and again for the file to arrive. */
const patience = 20_000

type Outcome = Pick<SubtitleRequestEvent, 'isSuccessful' | 'isTimeout' | 'isServerError' | 'statusCode' | 'error'>

const success: Outcome = {
  isSuccessful: true,
  isTimeout: false,
  isServerError: false,
  statusCode: 200,
  error: undefined,
}

/**
 * Keeps the status as a number, by which failureOf tells a refusal from other errors.
 */
export class UnexpectedStatus extends Error {
  readonly status: number

  constructor(status: number) {
    super(`Failed to load subtitle: ${status}`)
    this.status = status
  }
}

export class WebPageInstead extends Error {
  constructor() {
    super('There came a web page in place of the subtitle')
  }
}

interface Request {
  readonly language: string
  onRequestEvent?(event: SubtitleRequestEvent): void
  readonly signal?: AbortSignal
  /**
   * A whole number from 1 up, since the loop ends in failure only where the count equals it.
   */
  readonly attempts?: number
}

/** Fetches a subtitle file, with several attempts. Fails with the last error, or as soon as `signal` cancels it. */
export async function fetchSubtitleText(
  url: string,
  { language, onRequestEvent, signal, attempts = 4 }: Request,
): Promise<string> {
  for (let attemptCount = 1; ; attemptCount++) {
    const start = performance.now()
    // The time is taken once for all the types, so the events of one attempt agree. It covers the
    // whole attempt, with the file and its decoding.
    const tell = (outcome: Outcome, ...types: SubtitleRequestEventType[]) => {
      const responseTimeMs = Math.round(performance.now() - start)
      for (const type of types) {
        onRequestEvent?.({ type, subtitleUrl: url, responseTimeMs, attemptCount, ...outcome })
      }
    }
    try {
      const text = decodeSubtitleBytes(await fetchBytes(url, signal), language)
      if (isWebPage(text)) throw new WebPageInstead()
      tell(success, 'responseTime', 'attempts')
      return text
    } catch (error) {
      // Comes before any event or log entry, so that a cancelled attempt is not counted as failed.
      signal?.throwIfAborted()
      const isLast = attemptCount === attempts
      tell(failureOf(error), 'responseTime', 'failure', ...(isLast ? (['attempts'] as const) : []))
      if (isLast) throw error
      logger.warning(`Subtitle fetch attempt ${attemptCount} failed, retrying:`, error)
      await pause(pauseBetween, signal)
    }
  }
}

/**
 * The request has a controller of its own because two things may end it: the caller's signal and
 * the timer.
 */
async function fetchBytes(url: string, signal?: AbortSignal): Promise<Uint8Array> {
  const request = new AbortController()
  const cancel = () => request.abort(signal?.reason)
  // A signal that is already aborted fires no event, so the listener alone would miss it.
  signal?.throwIfAborted()
  signal?.addEventListener('abort', cancel)
  // failureOf knows a timeout by this name.
  const giveUp = () => request.abort(new DOMException('The subtitle took too long', 'TimeoutError'))
  let timer = setTimeout(giveUp, patience)
  try {
    const answer = await fetch(url, { signal: request.signal })
    if (answer.status !== 200) throw new UnexpectedStatus(answer.status)
    // The answer has begun, so the file gets a full 20 seconds of its own, however long the wait
    // was.
    clearTimeout(timer)
    timer = setTimeout(giveUp, patience)
    // Awaited here, because the finally block aborts the request and would cut off a file still on
    // its way.
    return new Uint8Array(await answer.arrayBuffer())
  } finally {
    clearTimeout(timer)
    // The caller's signal outlives the attempt, and listeners would pile up on it.
    signal?.removeEventListener('abort', cancel)
    // A refusal may go on sending a page that nobody reads.
    request.abort()
  }
}

function failureOf(error: unknown): Outcome {
  return {
    isSuccessful: false,
    isTimeout: error instanceof DOMException && error.name === 'TimeoutError',
    isServerError: error instanceof UnexpectedStatus,
    statusCode: error instanceof UnexpectedStatus ? error.status : undefined,
    error: String(error),
  }
}

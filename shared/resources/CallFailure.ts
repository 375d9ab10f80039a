import { isJson, type Json } from '../models/fields.ts'

export type FailureKind = 'connection' | 'timeout' | 'status' | 'cancelled' | 'unreadable'

/** The one error with which a backend call fails. */
export class CallFailure extends Error {
  override name = 'CallFailure'
  readonly kind: FailureKind
  readonly status: number | undefined
  /** The JSON object that came with an error status. */
  readonly body: Json | undefined
  readonly wasOffline = globalThis.navigator?.onLine === false
  /** The user was asked what to do about it, or knows for another reason: no message is needed. */
  isKnown = false
  /** The user was waiting for the call, on the page where they still are. */
  isAwaited = false

  constructor(kind: FailureKind, message: string, answer?: { status: number; text: unknown }, cause?: unknown) {
    super(message, { cause })
    this.kind = kind
    this.status = answer?.status
    this.body = bodyOf(answer?.text)
  }
}

/** No answer came: the call may have arrived all the same. */
export const isBroken = ({ kind }: CallFailure): boolean => kind === 'connection' || kind === 'timeout'

/** The backend is closed for maintenance. */
export const isMaintenance = (failure: CallFailure): boolean => failure.status === 503

/** Trouble that passes: the call may succeed later, unchanged. */
export const isWorthWaiting = (failure: CallFailure): boolean => failure.kind === 'connection' || isMaintenance(failure)

export function bodyOf(text: unknown): Json | undefined {
  try {
    const value: unknown = typeof text === 'string' ? JSON.parse(text) : text
    return isJson(value) ? value : undefined
  } catch {
    return undefined
  }
}

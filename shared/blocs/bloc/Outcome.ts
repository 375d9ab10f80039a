import type { ResponseEntity } from '../../models/ResponseEntity.ts'
import type { Operation } from '../../resources/ApiClientProvider.ts'
import { CallFailure } from '../../resources/CallFailure.ts'
import { moment } from './moment.ts'

interface Done<T> {
  readonly kind: 'done'
  readonly data: T | undefined
  readonly message: string | undefined
  /** A `moment`: what has changed since then is newer than the answer. */
  readonly askedAt: number
}

/** The backend answered, and said no. */
export interface Refused<T = unknown> {
  readonly kind: 'refused'
  readonly message: string | undefined
  /** A few refusals bring something along, such as the box that holds the word already. */
  readonly data: T | undefined
  /** It said yes, but had nothing to show. */
  readonly isEmpty?: boolean
}

export interface Failed {
  readonly kind: 'failed'
  readonly failure: CallFailure
}

/** Why the user did not get what they asked for. */
export type Trouble = Refused | Failed

/** How a call ended. Cancelled: nobody waits for it any more. */
export type Outcome<T> = Done<T> | Refused<T> | Failed | { readonly kind: 'cancelled' }

export const cancelled = { kind: 'cancelled' } as const

/** A "no" of our own. Without a message the user reads the usual words. */
export const refusal = (message?: string): Refused => ({ kind: 'refused', message, data: undefined })

/** For a page that can't do without the data of a yes. */
export const nothingToShow: Refused = { ...refusal(), isEmpty: true }

export async function outcomeOf<T>(operation: Operation<ResponseEntity<T>>): Promise<Outcome<T>> {
  const askedAt = moment()
  try {
    const { status, message, data } = await operation
    return { kind: status === true ? 'done' : 'refused', message, data, askedAt }
  } catch (error) {
    const failure = failureOf(error)
    return failure.kind === 'cancelled' ? cancelled : { kind: 'failed', failure }
  }
}

export const failureOf = (error: unknown): CallFailure =>
  error instanceof CallFailure ? error : new CallFailure('unreadable', String(error), undefined, error)

/** Nobody knows whether the call has arrived. */
export const isLost = (outcome: Outcome<unknown>): outcome is Failed =>
  outcome.kind === 'failed' && (outcome.failure.kind !== 'status' || (outcome.failure.status ?? 500) >= 500)

/** What the call was about is there no longer. */
export const isGone = (outcome: Outcome<unknown> | undefined): boolean =>
  outcome?.kind === 'failed' && outcome.failure.status === 404

/**
 * For `SharedRecords`: true when a change has arrived, false when the backend said no. It throws when nobody knows
 * which, because the answer was lost.
 */
export function hasArrived(outcome: Outcome<unknown>): boolean {
  if (isLost(outcome)) throw outcome.failure
  return outcome.kind === 'done'
}

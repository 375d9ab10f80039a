import type { Json } from 'shared/models/fields.ts'

/** How long a code that was sent is good. */
export interface SentCode {
  /** Until when, in milliseconds. */
  readonly deadline: number
  /** How long it was when it was sent. It never gets longer, although the clock may be set back. */
  readonly seconds: number
}

export const codeGoodFor = (seconds: number): SentCode => ({ deadline: Date.now() + seconds * 1000, seconds })

/** That of an entry of the history, if a code was sent there. */
export const sentCodeIn = ({ deadline, seconds }: Json): SentCode | undefined =>
  typeof deadline === 'number'
    ? { deadline, seconds: typeof seconds === 'number' ? seconds : Number.POSITIVE_INFINITY }
    : undefined

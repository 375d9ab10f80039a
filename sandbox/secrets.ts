import { createHmac, randomUUID } from 'node:crypto'

/** A backend that starts again with the same seed gives the same codes and tokens again: see `journal.ts`. */
const seed = process.env.SANDBOX_SEED || randomUUID()
const given = new Map<string, number>()

/** Letters and digits that nobody can guess, others each time. */
export function secretFor(purpose: string): string {
  const count = (given.get(purpose) ?? 0) + 1
  given.set(purpose, count)
  return createHmac('sha256', seed).update(`${purpose} ${count}`).digest('hex')
}

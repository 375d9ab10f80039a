import type { MiddlewareHandler } from 'hono'
import { Refusal } from './Refusal.ts'

/** An address below `/media` that is good for so many seconds. */
export const lentFor = (seconds: number, address: string): string =>
  `${address}?until=${Math.floor(Date.now() / 1000) + seconds}`

export const refuseOldAddresses: MiddlewareHandler = async (context, next) => {
  const until = context.req.query('until')
  if (until && Number(until) < Date.now() / 1000) throw new Refusal(403, 'This address has run out')
  await next()
}

import { setTimeout as sleep } from 'node:timers/promises'
import type { HttpBindings } from '@hono/node-server'
import type { MiddlewareHandler } from 'hono'
import { languageOf } from './requests.ts'
import { wishesOf } from './wishes.ts'

const troubledSoFar = new Map<string, number>()

const refusal = { en: 'This is not possible at the moment', fa: 'این کار فعلاً ممکن نیست' }

/**
 * The troubles that a request can ask for: `delay=3000` in milliseconds, `status=503`, `refuse` (a "no" with a message
 * for the user), `drop` (no answer), and `cut=1000`, which ends the answer after so many bytes. With `times=2` only the
 * first two requests that send these very words are troubled.
 */
export const faults: MiddlewareHandler<{ Bindings: HttpBindings }> = async (context, next) => {
  const wishes = wishesOf(context)
  if (!wishes.size) return next()
  if (wishes.has('times')) {
    const words = [...wishes].join()
    const troubled = troubledSoFar.get(words) ?? 0
    troubledSoFar.set(words, troubled + 1)
    if (troubled >= Number(wishes.get('times'))) return next()
  }
  if (wishes.has('delay')) await sleep(Number(wishes.get('delay')) || 0)
  if (wishes.has('drop')) {
    context.env.incoming.socket.destroy()
    return context.body(null)
  }
  const status = Number(wishes.get('status'))
  if (status >= 400 && status <= 599) {
    return Response.json({ status: false, message: `Trouble as ordered: ${status}` }, { status })
  }
  // Where there is nothing to send, a list may stand for it.
  if (wishes.has('refuse')) {
    return context.json({ status: false, message: refusal[languageOf(context)], data: [] })
  }
  await next()
  const length = Number(wishes.get('cut'))
  if (length > 0) context.res = cutOff(context.res, length, () => context.env.incoming.socket.destroy())
}

function cutOff(answer: Response, length: number, hangUp: () => void): Response {
  let left = length
  const cut = new TransformStream<Uint8Array, Uint8Array>({
    transform(chunk, controller) {
      if (left > 0) controller.enqueue(chunk.subarray(0, left))
      left -= chunk.length
      // The bytes before need a moment to leave.
      if (left <= 0) setTimeout(hangUp, 20)
      return left > 0 ? undefined : new Promise<void>(() => undefined)
    },
  })
  return new Response(answer.body?.pipeThrough(cut), answer)
}

import { setTimeout as sleep } from 'node:timers/promises'
import type { HttpBindings } from '@hono/node-server'
import type { MiddlewareHandler } from 'hono'

const troubledSoFar = new Map<string, number>()

/**
 * A request can ask for trouble, so that every failure can be seen: `X-Sandbox: delay=3000`, `X-Sandbox: status=503`,
 * `X-Sandbox: drop`, or several with commas between them. `cut=1000` ends the answer after so many bytes, and with
 * `times=2` only the first two requests that send these very words are troubled.
 */
export const faults: MiddlewareHandler<{ Bindings: HttpBindings }> = async (context, next) => {
  const words = context.req.header('X-Sandbox')
  if (!words) return next()
  const wishes = new Map<string, string | undefined>()
  for (const wish of words.split(',')) {
    const [name = '', value] = wish.trim().split('=')
    wishes.set(name, value)
  }
  const troubled = troubledSoFar.get(words) ?? 0
  troubledSoFar.set(words, troubled + 1)
  if (wishes.has('times') && troubled >= Number(wishes.get('times'))) return next()
  if (wishes.has('delay')) await sleep(Number(wishes.get('delay')) || 0)
  if (wishes.has('drop')) {
    context.env.incoming.socket.destroy()
    return context.body(null)
  }
  const status = Number(wishes.get('status'))
  if (status >= 400 && status <= 599) {
    return Response.json({ status: false, message: `Trouble as ordered: ${status}` }, { status })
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

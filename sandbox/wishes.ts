import { type Context, Hono } from 'hono'
import { deleteCookie, getCookie, setCookie } from 'hono/cookie'

const cookie = 'sandbox'

/**
 * What a request asks for beside its answer: trouble, or an odd answer, so that every state of the app can be seen.
 * Tests send the header `X-Sandbox: delay=3000,times=1`. People order the same by an address: see `orders`. `only`
 * names a part of the addresses that are meant, `method` the kind of request; a cookie without it means all calls, but no pictures and films.
 */
export function wishesOf(context: Context): ReadonlyMap<string, string | undefined> {
  const header = context.req.header('X-Sandbox')
  const words = header || getCookie(context, cookie)
  if (!words) return new Map()
  const wishes = new Map<string, string | undefined>()
  for (const wish of words.split(',')) {
    const [name = '', value] = wish.trim().split('=')
    wishes.set(name, value)
  }
  const only = wishes.get('only') ?? (header ? '' : '/api/')
  const { url, method } = context.req
  return url.includes(only) && method === (wishes.get('method') ?? method) ? wishes : new Map()
}

/** `/api/sandbox?delay=3000&only=bookmark` asks for this from now on, `/api/sandbox` ends it. Both open the app. */
export const orders = new Hono().get('/', context => {
  const wishes = Object.entries(context.req.query()).map(([name, value]) => (value ? `${name}=${value}` : name))
  // What was ordered before, and has run out, begins anew.
  if (wishes.length) setCookie(context, cookie, [...wishes, `order=${Date.now()}`].join(','))
  else deleteCookie(context, cookie)
  return context.redirect('/')
})

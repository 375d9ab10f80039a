/*
 * Sends malformed input to the sandbox and checks that it refuses instead of breaking. The first
 * test takes its routes from the app itself, so a new endpoint is covered without being listed
 * here. The second checks a single field of the reminder setting.
 */
import { expect, it, vi } from 'vitest'
import { visitor } from './visitor.ts'

const odd = { type: 'movie', id: 1e300, word: {}, name: [], categories: ['1'], answers: [{}], rating: -1, color: 'red' }

/** Bodies and values that no client of ours sends. */
const bodies = ['', 'null', '[1]', '{"', '{"__proto__":{"id":1},"type":7,"answers":[null]}', JSON.stringify(odd)]
const values = ['0', '-1', '1e9', 'x', '%00', '..%2F', '99999999999999999999']

it('answers whatever is sent, and never with a failure of its own', { timeout: 30_000 }, async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => undefined)
  const { app, user } = await visitor()
  const send = (method: string, path: string, body?: string, headers = {}) =>
    app.request(path, { method, body, headers: { 'Content-Type': 'application/json', ...headers } })

  // Hono lists middleware under the method ALL, so this leaves the endpoints. Logout stays out
  // because the last check needs the user still signed in.
  const routes = app.routes.filter(({ method, path }) => method !== 'ALL' && !path.endsWith('/logout'))
  // Without this, a filter that matched nothing would let the loop pass untested.
  expect(routes.length).toBeGreaterThan(80)
  const failed: string[] = []
  const check = async (method: string, path: string, body?: string, headers = {}) => {
    const { status } = await send(method, path, body, { ...user, ...headers })
    // Failures are collected, so that one run names every request that broke.
    if (status >= 500) failed.push(`${method} ${path} ${body}`)
  }
  for (const { method, path } of routes) {
    const isRead = method === 'GET'
    for (const value of values) {
      const query = ['page', 'per_page', 'type', 'id', 'level'].map(name => `${name}=${value}`).join('&')
      // All parameters of a path take the same value: `/comments/:id/replies` becomes
      // `/comments/-1/replies`.
      await check(method, `${path.replace(/:\w+/g, value)}?${query}`, isRead ? undefined : '{}')
    }
    if (isRead) continue
    for (const body of bodies) await check(method, path.replace(/:\w+/g, '2'), body)
    await check(method, path.replace(/:\w+/g, '2'), 'no form', { 'Content-Type': 'multipart/form-data; boundary=x' })
  }
  expect(failed).toEqual([])
  // The app logs an unforeseen error before it answers 500.
  expect(logged).not.toHaveBeenCalled()
  // Still signed in: all of this went past the guard.
  expect((await send('GET', '/api/v1/user/profile', undefined, user)).status).toBe(200)
})

it('keeps no reminder at a time that no clock shows', async () => {
  const { app, user } = await visitor()
  const path = '/api/v1/user/setting/notification'
  const headers = { ...user, 'Content-Type': 'application/json' }
  const { data } = await (await app.request(path, { headers })).json()
  const save = async (reminder_time: string) =>
    (await app.request(path, { method: 'PUT', headers, body: JSON.stringify({ ...data, reminder_time }) })).status
  // An hour may have a single digit, but 25:99 is refused.
  expect([await save('25:99'), await save('7:05')]).toEqual([422, 200])
})

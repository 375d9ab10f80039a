import { createSandbox } from './app.ts'

/** Somebody who has just signed in to a local backend of their own, for tests that need no server. */
export async function visitor(headers = {}) {
  const app = createSandbox()
  const body = JSON.stringify({ google_auth_token: 'curious' })
  const signIn = await app.request('/api/v1/auth/sign-in/google', { method: 'POST', headers, body })
  const { data } = await signIn.json()
  const user = { Authorization: `Bearer ${data.token}` }
  return { app, user, get: (path: string, headers = {}) => app.request(path, { headers: { ...user, ...headers } }) }
}

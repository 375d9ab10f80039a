import { applyEnvironment, currentEnvironment } from 'shared/utils/Environment.ts'
import { afterEach, beforeAll, expect, it, vi } from 'vitest'
import { exchangeGoogleCode, offersGoogleSignIn, requestGoogleToken } from './googleSignIn.ts'

beforeAll(() => {
  expect(offersGoogleSignIn()).toBe(false)
  applyEnvironment({
    ...currentEnvironment(),
    googleServerClientId: 'client',
    googleCodeExchangeClientId: 'exchange',
    googleTokenUrl: 'https://auth.example.org/token',
  })
})
afterEach(() => vi.unstubAllGlobals())

/** Stands for Google's library: it answers as the user would. */
function answerWith(answer: 'token' | 'closed') {
  const initTokenClient = vi.fn(settings => ({
    requestAccessToken: () =>
      answer === 'token'
        ? settings.callback({ access_token: 'abc' })
        : settings.error_callback({ type: 'popup_closed' }),
  }))
  vi.stubGlobal('google', { accounts: { oauth2: { initTokenClient } } })
  return initTokenClient
}

it('gets the token of the account that the user chooses, and nothing when they turn away', async () => {
  const library = answerWith('token')
  expect(await requestGoogleToken()).toBe('abc')
  expect(library).toHaveBeenCalledWith(expect.objectContaining({ client_id: 'client', scope: 'email profile' }))
  answerWith('closed')
  expect(await requestGoogleToken()).toBeUndefined()
})

it('exchanges a code once, only for a sign-in that was begun here, and without any secret', async () => {
  const fetch = vi.fn(async (_address: string, _request: RequestInit) => Response.json({ access_token: 'abc' }))
  vi.stubGlobal('fetch', fetch)
  await expect(exchangeGoogleCode({ code: 'c', state: 'guessed' })).rejects.toThrow('not begun here')
  expect(fetch).not.toHaveBeenCalled()

  sessionStorage.setItem('googleSignInState', 's')
  expect(await exchangeGoogleCode({ code: 'c', state: 's' })).toBe('abc')
  const [address, request] = fetch.mock.calls[0] ?? []
  expect(address).toBe('https://auth.example.org/token')
  expect(Object.fromEntries(request?.body as URLSearchParams)).toEqual({
    code: 'c',
    client_id: 'exchange',
    redirect_uri: `${location.origin}/oauth2/callback`,
    grant_type: 'authorization_code',
  })
  await expect(exchangeGoogleCode({ code: 'c', state: 's' })).rejects.toThrow('not begun here')
})

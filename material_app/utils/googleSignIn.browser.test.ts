import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { applyEnvironment, currentEnvironment } from 'shared/utils/Environment.ts'
import { afterEach, beforeAll, expect, it, onTestFinished, vi } from 'vitest'
import { exchangeGoogleCode, offersGoogleSignIn, requestGoogleToken } from './googleSignIn.ts'
import { tokenOrMessage } from './tokenOrMessage.ts'

beforeAll(() => {
  // Has to come before applyEnvironment, which puts a client id in: with an empty one the answer
  // is false in any browser.
  expect(offersGoogleSignIn()).toBe(false)
  applyEnvironment({
    ...currentEnvironment(),
    googleServerClientId: 'client',
    googleCodeExchangeClientId: 'exchange',
    googleTokenUrl: 'https://auth.example.org/token',
  })
})
afterEach(() => vi.unstubAllGlobals())

const [android, iPhone] = [
  'Mozilla/5.0 (Linux; Android 14; Pixel 8',
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)',
]

// The Android pair differs only in "; wv" and the iPhone pair only in serviceWorker, so each pair
// shows which sign decides.
it.each([
  ['a phone’s own browser', { userAgent: `${android}) Chrome/130.0 Mobile`, serviceWorker: {} }, true],
  ['a messenger on Android', { userAgent: `${android}; wv) Chrome/130.0 Mobile`, serviceWorker: {} }, false],
  ['the browser of an iPhone', { userAgent: iPhone, serviceWorker: {} }, true],
  ['a messenger on an iPhone', { userAgent: iPhone }, false],
])('knows whether Google signs anybody in within %s', (_, navigator, isOffered) => {
  vi.stubGlobal('navigator', navigator)
  expect(offersGoogleSignIn()).toBe(isOffered)
})

/** Stands for Google's library: it answers as the user would. */
function answerWith(answer: 'token' | 'popup_closed' | 'popup_failed_to_open') {
  const initTokenClient = vi.fn(settings => ({
    // The answer comes within the call itself, so the callbacks must already be in the settings
    // when the token is requested.
    requestAccessToken: () =>
      answer === 'token' ? settings.callback({ access_token: 'abc' }) : settings.error_callback({ type: answer }),
  }))
  vi.stubGlobal('google', { accounts: { oauth2: { initTokenClient } } })
  return initTokenClient
}

const asked = { isWanted: () => true, mayLeave: false }

it('gets the token of the account that the user chooses, and nothing when they turn away', async () => {
  const library = answerWith('token')
  expect(await requestGoogleToken(asked)).toBe('abc')
  expect(library).toHaveBeenCalledWith(expect.objectContaining({ client_id: 'client', scope: 'email profile' }))
  answerWith('popup_closed')
  expect(await requestGoogleToken(asked)).toBeUndefined()
})

it('gives up a press where Google hangs, but not its library', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  // The script never reaches the page, so neither load nor error comes until the test sends one.
  const append = vi.spyOn(document.head, 'append').mockImplementation(() => undefined)
  // The expectation is attached before the clock moves, so the rejection finds a handler the
  // moment it happens.
  const pressed = expect(requestGoogleToken(asked)).rejects.toThrow('has not come')
  await vi.advanceTimersByTimeAsync(10_000)
  await pressed

  // Pressed before answerWith sets `google`: otherwise the library would be found at once. As it
  // is, this press joins the loading that the first one began, which is why only one script is
  // appended.
  const pressedAgain = requestGoogleToken(asked)
  answerWith('token')
  expect(append).toHaveBeenCalledOnce()
  const [script] = append.mock.calls[0] as [HTMLScriptElement]
  script.dispatchEvent(new Event('load'))
  expect(await pressedAgain).toBe('abc')
})

it('exchanges a code once, only for a sign-in that was begun here, and without any secret', async () => {
  const fetch = vi.fn(async (_address: string, _request: RequestInit) => Response.json({ access_token: 'abc' }))
  vi.stubGlobal('fetch', fetch)
  // No state is stored, so the exchange stops before any request goes out.
  await expect(exchangeGoogleCode({ code: 'c', state: 'guessed' })).rejects.toThrow('not begun here')
  expect(fetch).not.toHaveBeenCalled()

  // Puts in place what leaveForGoogle stores before the page goes to Google.
  sessionStorage.setItem('googleSignInState', 's')
  expect(await exchangeGoogleCode({ code: 'c', state: 's' })).toBe('abc')
  const [address, request] = fetch.mock.calls[0] ?? []
  expect(address).toBe('https://auth.example.org/token')
  // The comparison covers the whole body, so one more field, such as a client secret, would fail
  // it.
  expect(Object.fromEntries(request?.body as URLSearchParams)).toEqual({
    code: 'c',
    client_id: 'exchange',
    redirect_uri: `${location.origin}/oauth2/callback`,
    grant_type: 'authorization_code',
  })
  // The same pair fails now, because the first try removed the stored state before comparing it.
  await expect(exchangeGoogleCode({ code: 'c', state: 's' })).rejects.toThrow('not begun here')
})

it('says that no window opens where the page may not go to Google: it would come back to nothing', async () => {
  answerWith('popup_failed_to_open')
  // With mayLeave false the redirect isn't even tried, and the promise rejects.
  await expect(requestGoogleToken(asked)).rejects.toThrow('no window')
})

it('opens nothing and says nothing when Google’s library comes, or fails, after the user has gone on', async () => {
  const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  const pageOnScreen = vi.spyOn(Bloc, 'pageOnScreen')
  class Asker extends Bloc {}
  const ways = {
    stays: () => undefined,
    'opens another page': () => pageOnScreen.mockReturnValue('home'),
    'closes the dialog': (asker: Bloc) => asker.dispose(),
  }
  const outcomes = []
  // Each round starts on the sign-in page with a new library mock and a cleared tellUser, so the
  // counts don't add up across rounds.
  for (const [name, goOn] of Object.entries(ways)) {
    pageOnScreen.mockReturnValue('signIn')
    tellUser.mockClear()
    const library = answerWith('token')
    const asker = new Asker()
    const comes = tokenOrMessage(asker, isWanted => requestGoogleToken({ isWanted, mayLeave: true }))
    const fails = tokenOrMessage(asker, () => Promise.reject(new Error('did not load')))
    // Runs before anything is awaited. The request is still waiting for the library then, so
    // isWanted is first asked after the user has gone on.
    goOn(asker)
    await Promise.all([comes, fails])
    // Clients made, then messages shown. For 'stays' the first request makes the one client and
    // the failing one gives the one message.
    outcomes.push([name, library.mock.calls.length, tellUser.mock.calls.length])
  }
  expect(outcomes).toEqual([
    ['stays', 1, 1],
    ['opens another page', 0, 0],
    ['closes the dialog', 0, 0],
  ])
})

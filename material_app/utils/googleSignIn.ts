import { isWithinApp } from 'shared/platform/isWithinApp.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { pause } from 'shared/utils/pause.ts'

/** The part of Google's own browser library that we call. */
interface TokenClientSettings {
  readonly client_id: string
  readonly scope: string
  readonly callback: (answer: { readonly access_token?: string }) => void
  readonly error_callback: (error: { readonly type?: string }) => void
}

interface GoogleLibrary {
  readonly accounts: {
    readonly oauth2: { initTokenClient(settings: TokenClientSettings): { requestAccessToken(): void } }
  }
}

const libraryUrl = 'https://accounts.google.com/gsi/client'
const consentUrl = 'https://accounts.google.com/o/oauth2/v2/auth'
const scope = 'email profile'
/** In milliseconds, after a press. The library goes on loading: it may be there at the next one. */
const patience = 10_000
const stateKey = 'googleSignInState'

const callbackUrl = () => `${location.origin}/oauth2/callback`

/** Without a client id there is no button for it. Within other apps Google shows an error page. */
export const offersGoogleSignIn = (): boolean => currentEnvironment().googleServerClientId !== '' && !isWithinApp()

interface Asking {
  /** Google's library may come so late that the user has gone on: then nothing opens. */
  readonly isWanted: () => boolean
  /** Whether the whole page may go to Google, which leads back to the sign-in. */
  readonly mayLeave: boolean
}

/** Asks the user to choose an account. Undefined: they turned away, or went on to Google's own page. */
export async function requestGoogleToken({ isWanted, mayLeave }: Asking): Promise<string | undefined> {
  const google = await Promise.race([fetchLibrary(), pause(patience)])
  if (!google) throw new Error('Google’s sign-in library has not come')
  if (!isWanted()) return undefined
  return new Promise((resolve, reject) => {
    const client = google.accounts.oauth2.initTokenClient({
      client_id: currentEnvironment().googleServerClientId,
      scope,
      callback: ({ access_token }) => resolve(access_token || undefined),
      error_callback: ({ type }) => {
        if (type !== 'popup_failed_to_open' || (mayLeave && leaveForGoogle())) resolve(undefined)
        else reject(new Error('The browser opened no window for Google'))
      },
    })
    client.requestAccessToken()
  })
}

let fetching: Promise<GoogleLibrary> | undefined

async function fetchLibrary(): Promise<GoogleLibrary> {
  const loaded = library()
  if (loaded) return loaded
  fetching ??= loadLibrary().finally(() => {
    fetching = undefined
  })
  return fetching
}

/** To be called where the button shows: some browsers open a window only within the press itself. */
export function prepareGoogleSignIn(): void {
  if (offersGoogleSignIn()) fetchLibrary().catch(() => undefined)
}

const library = () => (globalThis as { google?: GoogleLibrary }).google

const loadLibrary = (): Promise<GoogleLibrary> =>
  new Promise((resolve, reject) => {
    const script = document.createElement('script')
    script.src = libraryUrl
    // Where Google is blocked, something else may come in place of the script.
    const finish = () => {
      const loaded = library()
      if (loaded) resolve(loaded)
      else reject(new Error('Google’s sign-in library did not load'))
    }
    script.onload = finish
    script.onerror = finish
    document.head.append(script)
  })

/** Where no window may open, the whole page goes to Google and comes back with a code. False: not in this build. */
function leaveForGoogle(): boolean {
  const { googleCodeExchangeClientId, googleTokenUrl } = currentEnvironment()
  if (!googleCodeExchangeClientId || !googleTokenUrl) return false
  const state = crypto.randomUUID()
  sessionStorage.setItem(stateKey, state)
  const query = new URLSearchParams({
    client_id: googleCodeExchangeClientId,
    redirect_uri: callbackUrl(),
    response_type: 'code',
    scope,
    state,
  })
  location.assign(`${consentUrl}?${query}`)
  return true
}

/** Turns the code with which Google sent the user back into an access token. Each code has one try. */
export async function exchangeGoogleCode({ code, state }: { code: string; state: string }): Promise<string> {
  const expected = sessionStorage.getItem(stateKey)
  sessionStorage.removeItem(stateKey)
  // Whoever sends a link with a code of their own would sign the user in to a foreign account.
  if (!expected || expected !== state) throw new Error('this sign-in was not begun here')
  const { googleCodeExchangeClientId, googleTokenUrl } = currentEnvironment()
  const answer = await fetch(googleTokenUrl, {
    method: 'POST',
    body: new URLSearchParams({
      code,
      client_id: googleCodeExchangeClientId,
      redirect_uri: callbackUrl(),
      grant_type: 'authorization_code',
    }),
  })
  if (!answer.ok) throw new Error(`Failed to get access token: ${answer.status}`)
  const { access_token } = (await answer.json()) as { access_token?: string }
  if (!access_token) throw new Error('Access token is missing or empty in response')
  return access_token
}

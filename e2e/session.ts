import { AuthToken } from 'shared/models/AuthToken.ts'
import { AuthCache } from 'shared/resources/cacheProvider/AuthCache.ts'
import { UserCache } from 'shared/resources/cacheProvider/UserCache.ts'
import { normalizeMobileNumber } from 'shared/utils/mobileNumber.ts'

/** Runs in the browser: leaves on the device what signing in by the app's pages would leave there. */
export async function begin(number: string, language: string): Promise<void> {
  const username = normalizeMobileNumber(number)
  const { code } = await ask('sign-in/mobile', { mobile: username })
  const { token, user } = AuthToken.fromJson(await ask('otp-code/verify', { username, code: String(code) }))
  await Promise.all([AuthCache.writeTokens(token, false), UserCache.saveUser(user)])
  localStorage.setItem('locale', language)
}

async function ask(path: string, body: object) {
  const answer = await fetch(`/api/v1/auth/${path}`, { method: 'POST', body: JSON.stringify(body) })
  return (await answer.json()).data
}

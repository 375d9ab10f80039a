/*
 * Writes and reads the sign-in entries as texts through `secureStorage`, but clears them through
 * `deviceStores`; all three use the same store name.
 */
import { clearStore } from '../../platform/deviceStores.ts'
import { readSecurely, writeSecurely } from '../../platform/secureStorage.ts'

const store = 'AuthBox'

/** The token of the signed-in user. */
export const AuthCache = {
  writeTokens: (accessToken: string, isGoogle: boolean) =>
    writeSecurely(store, { access_token: accessToken, refresh_token: '', google_auth: String(isGoogle) }),
  readAll: (atStart = false) => readSecurely(store, atStart),
  clear: () => clearStore(store),
}

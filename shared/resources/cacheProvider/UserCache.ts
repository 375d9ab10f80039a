import { User } from '../../models/User.ts'
import { clearStore } from '../../platform/deviceStores.ts'
import { readSecurely, writeSecurely } from '../../platform/secureStorage.ts'
import { parseStored } from './storedTexts.ts'

const store = 'UserBox'

/** The account of the signed-in user. A password never stays on the device. */
export const UserCache = {
  saveUser: (user: User) => writeSecurely(store, { user: JSON.stringify({ ...user, password: undefined }) }),

  getUser: async (atStart = false): Promise<User | undefined> =>
    parseStored((await readSecurely(store, atStart)).get('user'), json => User.create(json as User)),

  clear: () => clearStore(store),
}

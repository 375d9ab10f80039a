import { logger } from '../utils/logger.ts'
import { readAtStart, type StoreKind, withSafeBox } from './deviceStores.ts'

interface Sealed {
  readonly iv: Uint8Array<ArrayBuffer>
  readonly data: ArrayBuffer
}

const sealedStore = (name: string): StoreKind<Sealed> => ({
  name,
  read: stored => stored as Sealed,
  write: sealed => sealed,
})

const keyStore: StoreKind<CryptoKey> = {
  name: 'KeyBox',
  read: stored => {
    if (!(stored instanceof CryptoKey)) throw new Error('expected a key')
    return stored
  },
  write: key => key,
}

/** Scripts can use this key, but nobody can read it or carry it away. */
const deviceKey = (): Promise<CryptoKey> =>
  withSafeBox(keyStore, async store => {
    const held = await store.get('device')
    if (held) return held
    const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
    return store.update('device', other => other ?? fresh)
  })

/** Replaces what a store holds by these texts, encrypted. Where the browser cannot encrypt, the store stays empty. */
export async function writeSecurely(name: string, values: Readonly<Record<string, string>>): Promise<void> {
  let sealed: Record<string, Sealed> = {}
  try {
    const key = await deviceKey()
    sealed = Object.fromEntries(
      await Promise.all(Object.entries(values).map(async ([name, text]) => [name, await seal(text, key)] as const)),
    )
  } catch (error) {
    logger.error(`Nothing can be encrypted here, so "${name}" is not kept: ${error}`)
  }
  await withSafeBox(sealedStore(name), store => store.replaceAll(sealed))
}

/**
 * The texts of a store. One that cannot be decrypted is left out. The app's start must not take what could not be read
 * for missing: then it rejects.
 */
export async function readSecurely(name: string, atStart = false): Promise<ReadonlyMap<string, string>> {
  const ask = atStart ? readAtStart : withSafeBox
  const entries = await ask(sealedStore(name), store => store.entries())
  const unlocking = entries.size ? await ask(keyStore, store => store.get('device')) : undefined
  const texts = new Map<string, string>()
  for (const [key, sealed] of entries) {
    try {
      if (!unlocking) throw new Error('its key is gone')
      texts.set(key, await open(sealed, unlocking))
    } catch (error) {
      logger.error(`The entry "${key}" of "${name}" cannot be decrypted and is passed over: ${error}`)
    }
  }
  return texts
}

async function seal(text: string, key: CryptoKey): Promise<Sealed> {
  const iv = crypto.getRandomValues(new Uint8Array(12))
  return { iv, data: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(text)) }
}

const open = async ({ iv, data }: Sealed, key: CryptoKey): Promise<string> =>
  new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, data))

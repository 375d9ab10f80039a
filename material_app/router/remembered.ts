import type { User } from 'shared/models/User.ts'
import { isSharedLeitnerLink, type Remembered } from './redirects.ts'
import { tabStorage } from './tabStorage.ts'

const key = 'remembered'

/**
 * What a link brought along, until the page that needs it comes. It lasts as long as the tab: signing in may lead
 * through another site and back.
 */
export const remembered = {
  read: (): Remembered => tabStorage.readRecord(key),

  add(more: Remembered): void {
    write({ ...remembered.read(), ...more })
  },

  /** Gives a value once. */
  take<Name extends keyof Remembered>(name: Name): Remembered[Name] {
    const { [name]: value, ...rest } = remembered.read()
    if (value !== undefined) write(rest)
    return value
  },
}

/** The page that was asked for before the sign-in, once. A shared box waits for the home page. */
export function takeDestination(): string {
  const { destination } = remembered.read()
  if (!destination || isSharedLeitnerLink(destination)) return '/home'
  return remembered.take('destination') ?? '/home'
}

/**
 * Where a session begins: with the first questions, or else with the page that was asked for, or from which the same user
 * was sent away.
 */
export function firstPageFor(user: User | undefined): { readonly address: string; readonly extra?: unknown } {
  const interrupted = remembered.take('interrupted')
  if (user && user.is_complete !== true) return { address: '/additionalInformation' }
  // A link that was opened since then comes first.
  const address = takeDestination()
  return interrupted && interrupted.userId === user?.id && address === '/home' ? interrupted : { address }
}

const write = (all: Remembered) => tabStorage.write(key, JSON.stringify(all))

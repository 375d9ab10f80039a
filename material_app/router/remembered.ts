import { moment } from 'shared/blocs/bloc/moment.ts'
import type { User } from 'shared/models/User.ts'
import { heldStates } from './heldStates.ts'
import { pageStack } from './navigation.ts'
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

/** In milliseconds: how long a session must last after its user was led back to a page. */
const trial = 60_000
let ledBack = { pageId: '', at: 0 }

/** The backend refuses what this page asks for: whoever is led back to it again would never get any further. */
export const endsEachSession = (pageId: string): boolean => pageId === ledBack.pageId && moment() - ledBack.at < trial

/**
 * Begins a session with the first questions, or else with the page that was asked for, or from which the same user was sent
 * away: with all that was typed there.
 */
export function openFirstPage(user: User | undefined): Promise<void> {
  heldStates.clear(user?.id)
  const last = remembered.take('interrupted')
  const interrupted = last?.userId === user?.id ? last : undefined
  // A link that was opened since then comes first.
  if (interrupted?.offeredBox && !remembered.read().destination) remembered.add({ destination: interrupted.offeredBox })
  const stack = pageStack()
  if (user && user.is_complete !== true) return stack.restart('/additionalInformation')
  const address = takeDestination()
  if (!interrupted || address !== '/home') return stack.restart(address)
  const id = crypto.randomUUID()
  heldStates.keep(id, interrupted.held)
  ledBack = { pageId: id, at: moment() }
  return stack.restart(interrupted.address, interrupted.extra, id)
}

const write = (all: Remembered) => tabStorage.write(key, JSON.stringify(all))

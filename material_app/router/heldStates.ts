import type { PageHolder } from './PageHost.tsx'
import { tabStorage } from './tabStorage.ts'

/** A page, as far as something can be held for it. */
export type HoldingPage = Pick<PageHolder, 'id' | 'onLeave'>
/** By their names. */
export type HeldStates = { [name: string]: unknown }

const key = 'heldStates'

/**
 * By the ids of pages that have not shown again since the app was loaded anew, and by those of users, who go on with it on
 * whatever page comes next.
 */
let kept = tabStorage.readRecord(key) as { [id: string]: HeldStates }
const held = new Map<string, Map<string, () => unknown>>()

/**
 * What open pages hold beside their address, such as typed words: plain data. Phones throw apps that are out of sight out
 * of their memory, and load them anew when the user comes back. Pages use `useHeldState`, and blocs a field `heldState`.
 * The next release reads it too: what gets another shape needs another name, so that the old one is passed over.
 */
export const heldStates = {
  before({ id }: { readonly id?: string }, name: string): unknown {
    return id && kept[id]?.[name]
  },

  /** The same, or what has been held since: for sheets, which come and go over their page. */
  latest(page: HoldingPage, name: string): unknown {
    const now = held.get(page.id)?.get(name)
    return now ? now() : heldStates.before(page, name)
  },

  /** From now on `now` is asked whenever the app leaves the screen. */
  hold({ id, onLeave }: HoldingPage, name: string, now: () => unknown): void {
    delete kept[id]?.[name]
    const known = held.get(id)
    if (known) known.set(name, now)
    else {
      held.set(id, new Map([[name, now]]))
      onLeave(() => {
        held.delete(id)
        delete kept[id]
      })
    }
  },

  drop(pageId: string, name: string): void {
    held.get(pageId)?.delete(name)
    delete kept[pageId]?.[name]
  },

  /** For a user, or for a page that is about to open. */
  keep(id: string | undefined, states: HeldStates): void {
    if (id) kept[id] = { ...kept[id], ...states }
  },

  /** All that a page holds now. */
  allOf(id: string): HeldStates {
    const now = [...(held.get(id) ?? [])].map(([name, now]) => [name, now()])
    return { ...kept[id], ...Object.fromEntries(now) }
  },

  save(): void {
    const ids = new Set([...Object.keys(kept), ...held.keys()])
    tabStorage.write(key, JSON.stringify(Object.fromEntries([...ids].map(id => [id, heldStates.allOf(id)]))))
  },

  /** When a session ends or begins: only what this user has typed stays. What is open goes with its pages. */
  clear(userId = ''): void {
    const own = kept[userId]
    kept = userId && own ? { [userId]: own } : {}
    tabStorage.write(key, JSON.stringify(kept))
  },
}

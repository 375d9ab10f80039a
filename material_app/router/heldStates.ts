import type { PageHolder } from './PageHost.tsx'
import { tabStorage } from './tabStorage.ts'

type Page = Pick<PageHolder, 'id' | 'onLeave'>
type States = { [pageId: string]: { [name: string]: unknown } }

const key = 'heldStates'

/** Of pages that have not shown again since the app was loaded anew. */
let before = tabStorage.readRecord(key) as States
const held = new Map<string, Map<string, () => unknown>>()

/**
 * What open pages hold beside their address, such as typed words: plain data. Phones throw apps that are out of sight out
 * of their memory, and load them anew when the user comes back. Pages use `useHeldState`, and blocs a field `heldState`.
 */
export const heldStates = {
  before({ id }: Page, name: string): unknown {
    return before[id]?.[name]
  },

  /** The same, or what has been held since: for sheets, which come and go over their page. */
  latest(page: Page, name: string): unknown {
    const now = held.get(page.id)?.get(name)
    return now ? now() : heldStates.before(page, name)
  },

  /** From now on `now` is asked whenever the app leaves the screen. */
  hold({ id, onLeave }: Page, name: string, now: () => unknown): void {
    delete before[id]?.[name]
    const known = held.get(id)
    if (known) known.set(name, now)
    else {
      held.set(id, new Map([[name, now]]))
      onLeave(() => {
        held.delete(id)
        delete before[id]
      })
    }
  },

  save(): void {
    const all = { ...before }
    for (const [id, ofPage] of held) {
      all[id] = { ...all[id], ...Object.fromEntries([...ofPage].map(([name, now]) => [name, now()])) }
    }
    tabStorage.write(key, JSON.stringify(all))
  },

  /** At sign-out. What is open goes with its pages. */
  clear(): void {
    before = {}
    tabStorage.write(key, '{}')
  },
}

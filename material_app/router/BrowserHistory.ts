import { type Entry, entryFormat, type Step, topPage } from './entries.ts'

/** How long a browser may take for a step back before we go on without it: it refuses some without a word. */
const patience = 1000

interface State {
  readonly format: number
  readonly entry: Entry
}

/** What open pages have got in place of what they were opened with, by their ids. */
export type KeptExtras = { readonly [pageId: string]: { readonly extra: unknown; readonly address?: string } }

const keptKey = 'keptExtras'

/** Writes our entries into the browser's history and waits for the steps that the browser takes in its own time. */
export class BrowserHistory {
  /** The user went back or forward, or opened an address of the page by hand. */
  onMove: () => void = () => undefined
  private arrived: (() => void) | undefined

  constructor() {
    addEventListener('popstate', () => {
      if (this.arrived) this.arrived()
      else this.onMove()
    })
  }

  /** None: another release has written it, or the user has changed the address by hand. */
  get entry(): Entry | undefined {
    const { format, entry } = (history.state ?? {}) as Partial<State>
    return format === entryFormat ? entry : undefined
  }

  get address(): string {
    return location.pathname + location.search
  }

  /** They lie beside the history: a browser that loads the app anew ignores the last changes of an entry. */
  get keptExtras(): KeptExtras {
    try {
      return JSON.parse(sessionStorage.getItem(keptKey) ?? '{}') as KeptExtras
    } catch {
      return {}
    }
  }

  set keptExtras(kept: KeptExtras) {
    try {
      sessionStorage.setItem(keptKey, JSON.stringify(kept))
    } catch {
      // Without storage a reload finds what the entry holds.
    }
  }

  async take(step: Step): Promise<void> {
    if ('push' in step) history.pushState(stateOf(step.push), '', topPage(step.push).address)
    else if ('replace' in step) history.replaceState(stateOf(step.replace), '', topPage(step.replace).address)
    else await this.go(step.go)
  }

  private go(distance: number): Promise<void> {
    return new Promise(resolve => {
      const end = () => {
        clearTimeout(timer)
        this.arrived = undefined
        resolve()
      }
      const timer = setTimeout(end, patience)
      this.arrived = end
      history.go(distance)
    })
  }
}

const stateOf = (entry: Entry): State => ({ format: entryFormat, entry })

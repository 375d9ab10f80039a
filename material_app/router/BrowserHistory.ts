import { type Entry, type Step, topPage } from './entries.ts'

/** How long a browser may take for a step back before we go on without it: it refuses some without a word. */
const patience = 1000

/** Writes our entries into the browser's history and waits for the steps that the browser takes in its own time. */
export class BrowserHistory {
  /** The user went back or forward, or opened an address of the page by hand. */
  onMove: (entry: Entry | undefined) => void = () => undefined
  private arrived: (() => void) | undefined

  constructor() {
    addEventListener('popstate', ({ state }) => {
      if (this.arrived) this.arrived()
      else this.onMove(entryOf(state))
    })
  }

  get entry(): Entry | undefined {
    return entryOf(history.state)
  }

  async take(step: Step): Promise<void> {
    if ('push' in step) history.pushState({ entry: step.push }, '', topPage(step.push).address)
    else if ('replace' in step) history.replaceState({ entry: step.replace }, '', topPage(step.replace).address)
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

const entryOf = (state: unknown): Entry | undefined => (state as { entry?: Entry } | null)?.entry

import { type Entry, entryFormat, type Step, topPage } from './entries.ts'
import { tabStorage } from './tabStorage.ts'

/**
 * How long a browser may take for a step back before we go on without it: it refuses some without a word. Counted in
 * looks, in milliseconds between them: while the page itself is busy it can't hear of the step, and a second one would
 * lead out of the app.
 */
const patience = { looks: 30, pause: 100 }

interface State {
  readonly format: number
  /** None: nobody was signed in. */
  readonly userId: string | undefined
  readonly entry: Entry
}

/** What open pages have got in place of what they were opened with, by their ids. */
export type KeptExtras = { readonly [pageId: string]: { readonly extra: unknown; readonly address?: string } }

const keptKey = 'keptExtras'
const pushedKey = 'lastPushed'

/** Writes our entries into the browser's history and waits for the steps that the browser takes in its own time. */
export class BrowserHistory {
  /** The user went back or forward, or opened an address of the page by hand. */
  onMove: () => void = () => undefined
  private readonly userId: () => string | undefined
  private arrived: (() => void) | undefined

  constructor(userId: () => string | undefined = () => undefined) {
    this.userId = userId
    // Some browsers would scroll the page on top to where the one below it stood before a reload.
    history.scrollRestoration = 'manual'
    addEventListener('popstate', () => {
      if (this.arrived) this.arrived()
      else this.onMove()
    })
  }

  /**
   * Where the browser stands, whoever's entry it is: a session may end on the way. None: another release has written
   * it, or the user has changed the address by hand.
   */
  get entry(): Entry | undefined {
    return this.state.format === entryFormat ? this.state.entry : undefined
  }

  /** The same, unless it belongs to somebody else. */
  get ownEntry(): Entry | undefined {
    const { userId } = this.state
    return userId === undefined || userId === this.userId() ? this.entry : undefined
  }

  /** A page of ours has stood here before, whoever has seen it. */
  get isKnown(): boolean {
    return history.state !== null
  }

  /**
   * A reload that comes at the very moment of a new entry loses it: what it holds then stands in the place of the entry
   * below, and each way back would lead one too far.
   */
  get isDisplaced(): boolean {
    const [index, length, pushedAt = 0] = (tabStorage.read(pushedKey) ?? '').split(' ').map(Number)
    // The reload had begun by then. The browser may keep the new entry as well, above this one.
    const cameTooLate = performance.timeOrigin < pushedAt
    return this.entry?.index === index && (cameTooLate || history.length + 1 === length)
  }

  get address(): string {
    return location.pathname + location.search
  }

  /** A browser that loads the app anew ignores the last changes of an entry: without storage they are lost. */
  get keptExtras(): KeptExtras {
    return tabStorage.readRecord(keptKey) as KeptExtras
  }

  set keptExtras(kept: KeptExtras) {
    tabStorage.write(keptKey, JSON.stringify(kept))
  }

  /** False: the browser has refused a step back. */
  async take(step: Step): Promise<boolean> {
    if ('push' in step) {
      history.pushState(this.stateOf(step.push), '', topPage(step.push).address)
      tabStorage.write(pushedKey, `${step.push.index} ${history.length} ${performance.timeOrigin + performance.now()}`)
    } else if ('replace' in step) history.replaceState(this.stateOf(step.replace), '', topPage(step.replace).address)
    else return this.go(step.go)
    return true
  }

  private get state(): Partial<State> {
    return history.state ?? {}
  }

  private stateOf(entry: Entry): State {
    return { format: entryFormat, userId: this.userId(), entry }
  }

  private go(distance: number): Promise<boolean> {
    return new Promise(resolve => {
      let looks = 0
      const end = (hasArrived: boolean) => {
        clearInterval(timer)
        this.arrived = undefined
        resolve(hasArrived)
      }
      const timer = setInterval(() => ++looks === patience.looks && end(false), patience.pause)
      this.arrived = () => end(true)
      history.go(distance)
    })
  }
}

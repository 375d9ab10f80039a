import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { BrowserHistory } from './BrowserHistory.ts'
import { type Entry, lowest, openPageInsteadOfOverlay, type PageRef, type Step, topPage } from './entries.ts'
import { pathOf } from './navigation.ts'

/** What leads from one entry of the history to another. */
export interface Move {
  readonly plan: (from: Entry) => readonly Step[]
  /** Set on a move that closes this overlay, or opens this page. */
  readonly closes?: string
  readonly opens?: PageRef
  readonly forgets?: boolean
  /** Returns to an older entry, whose page the user may no longer be allowed to see. */
  readonly returns?: boolean
}

interface Traveller {
  /** Where the app stands as long as the browser has no entry of ours. */
  entry(): Entry
  /** The browser has taken the steps of this move. */
  arrive(move: Move): Promise<void>
}

/** Opening and closing wait here for one another, since a browser goes back in its own time. */
export class MoveQueue {
  /** On the way to another entry. */
  isMoving = false
  private readonly browser: BrowserHistory
  private readonly traveller: Traveller
  private readonly moves: (Move & { readonly done: () => void })[] = []

  constructor(browser: BrowserHistory, traveller: Traveller) {
    this.browser = browser
    this.traveller = traveller
  }

  add(move: Move): Promise<void> {
    return new Promise(done => {
      this.moves.push({ ...move, done })
      if (!this.isMoving) void this.run()
    })
  }

  private async run(): Promise<void> {
    this.isMoving = true
    // Moves that are asked for in one go are seen together.
    await Promise.resolve()
    for (let move = this.moves.shift(); move; move = this.moves.shift()) {
      const from = this.browser.entry ?? this.traveller.entry()
      const page = this.pageInsteadOfSheet(move, from)
      try {
        await this.take(page ? openPageInsteadOfOverlay(from, page) : move.plan(from), move.plan)
        await this.traveller.arrive(move)
      } catch (error) {
        Bloc.reportException(error)
      }
      move.done()
      if (page) this.moves.shift()?.done()
    }
    this.isMoving = false
  }

  /** "Close this sheet, then open that page" is one step. */
  private pageInsteadOfSheet({ closes }: Move, from: Entry): PageRef | undefined {
    const { address, overlays } = topPage(from)
    const { opens } = this.moves[0] ?? {}
    const closesSheet = closes !== undefined && overlays.at(-1) === closes
    return closesSheet && opens && pathOf(opens.address) !== pathOf(address) ? opens : undefined
  }

  private async take(steps: readonly Step[], plan: Move['plan']): Promise<void> {
    for (const step of steps) {
      if (await this.browser.take(step)) continue
      const { entry } = this.browser
      if (!entry) continue
      await this.browser.take({ replace: lowest(entry) })
      for (const other of plan(lowest(entry))) await this.browser.take(other)
      return
    }
  }
}

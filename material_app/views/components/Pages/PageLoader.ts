import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

interface List {
  /** Whether the reader is at most one screen away from the end. */
  isNearEnd(): boolean
  loadMore(): Promise<unknown>
}

const checkInterval = 300
const pauseAfterLoad = 400
const pauseBeforeNext = 500
/** How often it goes on by itself when no new items come. The reader's next step begins anew. */
const triesWithoutItems = 3

/** Asks for the next page of a list before the reader comes to its end. */
export class PageLoader {
  private list: List | undefined
  private isLoading = false
  private hasNewItems = false
  private tries = 0
  private lastCheck = Number.NEGATIVE_INFINITY
  private lastLoadEnd = Number.NEGATIVE_INFINITY
  private nextCheck: ReturnType<typeof setTimeout> | undefined

  /** While the list shows. */
  start(list: List): void {
    this.list = list
    this.check(true)
  }

  stop(): void {
    this.list = undefined
    clearTimeout(this.nextCheck)
  }

  readonly scrolled = (): void => {
    if (performance.now() - this.lastCheck >= checkInterval) this.rested()
  }

  /** The scrolling has ended. */
  readonly rested = (): void => {
    this.tries = 0
    this.check(false)
  }

  itemsChanged(before: number | undefined, now: number | undefined): void {
    this.tries = 0
    this.hasNewItems = true
    const hasGrown = before !== undefined && now !== undefined && now > before
    const wait = hasGrown ? this.lastLoadEnd + pauseBeforeNext - performance.now() : 0
    clearTimeout(this.nextCheck)
    this.nextCheck = setTimeout(() => this.check(true), Math.max(0, wait))
  }

  private check(isAutomatic: boolean): void {
    this.lastCheck = performance.now()
    if (this.list?.isNearEnd() && !this.isLoading) void this.load(this.list, isAutomatic)
  }

  private async load(list: List, isAutomatic: boolean): Promise<void> {
    this.isLoading = true
    this.hasNewItems = false
    await list.loadMore().catch(Bloc.reportException)
    setTimeout(() => this.end(isAutomatic), pauseAfterLoad)
  }

  private end(isAutomatic: boolean): void {
    this.isLoading = false
    this.lastLoadEnd = performance.now()
    if (this.hasNewItems) this.check(true)
    else if (isAutomatic && this.tries < triesWithoutItems) {
      this.tries++
      this.check(true)
    }
  }
}

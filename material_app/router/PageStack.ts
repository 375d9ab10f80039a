import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { BrowserHistory, KeptExtras } from './BrowserHistory.ts'
import {
  back,
  displaced,
  type Entry,
  firstEntry,
  openOverlay,
  openPage,
  openPageOnce,
  type PageRef,
  replaceExtra,
  restartTab,
  type Step,
  selectTab,
  startOver,
  type Tab,
  tabRoots,
  topPage,
} from './entries.ts'
import { type Move, MoveQueue } from './MoveQueue.ts'
import { pathOf } from './navigation.ts'
import { OpenOverlays } from './OpenOverlays.ts'
import type { Destination } from './resolveAddress.ts'
import { ShownPages } from './ShownPages.ts'

export interface Addresses {
  /** Throws when no page can show the address. What a link brings along is remembered, unless its page is seen again. */
  resolve(address: string, extra?: unknown, isSeenAgain?: boolean): Destination
  /** Where a visitor goes instead who asked for such an address. */
  fallback(): string
  /** Hears of each address that was refused. */
  refused(address: string, error: unknown): void
  /** Whether an address leads to a page. */
  hasPage(address: string): boolean
}

interface Link {
  /** Somebody has just pressed it inside the app. */
  readonly isAwaited: boolean
}

/** The pages that are open, in every tab. They stay as long as the latest entry of some tab names them. */
export class PageStack extends Bloc {
  entry: Entry = firstEntry(undefined, [{ id: '', address: '/', overlays: [] }])
  /** Rises each time the user takes the browser's own way back or forward. */
  browserMoves = 0
  private readonly browser: BrowserHistory
  private readonly addresses: Addresses
  private readonly latest = new Map<Tab | undefined, Entry>()
  private readonly pages = new ShownPages()
  private readonly overlays = new OpenOverlays()
  private kept: KeptExtras
  private readonly moves: MoveQueue

  constructor(browser: BrowserHistory, addresses: Addresses) {
    super()
    this.browser = browser
    this.addresses = addresses
    this.kept = browser.keptExtras
    this.moves = new MoveQueue(browser, { entry: () => this.entry, arrive: move => this.arrive(move) })
    browser.onMove = () => {
      this.browserMoves++
      this.settle({ returns: true })
    }
  }

  /** Shows what the browser's address asks for: after a reload the very same pages. */
  start(address = this.browser.address): Promise<void> {
    const begin = (): readonly Step[] => {
      const { ownEntry: entry, isDisplaced } = this.browser
      if (!entry) return this.beginAt(address)
      return isDisplaced ? [{ replace: displaced(entry) }] : []
    }
    return this.move(begin, { returns: true })
  }

  /** On the way to another entry. */
  get isMoving(): boolean {
    return this.moves.isMoving
  }

  /** The pages that have been on the screen and are still open, in their order of opening. */
  get shownPages(): readonly PageRef[] {
    return this.pages.refs
  }

  get top(): PageRef {
    return topPage(this.entry)
  }

  /** Another page lies above this one, or another tab shows. */
  isCovered(pageId: string): boolean {
    return this.pages.has(pageId) && pageId !== this.top.id
  }

  /** Where the way back leads from this page. */
  pageBelow(pageId: string): PageRef | undefined {
    const { pages } = this.entry
    return pages[pages.findIndex(({ id }) => id === pageId) - 1]
  }

  /** Resolves with the page's result when it has left the stack, however it was left. Bad addresses open nothing. */
  open(address: string, extra?: unknown): Promise<unknown> {
    return this.tryToOpen(address, extra)
  }

  /**
   * For links that nobody of ours has written: no page comes to lie over itself. Those that may come at any moment keep
   * open whatever their user is at.
   */
  async follow(address: string, { isAwaited = false } = {}): Promise<void> {
    await this.tryToOpen(address, undefined, { isAwaited })
  }

  private async tryToOpen(address: string, extra: unknown, link?: Link): Promise<unknown> {
    try {
      return await this.openFound(this.addresses.resolve(address, extra), extra, link)
    } catch (error) {
      this.addresses.refused(address, error)
      return undefined
    }
  }

  private openFound(found: Destination, extra: unknown, link?: Link): Promise<unknown> {
    const { address, tab, parents, isForAnyPage } = found
    // The root of a tab stands for the tab as it was left. With a query it is a page, such as home with a story.
    if (tab !== undefined && !parents.length && address === pathOf(address)) {
      if (!isForAnyPage) return this.showTab(tab, address, link?.isAwaited ?? true)
      return this.move(from => (from.tab === undefined ? this.toTab(from, tab, address) : []), { returns: true })
    }
    const page = this.newPage(address, extra)
    return new Promise(left => {
      this.pages.expect(page.id, left)
      const plan = (from: Entry) => {
        const steps = link ? openPageOnce(from, page) : openPage(from, page)
        if (!steps.length) this.pages.giveUp(page.id)
        return steps
      }
      this.move(plan, { opens: page })
    })
  }

  hasPage(address: string): boolean {
    return this.addresses.hasPage(address)
  }

  /** Leaves the sheet or page on the top. One outside the tabs that a link has opened leads to the start page. */
  back(): Promise<void> {
    return this.move(from => this.wayBack(from), { returns: true })
  }

  /** Leaves this page, at once or when the user has come back to it. One that they have left already stays left. */
  closePage(pageId: string): Promise<void> {
    this.pages.setFinished(pageId, true)
    return this.settle()
  }

  /** Where something else has come over it meanwhile, it leaves when it is seen again. */
  private leave(pageId: string): void {
    const leave = (from: Entry) => {
      const { id, overlays } = topPage(from)
      if (id !== pageId || overlays.length) return []
      this.pages.setFinished(pageId, false)
      return this.wayBack(from)
    }
    this.move(leave, { returns: true })
  }

  private wayBack(from: Entry): readonly Step[] {
    const steps = back(from)
    if (steps.length || from.tab !== undefined) return steps
    return startOver(from, ...this.stackOf(this.find(this.addresses.fallback())))
  }

  /** Shows a tab as it was left. */
  selectTab(tab: Tab, root: string): Promise<void> {
    return this.showTab(tab, root, false)
  }

  /** Who presses the name of the tab they are in may want its first page, which stays as it is. */
  private showTab(tab: Tab, root: string, wantsFirstPage: boolean): Promise<void> {
    let wasCovered = false
    // A link may have laid the root of a tab, with the navigation, over other pages: what lies below comes first.
    this.move(from => {
      wasCovered = from.pages.length > 1 && tabRoots.includes(pathOf(topPage(from).address))
      return wasCovered ? back(from) : []
    })
    const show = (from: Entry) => {
      const [first] = from.pages
      const isAsked = wantsFirstPage && !wasCovered && from.tab === tab
      return isAsked && first ? restartTab(from, first) : this.toTab(from, tab, root)
    }
    return this.move(show, { returns: true })
  }

  private toTab(from: Entry, tab: Tab, root: string): readonly Step[] {
    return selectTab(from, tab, this.latest.get(tab)?.pages ?? [this.newPage(root)])
  }

  /** Forgets every open page and begins at this address. What is held for the new page already names it by its id. */
  restart(address: string, extra?: unknown, id?: string): Promise<void> {
    return this.move(from => startOver(from, ...this.stackOf(this.find(address, extra), extra, id)), { forgets: true })
  }

  /**
   * Changes the plain data that an open page was opened with: a reload then finds the new one. The address may get
   * another query to say so.
   */
  keepExtra(pageId: string, extra: unknown, address = this.kept[pageId]?.address): Promise<void> {
    if (this.pages.has(pageId)) this.keep({ ...this.kept, [pageId]: { extra, address } })
    return this.settle()
  }

  /** What the opener of a page gets when the page is left: keep it up to date. */
  setResult(pageId: string, result: unknown): void {
    this.pages.setResult(pageId, result)
  }

  /** Runs when the page has left the stack, not when it is only hidden. */
  onLeave(pageId: string, dispose: () => void): void {
    this.pages.onLeave(pageId, dispose)
  }

  /**
   * Gives an overlay its entry. Resolves with the result once that entry has been left, by whatever way. One that
   * belongs to a page waits until that page is seen, and comes to nothing when the page is left. `dropped` is the result
   * when its tab, left and chosen again, comes back without it.
   */
  openOverlay<T>(
    id: string,
    opened: (pageId: string) => void = () => undefined,
    owner?: string,
    dropped?: T,
  ): Promise<T | undefined> {
    return new Promise(closed => {
      const open = (): Promise<void> =>
        this.move(from => {
          if (owner !== undefined && owner !== topPage(from).id) {
            this.overlays.addLate({ id, pageId: owner, open, giveUp: result => closed(result as T | undefined) })
            return []
          }
          this.overlays.add(id, dropped, closed as (result: unknown) => void)
          opened(topPage(from).id)
          return openOverlay(from, id)
        })
      void open()
    })
  }

  closeOverlay(id: string, result?: unknown): Promise<void> {
    this.overlays.finish(id, result)
    return this.leaveOverlay(id, result)
  }

  /** Goes back only if it lies on top: otherwise it leaves with what lies over it. */
  private leaveOverlay(id: string, result?: unknown): Promise<void> {
    const leave = (from: Entry) => {
      // It may have been about to open when it was closed.
      this.overlays.finish(id, result)
      return topPage(from).overlays.at(-1) === id ? back(from) : []
    }
    return this.move(leave, { closes: id })
  }

  private newPage(address: string, extra?: unknown, id: string = crypto.randomUUID()): PageRef {
    return { id, address, extra, overlays: [] }
  }

  private keep(kept: KeptExtras): void {
    this.kept = kept
    this.browser.keptExtras = kept
  }

  /** Each sheet over a page has an entry of its own: what the page has kept holds for them all. */
  private withKept(): readonly Step[] {
    const { ownEntry: entry } = this.browser
    const kept = entry && this.kept[topPage(entry).id]
    return kept ? replaceExtra(entry, kept.extra, kept.address) : []
  }

  /** Leads on from an entry of before when its page may not be shown now, is another user's, or can't be read. */
  private redirected(): readonly Step[] {
    const { entry, ownEntry, address: asked } = this.browser
    if (!entry) return this.beginAt(asked)
    if (!ownEntry) return startOver(entry, ...this.stackOf(this.find(asked, undefined, true)))
    const { address, extra } = topPage(entry)
    const target = this.find(address, extra, true)
    return target.address === address ? [] : startOver(entry, ...this.stackOf(target))
  }

  private beginAt(address: string): readonly Step[] {
    return [{ replace: firstEntry(...this.stackOf(this.find(address, undefined, this.browser.isKnown))) }]
  }

  /** For addresses that must lead somewhere: those of the browser itself. */
  private find(address: string, extra?: unknown, isSeenAgain?: boolean): Destination {
    try {
      return this.addresses.resolve(address, extra, isSeenAgain)
    } catch (error) {
      this.addresses.refused(address, error)
      return this.addresses.resolve(this.addresses.fallback())
    }
  }

  private stackOf(
    { tab, parents, address }: Destination,
    extra?: unknown,
    id?: string,
  ): [Tab | undefined, readonly PageRef[]] {
    return [tab, [...parents.map(parent => this.newPage(parent)), this.newPage(address, extra, id)]]
  }

  /** Goes nowhere, but takes over where the browser stands, what a page has kept, and what is finished. */
  private settle(about?: Partial<Move>): Promise<void> {
    return this.move(() => [], about)
  }

  private move(plan: Move['plan'], about: Partial<Move> = {}): Promise<void> {
    return this.moves.add({ ...about, plan })
  }

  private async arrive({ returns, forgets }: Move): Promise<void> {
    if (returns) for (const step of this.redirected()) await this.browser.take(step)
    for (const step of this.withKept()) await this.browser.take(step)
    if (forgets) this.latest.clear()
    this.show(this.browser.entry ?? this.entry)
  }

  private show(entry: Entry): void {
    if (entry.tab === undefined) this.latest.clear()
    else this.latest.delete(undefined)
    const isOtherTab = entry.tab !== this.entry.tab
    this.entry = entry
    this.latest.set(entry.tab, entry)
    const top = topPage(entry)
    this.pages.show(top)
    this.leaveOthers(isOtherTab)
    this.overlays.openLate(top.id, pageId => this.pages.has(pageId))
    const sheet = top.overlays.at(-1)
    if (sheet !== undefined && this.overlays.isOver(sheet)) this.leaveOverlay(sheet)
    if (sheet === undefined && this.pages.isFinished(top.id)) this.leave(top.id)
    this.notifyChanged()
  }

  private leaveOthers(isOtherTab: boolean): void {
    const named = [...this.latest.values()].flatMap(entry => entry.pages)
    this.pages.leaveOthers(named)
    const kept = Object.entries(this.kept)
    const stillKept = kept.filter(([id]) => named.some(ref => ref.id === id))
    if (stillKept.length < kept.length) this.keep(Object.fromEntries(stillKept))
    const overlays = named.flatMap(ref => ref.overlays)
    this.overlays.leaveOthers(overlays, isOtherTab)
  }
}

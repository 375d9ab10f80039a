import { isLastPage, type PageAbleContent, type PageQuery } from '../../models/PageAbleContent.ts'
import type { ResponseEntity } from '../../models/ResponseEntity.ts'
import type { Operation } from '../../resources/ApiClientProvider.ts'
import { Bloc } from './Bloc.ts'
import type { Trouble } from './Outcome.ts'

type AskPage<T> = (page: PageQuery) => Operation<ResponseEntity<PageAbleContent<T>>>

interface Listed<T> {
  /** Tells items apart. One that comes twice, because the list has grown meanwhile, shows once. */
  readonly keyOf: (item: T) => string | number
  /** Hears of the items of each answer, for what several pages show of them. */
  readonly onAnswer?: (items: readonly T[], askedAt: number) => void
  /** Leaves out what the app can do nothing with. */
  readonly isUsable?: (item: T) => boolean
}

interface Held<T> {
  readonly items: readonly T[]
  /** How far the backend's list has been read. More than there are items, where some could not be read. */
  readonly places: number
  readonly isComplete: boolean
  /** How many items the whole list has, if the backend says so. */
  readonly total?: number
}

const nothingYet: Held<never> = { items: [], places: 0, isComplete: false }

const usualLength = 20
/** Of the pages in which a long list is read again: nobody should wait for dozens of them. */
const longestLength = 50

/** A list that comes page by page. `PagedItems` shows it in each of its states. */
export class PagedList<T> extends Bloc {
  /** Why the last page did not come. */
  trouble: Trouble | undefined
  isLoadingMore = false
  readonly keyOf: Listed<T>['keyOf']
  private held: Held<T> = nothingYet
  /** As far as the backend has said it. */
  private perPage: number | undefined
  private readonly ask: AskPage<T>
  private readonly onAnswer: Listed<T>['onAnswer']
  private readonly isUsable: Listed<T>['isUsable']

  constructor(ask: AskPage<T>, { keyOf, onAnswer, isUsable }: Listed<T>) {
    super()
    this.ask = ask
    this.keyOf = keyOf
    this.onAnswer = onAnswer
    this.isUsable = isUsable
  }

  get items(): readonly T[] {
    return this.held.items
  }

  get isComplete(): boolean {
    return this.held.isComplete
  }

  get total(): number | undefined {
    return this.held.total
  }

  /** Reads the first page. What is held goes at once: it may belong to another question. */
  async begin(): Promise<void> {
    this.hold(nothingYet)
    await this.during('loading', this.add(nothingYet))
  }

  async loadNext(): Promise<void> {
    if (this.loading || this.isComplete) return
    const added = this.during('loading', this.add())
    await (this.items.length ? this.during('isLoadingMore', added) : added)
  }

  /**
   * Reads again as many pages as are held, and shows them all at once when the last of them has come. If one does not
   * come, what is held stays, and it resolves with the reason. Quiet: the user did not ask for it.
   */
  async refresh({ quiet = true } = {}): Promise<Trouble | undefined> {
    await this.during('loading', this.add(nothingYet, this.held.places, this.lengthToReadAgain))
    const { trouble } = this
    if (!trouble || !this.held.items.length) return trouble
    this.hold(this.held)
    if (!quiet) Bloc.tellUser(trouble)
    return trouble
  }

  /** Shows other items in place of the held ones: one changed, one taken out, one made by the user. */
  replace(items: readonly T[]): void {
    const { items: before, places, isComplete, total } = this.held
    const more = items.length - before.length
    this.hold({ items, places: places + more, isComplete, total: total === undefined ? undefined : total + more })
  }

  /** This many held items are gone from the backend's list, so that the next page begins that much earlier. */
  protected moveUp(count: number): void {
    const { places, total } = this.held
    this.held = {
      ...this.held,
      places: Math.max(0, places - count),
      total: total === undefined ? undefined : total - count,
    }
  }

  /** A backend that keeps silent about the length of its pages may send shorter ones than it was asked for. */
  private get lengthToReadAgain(): number | undefined {
    const { places } = this.held
    if (!this.perPage || places <= this.perPage) return this.perPage
    return Math.max(this.perPage, Math.ceil(places / Math.ceil(places / longestLength)))
  }

  /** Reads the next page, and goes on until `until` entries of the backend's list are read. */
  private async add(read?: Held<T>, until = 0, asked = this.perPage ?? usualLength): Promise<void> {
    const page = Math.floor((read ?? this.held).places / asked) + 1
    const telling = { quiet: true, waits: !this.items.length }
    const outcome = await this.read('page', this.ask({ page, per_page: asked }), telling)
    if (outcome.kind === 'cancelled') return
    if (outcome.kind !== 'done') return this.stop(outcome)
    const { result = [], meta } = outcome.data ?? {}
    this.onAnswer?.(result, outcome.askedAt)
    // An empty list may come with 0 items to a page.
    const perPage = meta?.per_page || asked
    if (!until) this.perPage = meta?.per_page || this.perPage
    const deleted = read ? 0 : this.countDeleted(meta?.total, result.length && (page - 1) * perPage + result.length)
    if (deleted) {
      // What came after them may have moved up, past the beginning of this page.
      const { places } = this.held
      this.moveUp(deleted)
      return this.add(undefined, places + 1)
    }
    const isComplete = !result.length || isLastPage(outcome.data ?? {})
    const longer = {
      // As they are held now: some may have been replaced since this page was asked for.
      items: this.joined((read ?? this.held).items, result),
      // Items that could not be read count too: the backend counts them.
      places: (page - 1) * perPage + (isComplete ? result.length : perPage),
      isComplete,
      total: meta?.total,
    }
    const isEnough = longer.places >= until && longer.items.length > 0
    if (!isEnough && !longer.isComplete) return this.add(longer, until, perPage)
    this.hold(longer)
  }

  /** How many another device has deleted since the last page came. Some backends count only what is on a page. */
  private countDeleted(total: number | undefined, leastTotal: number): number {
    const { total: before } = this.held
    return before === undefined || total === undefined || total < leastTotal ? 0 : Math.max(0, before - total)
  }

  private joined(held: readonly T[], fetched: readonly T[]): readonly T[] {
    const byKey = new Map(held.map(item => [this.keyOf(item), item]))
    for (const item of fetched) {
      const key = this.keyOf(item)
      if (this.isUsable?.(item) === false) continue
      if (!byKey.has(key)) byKey.set(key, item)
    }
    return [...byKey.values()]
  }

  private hold(held: Held<T>): void {
    this.held = held
    this.trouble = undefined
    this.notifyChanged()
  }

  private stop(trouble: Trouble): void {
    this.trouble = trouble
    this.notifyChanged()
  }
}

/** The same list, with its first page on its way. */
export function begun<L extends { begin(): Promise<void> }>(list: L): L {
  void list.begin()
  return list
}

import type { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'

type Ask<R> = ConstructorParameters<typeof PagedList<R>>[0]
type Listed = { readonly id: string | number | undefined }

interface Records<R> extends Pick<Bloc, 'subscribe'> {
  of(item: R): R | undefined
  /** Where the id alone does not tell them apart. */
  keyOf?(item: R): string | number | undefined
  isChanging(key: string | number): boolean
  noteAnswer(answer: readonly R[], askedAt: number): void
  /** Still shows here, although the backend no longer lists it. */
  readonly isLeftOver?: (item: R) => boolean
}

/** Boxes, categories, words, playlists or notices that come page by page. What the user deletes is missing at once. */
export class UserRecordList<R extends Listed> extends PagedList<R> {
  private readonly records: Records<R>
  private readonly unfollow: () => void
  private made: readonly R[] = []
  private shown: readonly R[] = []
  private isOutdated = true
  private leftOver = new Set<string | number>()

  /** Other pages hear what the answers say, unless that would mislead them. */
  constructor(records: Records<R>, ask: Ask<R>, onAnswer = records.noteAnswer) {
    super(ask, { keyOf: item => records.keyOf?.(item) ?? item.id ?? 0, onAnswer })
    this.records = records
    this.unfollow = records.subscribe(() => this.notifyChanged())
  }

  /** The same array until something is missing or there again. */
  override get items(): readonly R[] {
    if (!this.isOutdated) return this.shown
    this.isOutdated = false
    const made = new Set(this.made.map(this.keyOf))
    const others = made.size ? super.items.filter(item => !made.has(this.keyOf(item))) : super.items
    const left = [...this.made, ...others].filter(item => this.records.of(item))
    const isSame = left.length === this.shown.length && left.every((item, index) => item === this.shown[index])
    if (!isSame) this.shown = left
    return this.shown
  }

  /** Many views ask for the items after each change: thousands are looked through only once. */
  override notifyChanged(): void {
    this.isOutdated = true
    super.notifyChanged()
  }

  /** What was deleted is gone from the backend's list too: its next page begins that much earlier. */
  override async loadNext(): Promise<void> {
    if (this.loading) return
    const left = super.items.filter(item => this.records.of(item) || this.records.isChanging(this.keyOf(item)))
    if (left.length < super.items.length) this.replace(left)
    const leftOver = new Set(left.filter(item => this.records.isLeftOver?.(item)).map(this.keyOf))
    this.moveUp([...leftOver].filter(key => !this.leftOver.has(key)).length)
    this.leftOver = leftOver
    await super.loadNext()
    // An item that was deleted while the page loaded has moved another one up, which this page lacks. Where the backend
    // counts the whole list, that has been noticed by now.
    const isGone = (item: R) => !this.records.of(item) && !this.records.isChanging(this.keyOf(item))
    if (this.total === undefined && left.some(isGone)) await this.refresh()
  }

  /** What the user has just made stands first as long as the list is open, wherever its place may be. */
  putFirst(item: R): void {
    this.made = [item, ...this.made.filter(made => this.keyOf(made) !== this.keyOf(item))]
    this.notifyChanged()
  }

  override begin(): Promise<void> {
    this.made = []
    return super.begin()
  }

  override dispose(): void {
    super.dispose()
    this.unfollow()
  }
}

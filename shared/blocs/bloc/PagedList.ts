import { isLastPage, mergePageAbleContent, nextPageQuery, type PageAbleContent } from '../../models/PageAbleContent.ts'
import type { ResponseEntity } from '../../models/ResponseEntity.ts'

type PageQuery = ReturnType<typeof nextPageQuery>
type FetchPage<T> = (query: PageQuery) => Promise<ResponseEntity<PageAbleContent<T>> | undefined>

/** Always the same one, so that views see no change in it. */
const noItems: readonly never[] = []

/** A list that a bloc shows and loads page by page. */
export class PagedList<T> {
  page: PageAbleContent<T> = {}
  loading = false
  private readonly fetch: FetchPage<T>
  private readonly changed: () => void
  private lastLoad = 0
  private cameEmpty = false

  /** `fetch` asks through the bloc's `run`; `changed` is its `notifyChanged`. */
  constructor(fetch: FetchPage<T>, changed: () => void) {
    this.fetch = fetch
    this.changed = changed
  }

  get items(): readonly T[] {
    return this.page.result ?? noItems
  }

  get isComplete(): boolean {
    return this.cameEmpty || isLastPage(this.page)
  }

  /** Starts again from page 1; the held items stay until it has come. */
  refresh(): Promise<void> {
    return this.load(true)
  }

  async loadNext(): Promise<void> {
    if (!this.loading && !this.isComplete) await this.load(false)
  }

  /** Changes held items (a mark set, an item taken out) and leaves the paging as it is. */
  change(result: readonly T[]): void {
    this.page = { ...this.page, result }
    this.changed()
  }

  private async load(fromStart: boolean): Promise<void> {
    const load = ++this.lastLoad
    this.loading = true
    this.changed()
    const answer = await this.fetch(nextPageQuery(fromStart ? {} : this.page))
    if (load !== this.lastLoad) return
    if (answer?.status === true && answer.data) {
      this.page = mergePageAbleContent(fromStart ? {} : this.page, answer.data)
      this.cameEmpty = !answer.data.result?.length
    }
    this.loading = false
    this.changed()
  }
}

import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { LearningRecords } from './LearningRecords.ts'

type Ask<R> = ConstructorParameters<typeof PagedList<R>>[0]

/** Boxes, categories or words that come page by page. What the user deletes is missing at once. */
export class LearningList<R extends { readonly id: number | undefined }> extends PagedList<R> {
  private readonly records: LearningRecords<R, never>
  private readonly unfollow: () => void

  constructor(records: LearningRecords<R, never>, ask: Ask<R>) {
    super(ask, { keyOf: ({ id = 0 }) => id, learn: records.learnFrom })
    this.records = records
    this.unfollow = records.subscribe(() => this.notifyChanged())
  }

  override get items(): readonly R[] {
    return super.items.filter(item => this.records.of(item))
  }

  /** Those that follow have moved up in the backend's list. */
  override loadNext(): Promise<void> {
    const left = super.items.filter(item => this.records.of(item) || this.records.isChanging(item.id ?? 0))
    if (left.length < super.items.length) this.replace(left)
    return super.loadNext()
  }

  override dispose(): void {
    super.dispose()
    this.unfollow()
  }
}

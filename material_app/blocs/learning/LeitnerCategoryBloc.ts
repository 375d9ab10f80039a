import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { locator } from '../../start/locator.ts'
import { UserRecordList } from '../lists/UserRecordList.ts'

/** The categories of one word box. */
export class LeitnerCategoryBloc extends Bloc {
  readonly categories: UserRecordList<LeitnerCategory>
  /** How many changes there had been when the held categories were read. */
  private known = locator().learningChanges.ofCategories

  constructor(leitnerId: number) {
    super()
    this.categories = this.part(
      new UserRecordList<LeitnerCategory>(locator().categories, page =>
        Bloc.mainDataManager.getLeitnerCategories(leitnerId, page),
      ),
    )
  }

  /** To be called each time they show, and when something has been learned meanwhile. */
  update(): void {
    const { ofCategories } = locator().learningChanges
    if (this.known === ofCategories) return
    this.known = ofCategories
    void this.categories.refresh()
  }

  prependCategory(category: LeitnerCategory): void {
    this.categories.putFirst(category)
  }
}

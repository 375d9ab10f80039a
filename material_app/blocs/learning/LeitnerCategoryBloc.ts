import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { locator } from '../../start/locator.ts'
import { UserRecordList } from '../lists/UserRecordList.ts'

/** The categories of one word box. */
export class LeitnerCategoryBloc extends Bloc {
  readonly categories: UserRecordList<LeitnerCategory>

  constructor(leitnerId: number) {
    super()
    this.categories = this.part(
      new UserRecordList<LeitnerCategory>(locator().categories, page =>
        Bloc.mainDataManager.getLeitnerCategories(leitnerId, page),
      ),
    )
  }

  prependCategory(category: LeitnerCategory): void {
    this.categories.putFirst(category)
  }
}

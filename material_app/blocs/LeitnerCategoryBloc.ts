/*
 * Pages through the categories of one box, keyed by id. The constructor does not begin the list.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'

/** The categories of one word box. */
export class LeitnerCategoryBloc extends Bloc {
  readonly categories: PagedList<LeitnerCategory>

  constructor(leitnerId: number) {
    super()
    this.categories = this.part(
      new PagedList(page => Bloc.mainDataManager.getLeitnerCategories(leitnerId, page), { keyOf: ({ id = 0 }) => id }),
    )
  }

  /**
   * Puts a category in front of those already held, without asking the backend again.
   */
  prependCategory(category: LeitnerCategory): void {
    this.categories.replace([category, ...this.categories.items])
  }
}

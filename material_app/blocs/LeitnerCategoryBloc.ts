import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'

/** The categories of one word box. */
export class LeitnerCategoryBloc extends Bloc {
  readonly categories: PagedList<LeitnerCategory>

  constructor(leitnerId: number) {
    super()
    this.categories = new PagedList(
      query => this.run('categories', Bloc.mainDataManager.getLeitnerCategories(query, leitnerId)),
      () => this.notifyChanged(),
    )
  }

  prependCategory(category: LeitnerCategory): void {
    this.categories.change([category, ...this.categories.items])
  }
}

/*
 * Makes the category bloc for a page and begins its list right in the factory, then refreshes that
 * same list when the language changes.
 */
import { LeitnerCategoryBloc } from 'material_app/blocs/learning/LeitnerCategoryBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useLanguageChange } from 'material_app/utils/useChangeOf.ts'

/** The categories of the box that a page is about. */
export function useCategoriesOf(leitnerId: number): LeitnerCategoryBloc {
  const bloc = usePageBloc(() => {
    const made = new LeitnerCategoryBloc(leitnerId)
    void made.categories.begin()
    return made
  }, 'categories')
  useLanguageChange(() => void bloc.categories.refresh())
  return bloc
}

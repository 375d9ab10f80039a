import { LeitnerCategoryBloc } from 'material_app/blocs/learning/LeitnerCategoryBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useLearningChange } from '../../components/Leitner/useLearningChange.ts'

/** The categories of the box that a page is about, with their progress as it is now. */
export function useCategoriesOf(leitnerId: number): LeitnerCategoryBloc {
  const bloc = usePageBloc(() => {
    const made = new LeitnerCategoryBloc(leitnerId)
    void made.categories.begin()
    return made
  }, 'categories')
  useLearningChange(() => void bloc.categories.refresh())
  return bloc
}

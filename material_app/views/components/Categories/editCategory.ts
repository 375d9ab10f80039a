import { locator } from 'material_app/start/locator.ts'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { showNameAndCoverSheet } from '../Leitner/NameAndCoverSheet.tsx'

/** Makes a category in this box, or changes one. Resolves with nothing when the user turned away. */
export const editCategory = (leitnerId: number, category?: LeitnerCategory): Promise<LeitnerCategory | undefined> =>
  showNameAndCoverSheet({
    title: category ? 'edit_category' : 'add_new_category',
    label: 'category_name',
    leastLength: 1,
    name: category?.name,
    pictures: category?.images,
    getCovers: () => locator().categories.getCovers(),
    save: (name, imageUrl) => {
      const { categories } = locator()
      return category
        ? categories.update(category, { name, imageUrl })
        : categories.create(leitnerId, { name, imageUrl })
    },
  })

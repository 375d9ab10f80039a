/*
 * Draws the categories of one box as rows to tick, below a button that makes a new one. The ticks
 * belong to the caller: `selectedIds` decides which rows are checked, and a press only reports its
 * id through `onToggled`. The paged list comes from the bloc that is passed in, and the scrolling
 * area is handed to `useLoadMore` along with it.
 */
import type { LeitnerCategoryBloc } from 'material_app/blocs/learning/LeitnerCategoryBloc.ts'
import { features } from 'material_app/start/features.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useRef } from 'react'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { PagedItems } from '../Lists/PagedItems.tsx'
import { usePaging } from '../Lists/usePaging.ts'
import { useLoadMore } from '../Pages/useLoadMore.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { CategoryCheckbox, CategoryCheckboxShimmer } from '../Selection/CategoryCheckbox.tsx'
import styles from './showCategorySelectionSheet.module.css'

interface Props {
  bloc: LeitnerCategoryBloc
  leitnerId: number
  selectedIds: readonly number[]
  onToggled: (id: number) => void
}

/** The categories of a box, to be ticked. */
export function CategoryList({ bloc, leitnerId, selectedIds, onToggled }: Props) {
  const text = useText()
  const area = useRef<HTMLDivElement>(null)
  const { categories } = bloc
  useLoadMore(area, usePaging(categories))

  const add = async () => {
    const category = await features.createCategory(leitnerId)
    // Without a category there is nothing to show, and the list stays as it is.
    if (!category) return
    // Where rows are there, the new one goes in front of them and nothing is requested again.
    // Where there are none, the list is begun anew.
    if (categories.items.length > 0) bloc.prependCategory(category)
    else await categories.begin()
  }

  return (
    <div ref={area} className={styles.list}>
      <TapTavikComponent onTap={add} className={styles.new}>
        {text('new')}
        <CustomAssetPicture asset="ic_add" />
      </TapTavikComponent>
      <PagedItems
        list={categories}
        waiting={[1, 2, 3, 4, 5].map(row => <CategoryCheckboxShimmer key={row} />)}
        waitingForMore={<CategoryCheckboxShimmer />}
        empty={null}
      >
        {items =>
          items.map(({ id = 0, name }) => (
            <CategoryCheckbox key={id} isChecked={selectedIds.includes(id)} onChanged={() => onToggled(id)}>
              {name}
            </CategoryCheckbox>
          ))
        }
      </PagedItems>
    </div>
  )
}

/*
 * Shows the paged categories of a box in a windowed list, as rows in one column or as tiles in two
 * or three. The paged part chooses between skeletons, an empty notice and the items, and the
 * skeletons use the same column count as the items. When a learning change concerns categories, an
 * effect tells the bloc to update.
 */
import type { LeitnerCategoryBloc } from 'material_app/blocs/learning/LeitnerCategoryBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useCallback, useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { PagedPart } from '../../components/Lists/PagedPart.tsx'
import { StreamButton } from '../../components/Media/StreamButton.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { ActionRowSkeleton } from '../../components/Skeletons/rowSkeletons.tsx'
import { OptionsTileSkeleton } from '../../components/Skeletons/tileSkeletons.tsx'
import { useIsGrid } from '../../components/Tiles/useIsGrid.ts'
import { CategoryItem } from './CategoryItem.tsx'
import styles from './CategoryListComponent.module.css'

interface Props {
  /**
   * Made by the page, which also begins its list; here it is only read and told to update.
   */
  bloc: LeitnerCategoryBloc
  box: Leitner
  /** Given where the user may add categories. */
  onAdd?: () => void
}

/** The categories of a box, as rows or as tiles. */
export function CategoryListComponent({ bloc, box, onAdd }: Props) {
  const text = useText()
  const { categories } = bloc
  // The value itself is not used: a new one makes the effect below run again. The effect also runs
  // on mount and when the bloc is another one.
  const changes = useBloc(locator().learningChanges, ({ ofCategories }) => ofCategories)
  // biome-ignore lint/correctness/useExhaustiveDependencies: they outdate the categories
  useEffect(() => bloc.update(), [bloc, changes])
  const isPhone = useScreen().kind === 'mobile'
  const isGrid = useIsGrid()
  // Rows take 1 column; tiles take 2 on a phone and 3 on other screens.
  const columns = !isGrid ? 1 : isPhone ? 2 : 3
  // Stays the same function until the box or the layout changes, so other renders hand the list an
  // unchanged child.
  const draw = useCallback(
    (category: LeitnerCategory) => <CategoryItem category={category} leitner={box} look={isGrid ? 'tile' : 'row'} />,
    [box, isGrid],
  )
  // Follows the same flag as the look of the items.
  const Place = isGrid ? OptionsTileSkeleton : ActionRowSkeleton
  return (
    <PagedPart
      list={categories}
      waiting={
        <div aria-busy className={styles.list} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
          {[1, 2, 3, 4, 5, 6].map(place => (
            <Place key={place} />
          ))}
        </div>
      }
      empty={
        <div className={styles.empty}>
          <NoContentCtaComponent description={text('no_category_found')} />
          {onAdd && <StreamButton label={text('add_new_category')} onTap={onAdd} width={210} />}
        </div>
      }
    >
      {items => (
        <div className={styles.list}>
          <WindowedList items={items} itemKey={categories.keyOf} columns={columns} gap={16} label={text('categories')}>
            {draw}
          </WindowedList>
        </div>
      )}
    </PagedPart>
  )
}

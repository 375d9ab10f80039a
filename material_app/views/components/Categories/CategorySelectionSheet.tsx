/*
 * Opens a sheet in which the categories of a word are ticked, and saves the ticks as a whole. The
 * opening function makes both blocs, hands them to the sheet and disposes of them once the dialog
 * has closed. The ticks are state of the sheet: a save that fails leaves it open with them, and
 * one that succeeds closes it with "sync", which the caller then gets.
 */
import { LeitnerCategoryBloc } from 'material_app/blocs/LeitnerCategoryBloc.ts'
import { LeitnerWordBloc } from 'material_app/blocs/LeitnerWordBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { CategoryList } from './CategoryList.tsx'
import styles from './CategorySelectionSheet.module.css'

interface WordInBox {
  readonly leitnerId: number
  readonly wordId: number
  /** The categories that the word belongs to now. */
  readonly categoryIds?: readonly number[]
}

interface Props extends WordInBox {
  categories: LeitnerCategoryBloc
  words: LeitnerWordBloc
  onSaved: () => void
}

/** Lets the user choose the categories of a word. Resolves with "sync" once they are saved. */
export async function showCategorySelectionSheet(word: WordInBox): Promise<'sync' | undefined> {
  const categories = new LeitnerCategoryBloc(word.leitnerId)
  const words = new LeitnerWordBloc()
  // Not awaited, so the sheet opens without waiting for the categories.
  void categories.categories.begin()
  const result = await showAdaptiveDialog<'sync'>(close => (
    <CategorySelectionSheet {...word} categories={categories} words={words} onSaved={() => close('sync')} />
  ))
  // The sheet uses both blocs as long as it is open, so they may go only after the dialog has
  // settled.
  categories.dispose()
  words.dispose()
  return result
}

function CategorySelectionSheet({ leitnerId, wordId, categoryIds = [], categories, words, onSaved }: Props) {
  const text = useText()
  const [selectedIds, setSelectedIds] = useState(categoryIds)
  const isSaving = useBloc(words, ({ loading }) => loading)

  // An id that is there is dropped, another goes to the end: from [1, 3], pressing 1 and then 2
  // gives [3] and then [3, 2].
  const toggle = (id: number) =>
    setSelectedIds(ids => (ids.includes(id) ? ids.filter(each => each !== id) : [...ids, id]))
  const save = async () => {
    if (await words.syncWordCategories(selectedIds, leitnerId, wordId)) onSaved()
  }

  return (
    <div className={styles.sheet}>
      <SheetToolbar title={text('move_to_a_category')} />
      <CategoryList bloc={categories} leitnerId={leitnerId} selectedIds={selectedIds} onToggled={toggle} />
      <footer className={styles.footer}>
        <FilledButtonTavikComponent
          label={text('save')}
          width={Number.POSITIVE_INFINITY}
          size="large"
          isLoading={isSaving}
          onPressed={save}
        />
      </footer>
    </div>
  )
}

/*
 * Opens the sheet that chooses the categories of a word, and saves them through `words.move`. When
 * the categories of the word aren't known for sure, a sheet with a loading sign stands in until
 * the word has been read, and only then is the one with the ticks mounted. The bloc and the answer
 * belong to the opening function, which disposes of both after the dialog has closed.
 */
import { LeitnerCategoryBloc } from 'material_app/blocs/learning/LeitnerCategoryBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { categoryIds, type Word } from 'shared/models/Word.ts'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { AnswerPart } from '../Lists/AnswerPart.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { CategoryList } from './CategoryList.tsx'
import styles from './showCategorySelectionSheet.module.css'

interface Props {
  word: Word
  bloc: LeitnerCategoryBloc
  onSaved: () => void
}

/**
 * Lets the user choose the categories of a word. Resolves with "sync" once they are saved. They are saved as a whole: where
 * it isn't sure to which ones the word belongs, it is read first.
 */
export async function showCategorySelectionSheet(word: Word): Promise<'sync' | undefined> {
  const { words } = locator()
  // `undefined` means that the given word will do and is drawn at once.
  const whole = words.knowsCategories(word) ? undefined : words.ask(word)
  const bloc = new LeitnerCategoryBloc(word.leitner_id ?? 0)
  // Begun without waiting for the word, so that both are read at the same time.
  void bloc.categories.begin()
  const result = await showAdaptiveDialog<'sync'>(close => {
    // This `word` hides the outer one: after a read, the sheet shows and saves the word from the
    // answer, not the one passed in.
    const draw = (word: Word) => <CategorySelectionSheet word={word} bloc={bloc} onSaved={() => close('sync')} />
    return whole ? <AnswerPart answer={whole}>{word => (word ? draw(word) : <SheetToCome />)}</AnswerPart> : draw(word)
  })
  bloc.dispose()
  whole?.dispose()
  return result
}

function SheetToCome() {
  const text = useText()
  return (
    <div className={styles.sheet}>
      <SheetToolbar title={text('move_to_a_category')} />
      <LoadingWidget />
    </div>
  )
}

function CategorySelectionSheet({ word, bloc, onSaved }: Props) {
  const text = useText()
  // Read once, when the sheet is mounted. Mounted with an outdated word, it would keep those ticks
  // and save them over the right ones.
  const [selectedIds, setSelectedIds] = useState(() => categoryIds(word))
  const [isSaving, setSaving] = useState(false)

  const toggle = (id: number) =>
    setSelectedIds(ids => (ids.includes(id) ? ids.filter(each => each !== id) : [...ids, id]))
  const save = async () => {
    setSaving(true)
    const { words, categories } = locator()
    // One that has been deleted can't be taken away from the word any more.
    const left = selectedIds.filter(id => categories.has(id))
    const { kind } = await words.move(word, left)
    setSaving(false)
    // Any other outcome leaves the sheet open with its ticks, and the button, released above, can
    // be pressed again.
    if (kind === 'done') onSaved()
  }

  return (
    <div className={styles.sheet}>
      <SheetToolbar title={text('move_to_a_category')} />
      <CategoryList bloc={bloc} leitnerId={word.leitner_id ?? 0} selectedIds={selectedIds} onToggled={toggle} />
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

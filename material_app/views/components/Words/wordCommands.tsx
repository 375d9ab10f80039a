import { features } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import { translate } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { LeitnerType } from 'shared/models/Leitner.ts'
import type { Word } from 'shared/models/Word.ts'
import { showCategorySelectionSheet } from '../Categories/showCategorySelectionSheet.tsx'
import type { Command } from '../Menus/CommandMenu.tsx'
import { isSure, offered } from '../Menus/commands.ts'
import { AlertSheet } from '../Sheets/AlertSheet.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'

interface Options {
  /** Lists drop a deleted word by themselves; others hear of it. */
  readonly onDeleted?: () => void
  /** Set where its page is one of the things that the menu offers. */
  readonly openDetails?: () => void
}

/** What can be done with a word. Only those of the user's own boxes can be moved and deleted. */
export function wordCommands(
  word: Word,
  boxType?: LeitnerType,
  { onDeleted, openDetails }: Options = {},
): readonly Command[] {
  const isOwn = boxType === 'user'
  // Only the word's own page gives this function.
  const isOnItsPage = onDeleted !== undefined
  const source = isOnItsPage ? 'wordInfoPage' : 'wordItemMenu'
  const remove = { name: 'delete', run: () => void deleteWord(word, onDeleted) }
  const reset = async () => {
    if (await isSure('word_restart_description', 'ic_retry')) await locator().words.reset(word)
  }
  return offered([
    [
      openDetails !== undefined,
      { name: 'details', icon: 'ic_word_info_search', label: 'word_details', run: () => openDetails?.() },
    ],
    [
      isOwn,
      {
        name: 'move',
        icon: 'ic_move_category',
        label: 'move_to_a_category',
        run: () => void showCategorySelectionSheet(word),
      },
    ],
    [isOwn && isOnItsPage, { ...remove, icon: 'ic_remove_from_leitner', label: 'remove_from_leitner' }],
    [true, { name: 'reset', icon: 'ic_retry', label: 'reset', run: reset }],
    [
      true,
      {
        name: 'report',
        icon: 'ic_report',
        label: 'report',
        run: () => void features.report({ type: 'word', id: String(word.id) }, source),
      },
    ],
    [isOwn && !isOnItsPage, { ...remove, icon: 'ic_delete', label: 'delete' }],
  ])
}

const deleteWord = (word: Word, onDeleted?: () => void) =>
  showAdaptiveDialog(close => (
    <DeleteSheet
      word={word}
      onDeleted={() => {
        close()
        onDeleted?.()
      }}
    />
  ))

/** Stays until the word is gone. */
function DeleteSheet({ word, onDeleted }: { word: Word; onDeleted: () => void }) {
  const { words } = locator()
  const isLoading = useBloc(words, ({ isAwaited }) => isAwaited(word))
  const remove = async () => {
    if (await words.remove(word)) onDeleted()
  }
  return (
    <AlertSheet
      title={translate('are_you_sure')}
      icon="ic_delete"
      cancelText={translate('no')}
      confirmText={translate('yes')}
      isLoading={isLoading}
      onConfirm={remove}
      popOnConfirm={false}
    />
  )
}

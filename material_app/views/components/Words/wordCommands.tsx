import { locator } from 'material_app/utils/locator.ts'
import { translate } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { Word } from 'shared/models/Word.ts'
import { showCategorySelectionSheet } from '../Categories/CategorySelectionSheet.tsx'
import type { Command } from '../Menus/CommandMenu.tsx'
import { AlertSheet, showAlertSheet } from '../Sheets/AlertSheet.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'

/** What can be done with a word. Only words of the user's own boxes can be moved and deleted. */
export const wordCommands = (word: Word, box?: Leitner): readonly Command[] => {
  const isOwn = box?.type === 'user'
  const move: Command = {
    name: 'move',
    icon: 'ic_move_category',
    label: 'move_to_a_category',
    run: () => void showCategorySelectionSheet(word),
  }
  const reset: Command = { name: 'reset', icon: 'ic_retry', label: 'reset', run: () => void resetWord(word) }
  const remove: Command = { name: 'delete', icon: 'ic_delete', label: 'delete', run: () => void deleteWord(word) }
  return isOwn ? [move, reset, remove] : [reset]
}

async function resetWord(word: Word): Promise<void> {
  const isSure = await showAlertSheet({
    title: translate('word_restart_description'),
    icon: 'ic_retry',
    cancelText: translate('no'),
    confirmText: translate('yes'),
  })
  if (isSure) await locator().words.reset(word)
}

const deleteWord = (word: Word) => showAdaptiveDialog(close => <DeleteSheet word={word} onDeleted={close} />)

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

/*
 * Opens a sheet with the level form and resolves when the dialog is over. One `LevelBloc` is made
 * for each opening and shared by the form, which fills it, and the button, which saves it.
 */
import { LevelBloc } from 'material_app/blocs/LevelBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ElevatedButtonTavikCompoent } from '../../components/Buttons/ElevatedButtonTavikCompoent.tsx'
import { LevelForm } from '../../components/Selection/LevelForm.tsx'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../../components/Sheets/TitledSheet.tsx'

/** Lets the user say anew how much English they know. */
export async function changeLevel(): Promise<void> {
  const level = new LevelBloc()
  await showAdaptiveDialog(close => <LevelSheet level={level} onSaved={close} />)
  // Comes after the wait, because the sheet uses the bloc for as long as it is open.
  level.dispose()
}

function LevelSheet({ level, onSaved }: { level: LevelBloc; onSaved: () => void }) {
  const text = useText()
  const isSaving = useBloc(level, ({ loading }) => loading)
  // The sheet closes when `updateLevel` reports success. Otherwise it stays open with what was
  // chosen, ready for another try.
  const save = async () => {
    if (await level.updateLevel()) onSaved()
  }
  return (
    <TitledSheet
      title={text('level')}
      footer={<ElevatedButtonTavikCompoent label={text('save')} isLoading={isSaving} onPressed={save} width={235} />}
    >
      <LevelForm information={level} />
    </TitledSheet>
  )
}

/*
 * Edits the English level of the account: the stored level is read once, the choice lives in local
 * state, and saving sends it only if it differs.
 */
import { AccountBloc } from 'material_app/blocs/account/AccountBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useState } from 'react'
import { EnglishLevel } from 'shared/models/Leitner.ts'
import { useSave } from '../../components/Pages/useSave.ts'
import { LevelForm } from '../../components/Selection/LevelForm.tsx'
import { EditPage } from './EditPage.tsx'

export default function UpdateLevelPage() {
  const account = usePageBloc(() => new AccountBloc())
  const [before] = useState(() => EnglishLevel.fromText(locator().user.user?.level))
  const [level, setLevel] = useState<EnglishLevel>(before ?? 'beginner')
  // Without a known level "before" is undefined while "beginner" is shown, so saving at once still
  // sends "beginner".
  const saving = useSave(async () => level === before || account.updateAdditional({ level }))
  return (
    <EditPage title="level" saving={saving}>
      <LevelForm level={level} onChanged={setLevel} />
    </EditPage>
  )
}

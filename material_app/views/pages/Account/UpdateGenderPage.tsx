/*
 * Offers the gender choices, starting from the account's value, and saves the selected one in its
 * wire form.
 */
import { AccountBloc } from 'material_app/blocs/account/AccountBloc.ts'
import { Gender } from 'material_app/models/ProfileAnswers.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useState } from 'react'
import { useSave } from '../../components/Pages/useSave.ts'
import { GenderForm } from '../../components/Selection/GenderForm.tsx'
import styles from './choices.module.css'
import { EditPage } from './EditPage.tsx'

export default function UpdateGenderPage() {
  const account = usePageBloc(() => new AccountBloc())
  const [before] = useState(() => Gender.fromText(locator().user.user?.gender))
  // With no known gender, `before` is undefined and 'male' is preselected. The two differ, so
  // saving without touching the form still sends 'male'; with 'male' already held, it sends
  // nothing.
  const [gender, setGender] = useState<Gender>(before ?? 'male')
  const saving = useSave(async () => gender === before || account.updateAdditional({ gender: Gender.wireText(gender) }))
  return (
    <EditPage title="gender" saving={saving}>
      <GenderForm gender={gender} onChanged={setGender} className={styles.choices} />
    </EditPage>
  )
}

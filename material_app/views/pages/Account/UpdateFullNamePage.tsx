/*
 * Edits the full name in a draft kept by `useHeldState`, and saves it from the button or when
 * editing in the field is completed.
 */
import { AccountBloc } from 'material_app/blocs/account/AccountBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { locator } from 'material_app/start/locator.ts'
import { useState } from 'react'
import { trimmed } from 'shared/utils/texts.ts'
import { FullNameField } from '../../components/Fields/FullNameField.tsx'
import { useSave } from '../../components/Pages/useSave.ts'
import { EditPage } from './EditPage.tsx'

export default function UpdateFullNamePage() {
  const account = usePageBloc(() => new AccountBloc())
  // Read once, so a later change of the user does not move the value that the draft is compared
  // with.
  const [before] = useState(() => locator().user.user?.fullname ?? '')
  const [fullName, setFullName] = useHeldState('full name', before)
  const isReady = trimmed(fullName) !== ''
  // An unchanged name gives true without a request.
  const saving = useSave(async () => fullName === before || account.updateAdditional({ fullname: fullName }))
  return (
    <EditPage title="full_name" saving={saving} isReady={isReady}>
      <FullNameField
        fullName={fullName}
        onChanged={setFullName}
        onEditingComplete={() => isReady && void saving.save()}
      />
    </EditPage>
  )
}

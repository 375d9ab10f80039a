import { AccountBloc } from 'material_app/blocs/account/AccountBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useState } from 'react'
import { FullNameField } from '../../components/Fields/FullNameField.tsx'
import { useSave } from '../../components/Pages/useSave.ts'
import { EditPage } from './EditPage.tsx'

export default function UpdateFullNamePage() {
  const account = usePageBloc(() => new AccountBloc())
  const [before] = useState(() => locator().user.user?.fullname ?? '')
  const [fullName, setFullName] = useState(before)
  const isReady = fullName.trim() !== ''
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

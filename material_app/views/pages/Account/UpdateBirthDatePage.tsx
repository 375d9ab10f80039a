/*
 * Shows the birthday in a read-only field whose tap opens a date picker, and sends the chosen date
 * straight to the account, so the page has no save button. The local choice covers the account's
 * date only until the update succeeds.
 */
import { AccountBloc } from 'material_app/blocs/account/AccountBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import { birthdayText } from './birthdayText.ts'
import { EditPage } from './EditPage.tsx'
import { pickDate } from './pickDate.ts'

/** Saves each date that is picked, and stays open. */
export default function UpdateBirthDatePage() {
  const text = useText()
  const language = useLanguage()
  const account = usePageBloc(() => new AccountBloc())
  const isSaving = useBloc(account, ({ loading }) => loading)
  const held = useBloc(locator().user, ({ user }) => user?.birthdate)
  // Undefined means that the account's own date is shown. A date here wins over it, both in the
  // field and as the picker's starting point.
  const [picked, setPicked] = useState<string>()
  const pick = async () => {
    // Closing the picker without a date leaves everything as it was and sends nothing.
    const birthdate = await pickDate(picked ?? held)
    if (!birthdate) return
    setPicked(birthdate)
    // Refused, it stays for another try; saved, the account shows it.
    if (await account.updateAdditional({ birthdate })) setPicked(undefined)
  }
  return (
    <EditPage title="birth_day">
      <TextFieldComponent
        label={text('birth_day')}
        prefixIconAsset="ic_cake"
        suffixIconAsset="ic_calendar"
        value={birthdayText(picked ?? held, language)}
        readOnly
        isLoading={isSaving}
        onOverlayTap={() => void pick()}
      />
    </EditPage>
  )
}

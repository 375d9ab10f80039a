/*
 * Takes a phone number and asks for a code to be sent to it. A successful request is remembered in
 * the account bloc as the pending number and left as the page's result, with the time the code is
 * good for. The user's own number needs no code: it clears the pending number and leaves "own"
 * instead.
 */
import { AccountBloc, type NewNumber } from 'material_app/blocs/account/AccountBloc.ts'
import { codeGoodFor } from 'material_app/models/SentCode.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { locator } from 'material_app/start/locator.ts'
import { formatPhoneForDisplay } from 'material_app/utils/formatters.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useRef, useState } from 'react'
import { dialled, isSameMobileNumber } from 'shared/utils/mobileNumber.ts'
import { leadBackInto } from '../../components/Fields/cursor.ts'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import type { FieldElement } from '../../components/Fields/useFieldText.ts'
import { shortNumberError, validatePhoneNumber } from '../../components/Fields/validatePhoneNumber.ts'
import { useSave } from '../../components/Pages/useSave.ts'
import { EditPage } from './EditPage.tsx'

/** Sends a code to another number, and leaves that number to its opener: the code is still to come. */
export default function UpdatePhoneNumberPage() {
  const text = useText()
  const { setResult } = usePage()
  const account = usePageBloc(() => new AccountBloc())
  const field = useRef<FieldElement>(null)
  // A number still pending comes before the user's own one, so that whoever returns here finds
  // what they typed last.
  const [mobile, setMobile] = useHeldState(
    'number',
    formatPhoneForDisplay(account.newNumber?.mobile ?? locator().user.user?.mobile ?? ''),
  )
  // Errors stay hidden until the first try to save, and from then on follow the typing.
  const [showsError, setShowsError] = useState(false)
  const number = dialled(mobile)
  // The error for a short number wins; the general rule is asked only when there is none.
  const error = shortNumberError(number, 10) ?? validatePhoneNumber(number)
  const saving = useSave(async () => {
    setShowsError(true)
    // Stands before the look at "error", so the user's own number is accepted whatever the rules
    // say of it.
    if (isSameMobileNumber(mobile, locator().user.user?.mobile)) {
      account.setNewNumber(undefined)
      setResult('own')
      return true
    }
    if (error) leadBackInto(field.current)
    // Undefined stands for both a wrong number, for which no request is made, and a code that
    // could not be sent. Only undefined ends here: 0 seconds would still count as sent.
    const seconds = error ? undefined : await account.sendSettingPhone(mobile)
    if (seconds === undefined) return false
    const sent: NewNumber = { mobile, ...codeGoodFor(seconds) }
    account.setNewNumber(sent)
    setResult(sent)
    return true
  })
  return (
    <EditPage title="phone_number" saving={saving}>
      <TextFieldComponent
        ref={field}
        label={text('phone_number')}
        prefixIconAsset="ic_phone"
        keyboardType="phone"
        autofillHints="tel"
        value={mobile}
        onChanged={setMobile}
        errorText={showsError ? error : undefined}
        onEditingComplete={() => void saving.save()}
      />
    </EditPage>
  )
}

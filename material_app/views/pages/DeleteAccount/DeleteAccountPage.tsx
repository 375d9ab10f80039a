/*
 * Takes a phone number or an e-mail address, has a code sent there and opens the page on which the
 * code is entered. What was typed is turned into the name the backend uses on each render,
 * together with an error if it is neither. Sending goes on only without an error, and the next
 * page receives the name and the time frame of the code.
 */
import { DeleteAccountBloc } from 'material_app/blocs/account/DeleteAccountBloc.ts'
import { codeGoodFor } from 'material_app/models/SentCode.ts'
import { pushRoute } from 'material_app/router/navigation.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useRef, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { leadBackInto } from '../../components/Fields/cursor.ts'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import type { FieldElement } from '../../components/Fields/useFieldText.ts'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { deletionName } from './deletionName.ts'
import styles from './description.module.css'

/** Asks whose account shall go, and sends a code there. */
export default function DeleteAccountPage() {
  const text = useText()
  const deletion = usePageBloc(() => new DeleteAccountBloc())
  const isSending = useBloc(deletion, ({ loading }) => loading)
  const field = useRef<FieldElement>(null)
  const [typed, setTyped] = useHeldState('account', '')
  // Errors stay hidden until the first attempt to send. From then on they follow the typing and
  // vanish as soon as the input is valid.
  const [showsError, setShowsError] = useState(false)
  // The name, not the typed text, is sent and passed on: "+98 912 123 4567" becomes "9121234567".
  const { name, error } = deletionName(typed)
  const send = async () => {
    setShowsError(true)
    // The cursor goes back into the field, and no code is requested.
    if (error) return leadBackInto(field.current)
    // The keyboard's own key reaches this too, not just the button, so a request under way has to
    // be checked here. The user may also leave while waiting; without the look at disposed, the
    // next page would open over whatever is shown by then.
    if (isSending || !(await deletion.requestCode(name)) || deletion.disposed) return
    void pushRoute('/deleteAccountVerify', { username: name, ...codeGoodFor(120) })
  }
  return (
    <ColumnPage title="delete_account" isForm>
      <p className={styles.description}>{text('delete_account_desc')}</p>
      <TextFieldComponent
        ref={field}
        label={text('phone_or_email')}
        prefixIconAsset="ic_profile"
        keyboardType="email"
        autofillHints="username"
        value={typed}
        onChanged={setTyped}
        errorText={showsError ? error : undefined}
        onEditingComplete={() => void send()}
      />
      <ElevatedButtonTavikComponent label={text('send_code')} isLoading={isSending} onPressed={send} />
    </ColumnPage>
  )
}

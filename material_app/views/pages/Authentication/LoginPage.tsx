/*
 * Starts a sign-in, either by mobile number or through `OtherWays`, with one `AuthBloc` shared by
 * both. A valid number is sent to the backend, and the life of the code that comes back is handed
 * to the verify page together with the number. A return from Google is picked up while the bloc is
 * being made, before the form plays any part.
 */
import { AuthBloc } from 'material_app/blocs/account/AuthBloc.ts'
import { pushRoute } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { remembered } from 'material_app/router/remembered.ts'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useRef, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { leadBackInto } from '../../components/Fields/cursor.ts'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import type { FieldElement } from '../../components/Fields/useFieldText.ts'
import { phoneNumberError } from '../../components/Fields/validatePhoneNumber.ts'
import { AuthenticationFrame } from './AuthenticationFrame.tsx'
import styles from './LoginPage.module.css'
import { OtherWays } from './OtherWays.tsx'
import { verifyExtra } from './verifyArgument.ts'

/** Google may have led the user back here. */
function makeAuth(): AuthBloc {
  // `finishGoogleSignIn` is started but not awaited, so the page gets its bloc at once and can
  // render while the sign-in goes on.
  const auth = new AuthBloc()
  const authorization = remembered.take('authorization')
  if (authorization) auth.finishGoogleSignIn(authorization)
  return auth
}

/** Asks for the mobile number to which the code goes. */
export default function LoginPage() {
  const text = useText()
  const { address } = usePage()
  const auth = usePageBloc(makeAuth)
  const isSendingCode = useBloc(auth, bloc => bloc.isSendingCode)
  const field = useRef<FieldElement>(null)
  const [phoneNumber, setPhoneNumber] = useHeldState('number', '')
  // Stays true after the first attempt. From then on the error follows each change of the number
  // and goes away once the number is valid; before that, nobody is corrected while typing.
  const [showsError, setShowsError] = useState(false)
  const error = phoneNumberError(phoneNumber)
  // Read once, in the initializer, so the hint stays for as long as the page is mounted even if
  // what is remembered changes meanwhile.
  const [isInterrupted] = useState(() => remembered.read().interrupted !== undefined)

  // Runs from the button and from the end of editing in the field. An invalid number sends nothing
  // and puts the user back into the field.
  const sendCode = async () => {
    setShowsError(true)
    if (error) return leadBackInto(field.current)
    const expireTime = await auth.signInWithMobile(phoneNumber)
    // Undefined means that there is no code to wait for, so the user stays here with the number.
    // The comparison is explicit because 0 would be a valid number of seconds.
    if (expireTime === undefined) return
    // The address goes on naming what a link has asked for: a messenger may hand it to the browser from there, too.
    pushRoute(address.replace('/signIn', '/verify'), verifyExtra('mobile', phoneNumber, expireTime))
  }

  return (
    <AuthenticationFrame title={text('sign_in')}>
      {isInterrupted && <p className={styles.reason}>{text('sign_in_to_go_on')}</p>}
      <TextFieldComponent
        ref={field}
        label={text('phone_number')}
        prefixIconAsset="ic_phone"
        keyboardType="phone"
        autofillHints="tel"
        value={phoneNumber}
        onChanged={setPhoneNumber}
        errorText={showsError ? error : undefined}
        onEditingComplete={sendCode}
      />
      <ElevatedButtonTavikComponent
        label={text('send_code')}
        backgroundColor="#1e645a"
        isLoading={isSendingCode}
        onPressed={sendCode}
      />
      <OtherWays auth={auth} />
    </AuthenticationFrame>
  )
}

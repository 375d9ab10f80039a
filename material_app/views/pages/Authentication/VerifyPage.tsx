/*
 * Takes the code for a number and can ask for a new one. Two blocs live with the page: `AuthBloc`
 * checks and resends, and `CounterBloc` starts from the deadline in `args`. `CodeForm` is given
 * both actions and the counter, and the page's own part is to keep its arguments up to date after
 * a resend.
 */
import { AuthBloc } from 'material_app/blocs/account/AuthBloc.ts'
import { CounterBloc } from 'material_app/blocs/account/CounterBloc.ts'
import { codeGoodFor } from 'material_app/models/SentCode.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { formatPhoneForDisplay } from 'material_app/utils/formatters.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CodeForm } from '../../components/CodeTextField/CodeForm.tsx'
import { AuthenticationFrame } from './AuthenticationFrame.tsx'
import type { VerifyPageArgument } from './verifyArgument.ts'

/** Takes the code that was sent. */
export default function VerifyPage({ args }: { args: VerifyPageArgument }) {
  const text = useText()
  const language = useLanguage()
  const { id } = usePage()
  const { type, phoneNumber } = args
  const auth = usePageBloc(() => new AuthBloc())
  // A second bloc on the same page, told apart from the first by its name.
  const counter = usePageBloc(() => new CounterBloc(args), 'counter')
  const isVerifying = useBloc(auth, bloc => bloc.isVerifying)
  // Returns the seconds to the form as well. Undefined means that no new code came, and then the
  // old arguments stay.
  const resend = async () => {
    const seconds = await auth.resendOtp(type, phoneNumber)
    // The new term is spread last, so it replaces the old one while type and number remain. The id
    // names this very page, even if another one lies on top when the answer arrives.
    if (seconds !== undefined) pageStack().keepExtra(id, { ...args, ...codeGoodFor(seconds) })
    return seconds
  }
  return (
    <AuthenticationFrame title={text('verification_code')}>
      <CodeForm
        description={text(type === 'mobile' ? 'verify_description_mobile' : 'verify_description_email')}
        receiver={digits(formatPhoneForDisplay(phoneNumber), language)}
        counter={counter}
        isVerifying={isVerifying}
        onVerify={code => auth.verifyOtp(code, type, phoneNumber)}
        onResend={resend}
      />
    </AuthenticationFrame>
  )
}

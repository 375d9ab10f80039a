/*
 * Checks the code sent to a new phone number, and sends another on demand. The number comes from
 * the opener, and the countdown starts from the same arguments. A right code clears the pending
 * number, leaves "true" and closes the page; a new code renews the pending number and the result,
 * and the page stays open.
 */
import { AccountBloc, type NewNumber } from 'material_app/blocs/account/AccountBloc.ts'
import { CounterBloc } from 'material_app/blocs/account/CounterBloc.ts'
import { codeGoodFor } from 'material_app/models/SentCode.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { formatPhoneForDisplay } from 'material_app/utils/formatters.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CodeForm } from '../../components/CodeTextField/CodeForm.tsx'
import { EditPage } from './EditPage.tsx'

/**
 * Takes the code for a new number. Leaves "true" to its opener once the account has that number, and else how long the
 * last code is good for.
 */
export default function UpdateVerifyPage({ args }: { args: NewNumber }) {
  const text = useText()
  const language = useLanguage()
  const { id, setResult, close } = usePage()
  const { mobile } = args
  const account = usePageBloc(() => new AccountBloc())
  // The page holds two blocs, and the key keeps this one apart from the account bloc.
  const counter = usePageBloc(() => new CounterBloc(args), 'counter')
  const isVerifying = useBloc(account, bloc => bloc.isVerifyingPhone)
  const verify = async (code: string) => {
    // A refused code changes nothing: the number stays pending and the form open for another try.
    if (!(await account.verifySettingPhone(mobile, code))) return
    account.setNewNumber(undefined)
    setResult(true)
    close()
  }
  const resend = async () => {
    const seconds = await account.resendSettingPhone(mobile)
    // No new code was sent, so the result and the pending number keep the times of the last one.
    if (seconds === undefined) return undefined
    const sent: NewNumber = { mobile, ...codeGoodFor(seconds) }
    account.setNewNumber(sent)
    setResult(sent)
    // The arguments in the page's stack entry are replaced too, since "args" still holds the time
    // of the first code.
    void pageStack().keepExtra(id, sent)
    return seconds
  }
  return (
    <EditPage title="phone_verify">
      <CodeForm
        description={text('verify_description_mobile')}
        receiver={digits(formatPhoneForDisplay(mobile), language)}
        counter={counter}
        isVerifying={isVerifying}
        onVerify={verify}
        onResend={resend}
      />
    </EditPage>
  )
}

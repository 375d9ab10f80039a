/*
 * Checks the code sent to a phone or an e-mail address and then opens the final question about
 * deletion. CodeForm hands the typed code to verify, which needs a token from the bloc before the
 * sheet is shown. A resend asks for a new code and renews both the page's arguments and the
 * countdown. One DeleteAccountBloc serves the request, the check and the sheet.
 */
import { CounterBloc } from 'material_app/blocs/account/CounterBloc.ts'
import { DeleteAccountBloc } from 'material_app/blocs/account/DeleteAccountBloc.ts'
import { codeGoodFor, type SentCode } from 'material_app/models/SentCode.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { formatPhoneForDisplay } from 'material_app/utils/formatters.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { CodeForm } from '../../components/CodeTextField/CodeForm.tsx'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { DeleteAccountSheet } from './DeleteAccountSheet.tsx'
import { isMobileNumber } from './deletionName.ts'

interface VerifyDeleteAccountArgument extends SentCode {
  /** A mobile number or an e-mail address. */
  readonly username: string
}

/** Takes the code, then asks for the last time. */
export default function VerifyDeleteAccountScreen({ args }: { args: VerifyDeleteAccountArgument | undefined }) {
  const text = useText()
  const language = useLanguage()
  // Ties the sheet and the renewed arguments to this very page.
  const { id } = usePage()
  // Without arguments the page still renders, with a deadline of 0. Everything except the username
  // goes to the counter.
  const { username, ...sent } = args ?? { username: '', deadline: 0, seconds: 0 }
  const deletion = usePageBloc(() => new DeleteAccountBloc())
  // Named, because the page holds a second bloc beside the one for deletion.
  const counter = usePageBloc(() => new CounterBloc(sent), 'counter')
  const isVerifying = useBloc(deletion, bloc => bloc.isVerifying)
  // Decides on the wording and on how the receiver is written: a number is grouped and put in the
  // digits of the language, an address is shown as it is.
  const isMobile = isMobileNumber(username)
  const verify = async (code: string) => {
    const token = await deletion.verifyCode(username, code)
    // A refused code ends here, with the form still open for another try.
    if (!token) return
    await showAdaptiveDialog(() => <DeleteAccountSheet deletion={deletion} username={username} token={token} />, {
      pageId: id,
    })
    // Reached once the sheet is closed. Without the await above, it would run while the question
    // is still open.
    deletion.keepAccount()
  }
  const resend = async () => {
    // Undefined tells the form that no new code is on its way.
    if (!(await deletion.requestCode(username))) return undefined
    // The arguments still describe the old code, so they are replaced. The username goes along,
    // since the page reads it from the same place.
    void pageStack().keepExtra(id, { username, ...codeGoodFor(120) })
    // Has to match the number given to codeGoodFor, or the form and the kept arguments would
    // disagree.
    return 120
  }
  return (
    <ColumnPage title="delete_account" isForm>
      <CodeForm
        description={text(isMobile ? 'verify_delete_account_desc' : 'verify_delete_account_email_desc')}
        receiver={isMobile ? digits(formatPhoneForDisplay(username), language) : username}
        counter={counter}
        isVerifying={isVerifying}
        onVerify={verify}
        onResend={resend}
        button={verifyTyped => (
          <OutlineButtonTavikComponent
            label={text('verify_and_delete_account')}
            icon={<CustomAssetPicture asset="ic_delete" size={20} />}
            isLoading={isVerifying}
            onPressed={verifyTyped}
          />
        )}
      />
    </ColumnPage>
  )
}

/*
 * Asks for the final confirmation before an account is deleted. It works on the bloc of the page
 * below it, so its button shows the progress of that same bloc. A yes starts the deletion with the
 * name and the token; changing one's mind just closes the sheet.
 */
import type { DeleteAccountBloc } from 'material_app/blocs/account/DeleteAccountBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ButtonPair } from '../../components/Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { TitledSheet } from '../../components/Sheets/TitledSheet.tsx'
import { useCloseSheet } from '../../components/Sheets/useCloseSheet.ts'
import styles from './description.module.css'

interface Props {
  /**
   * Owned by the page that opened the sheet, which goes on using it after the sheet is closed.
   */
  deletion: DeleteAccountBloc
  /** Whose account it is. */
  username: string
  /**
   * What verifyCode gave for the entered code; the sheet is not opened without one.
   */
  token: string
}

/** The last question. The account is gone with a "yes", and the app begins anew. */
export function DeleteAccountSheet({ deletion, username, token }: Props) {
  const text = useText()
  // Closing lets the waiting page continue, which then calls keepAccount.
  const close = useCloseSheet()
  const isDeleting = useBloc(deletion, ({ loading }) => loading)
  return (
    <TitledSheet title={text('confirmation_delete_account')}>
      <p className={styles.description} style={{ paddingBottom: 24 }}>
        {text('confirmation_delete_account_desc')}
      </p>
      <ButtonPair height={48}>
        <OutlineButtonTavikComponent
          label={text('delete_my_account')}
          isLoading={isDeleting}
          onPressed={() => void deletion.deleteAccount(username, token)}
        />
        <ElevatedButtonTavikComponent label={text('changed_my_mind')} onPressed={close} />
      </ButtonPair>
    </TitledSheet>
  )
}

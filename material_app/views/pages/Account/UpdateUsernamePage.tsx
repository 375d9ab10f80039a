/*
 * Edits the username. What is typed is held as it stands, while the rules, the check and the save
 * work on a version in plain signs derived from it in each render. The rules are applied at once;
 * whether the name is taken is asked of the account bloc after a pause in typing, and its answer
 * comes back through the bloc's state.
 */
import { AccountBloc } from 'material_app/blocs/account/AccountBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { inPlainSigns } from 'shared/utils/mobileNumber.ts'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import { useSave } from '../../components/Pages/useSave.ts'
import { EditPage } from './EditPage.tsx'
import styles from './UpdateUsernamePage.module.css'
import { usernameRuleError } from './usernameRuleError.ts'

export default function UpdateUsernamePage() {
  const text = useText()
  const account = usePageBloc(() => new AccountBloc())
  // Read once, so that a change of the user while the page is open doesn't move what the typed
  // name is compared with.
  const [before] = useState(() => locator().user.user?.username ?? '')
  const [typed, setTyped] = useHeldState('username', before)
  const username = inPlainSigns(typed)
  const [isFocused, setFocused] = useState(false)
  const [isChecking, isAvailable, takenError] = useBloc(
    account,
    bloc => [bloc.isCheckingUsername, bloc.isUsernameAvailable, bloc.usernameError] as const,
  )
  const ruleError = usernameRuleError(username)
  // A broken rule hides what the check says: a name that can't be used needs no word on who has
  // it.
  const error = ruleError ?? takenError
  // An unchanged name is done without a request. A changed one is sent in lower case, so
  // "Mina.Reads" goes out as "mina.reads".
  const saving = useSave(async () => username === before || account.updateUsername(username.toLowerCase()))
  // Not only after the check: the very press on "save" begins it, and would be lost.
  const isReady = !error
  return (
    <EditPage title="user_name" saving={saving} isReady={isReady}>
      <div>
        <TextFieldComponent
          label={text('user_name')}
          prefixIconAsset="ic_profile"
          suffixIconAsset={isAvailable && !error ? 'ic_single_accept' : undefined}
          keyboardType="url"
          autofillHints="off"
          value={typed}
          errorText={error}
          isLoading={isChecking}
          readOnly={saving.isSaving}
          onChanged={typed => {
            setTyped(typed)
            // The last answer was about the text before this key. Left standing, it would show the
            // accept icon or the error for another name.
            account.forgetUsernameCheck()
          }}
          onDebouncedChanged={() => {
            // Neither the user's present name nor one that breaks a rule is worth a request.
            if (username !== before && !ruleError) void account.checkUsername(username)
          }}
          onFocusChanged={setFocused}
          onEditingComplete={() => isReady && void saving.save()}
        />
        <VisuallyHidden role="status">
          {isAvailable && !error && username !== before && text('username_is_free')}
        </VisuallyHidden>
        <p className={styles.help} data-shown={isFocused || !before || undefined}>
          {text('username_description')} {text('username_example')}
        </p>
      </div>
    </EditPage>
  )
}

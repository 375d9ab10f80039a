/*
 * Lays out the user's data as rows that lead to edit pages, and handles signing out, linking a
 * Google account and changing the phone number. The rows read from the app-wide user bloc, so a
 * change made on an edit page shows here once that bloc holds it. One AccountBloc, made for the
 * page, is shared by the picture and the sign-in rows and carries the upload, the linking and the
 * number still to be verified. A number changes in two steps: one page gives back the new number,
 * a second verifies it.
 */
import { AccountBloc, type NewNumber } from 'material_app/blocs/account/AccountBloc.ts'
import { Gender, genderLabels, StudyGoal, studyGoalLabels } from 'material_app/models/ProfileAnswers.ts'
import { pathOf, pushRoute } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { remembered } from 'material_app/router/remembered.ts'
import { locator } from 'material_app/start/locator.ts'
import { formatPhoneForDisplay } from 'material_app/utils/formatters.ts'
import { offersGoogleSignIn, prepareGoogleSignIn } from 'material_app/utils/googleSignIn.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { RouterProvider } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { EnglishLevel } from 'shared/models/Leitner.ts'
import { isSameMobileNumber } from 'shared/utils/mobileNumber.ts'
import { listed } from 'shared/utils/texts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { openBeside } from '../../components/Pages/openBeside.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { showAlertSheet } from '../../components/Sheets/AlertSheet.tsx'
import { LabeledIconTile } from '../../components/Tiles/LabeledIconTile.tsx'
import { RowFrame } from '../../components/Tiles/RowFrame.tsx'
import { AccountItem } from './AccountItem.tsx'
import styles from './AccountPage.module.css'
import { birthdayText } from './birthdayText.ts'
import { CustomImagePicker } from './CustomImagePicker.tsx'

/** Who the user is, as the app knows them. Each line leads to the page that changes it. */
export default function AccountPage() {
  const text = useText()
  const { address: own, onLeave } = usePage()
  const account = usePageBloc(() => {
    // A number whose code never comes is forgotten with the page, not by a reload.
    onLeave(() => void remembered.take('newNumber'))
    // Not awaited: the rows draw at once from what the user bloc already holds and follow it when
    // it changes.
    void locator().user.getUser({ quiet: true })
    return new AccountBloc()
  })
  // The edit pages' addresses are built by appending to this, as in `${address}/updateGender`, so
  // it has to be the path alone.
  const address = pathOf(own)
  // Links inside this provider go through `openBeside` instead of the router's usual navigation.
  // Deleting the account calls `pushRoute` itself and so does not take that way.
  return (
    <ColumnPage title="account">
      <RouterProvider navigate={to => void openBeside(to)}>
        <CustomImagePicker account={account} />
        <Profile address={address} />
        <SignInData account={account} address={address} />
        <RowFrame>
          <LabeledIconTile title="sign_out" iconAsset="ic_logout" onTap={askToSignOut} showDivider />
          <LabeledIconTile
            title="delete_account"
            iconAsset="ic_delete"
            onTap={() => void pushRoute('/deleteAccount')}
          />
        </RowFrame>
      </RouterProvider>
    </ColumnPage>
  )

  // Declared after the return, yet usable above, since function declarations are hoisted. Nothing
  // is signed out unless the sheet is confirmed.
  async function askToSignOut(): Promise<void> {
    const isSure = await showAlertSheet({
      title: text('are_you_sure_to_leave'),
      icon: 'ic_logout',
      cancelText: text('no_stay'),
      confirmText: text('yes_leave'),
    })
    if (isSure) await locator().user.signOut()
  }
}

/**
 * Until a user is there, each value is undefined while the rows and their links already stand.
 */
function Profile({ address }: { address: string }) {
  const text = useText()
  const language = useLanguage()
  const user = useBloc(locator().user, ({ user }) => user)
  const gender = Gender.fromText(user?.gender)
  const level = EnglishLevel.fromText(user?.level)
  // Stays undefined when the user or the goals are missing, which leaves the row without a value.
  // Otherwise the order is kept and no entry is dropped.
  const goals = user?.goal?.map(name => {
    const goal = StudyGoal.fromText(name)
    // Newer apps may know further ones.
    return goal ? text(studyGoalLabels[goal]) : name
  })
  return (
    <RowFrame title="user_profile">
      <AccountItem title="full_name" value={user?.fullname} href={`${address}/updateFullName`} />
      <AccountItem
        title="birth_day"
        value={birthdayText(user?.birthdate, language)}
        href={`${address}/updateBirthdate`}
      />
      <AccountItem title="gender" value={gender && text(genderLabels[gender])} href={`${address}/updateGender`} />
      <AccountItem title="goal" value={goals && listed(goals, language)} href={`${address}/updateGoal`} />
      <AccountItem title="level" value={level && text(level)} href={`${address}/updateLevel`} />
    </RowFrame>
  )
}

/**
 * Joins two sources: the user bloc for what the account holds, and the page's AccountBloc for a
 * number that still waits for its verification.
 */
function SignInData({ account, address }: { account: AccountBloc; address: string }) {
  const text = useText()
  const language = useLanguage()
  const user = useBloc(locator().user, ({ user }) => user)
  const [newNumber, isLinking, hasLinkFailed] = useBloc(
    account,
    bloc => [bloc.newNumber, bloc.isLinkingEmail, bloc.hasLinkFailed] as const,
  )
  // Three outcomes: true means verified, so the waiting number is dropped; a NewNumber takes the
  // place of the waiting one; undefined, when the page closes without a result, leaves it waiting,
  // so the verify button stays. The cast is not checked at run time, so that page must close with
  // one of these.
  const verify = async (sent: NewNumber) => {
    const result = (await openBeside(`${address}/updateVerify`, sent)) as NewNumber | true | undefined
    if (result) account.setNewNumber(result === true ? undefined : result)
  }
  // No result changes nothing. 'own' drops any waiting number and ends here, without a
  // verification.
  const changeNumber = async () => {
    const sent = (await openBeside(`${address}/updatePhoneNumberPage`)) as NewNumber | 'own' | undefined
    if (!sent) return
    // Stored before the second page opens, so that leaving that page early still keeps the number
    // in its row, with the button to verify it.
    account.setNewNumber(sent === 'own' ? undefined : sent)
    if (sent === 'own') return
    await verify(sent)
  }
  // The waiting number is shown ahead of the account's own. Its verify button appears only while
  // the two differ, so it goes away once the user bloc holds the new number.
  const mobile = newNumber?.mobile ?? user?.mobile
  // Without Google sign-in the row shows only if there is an email, and then cannot be tapped.
  // With neither, it is left out.
  const canLink = offersGoogleSignIn()
  useEffect(prepareGoogleSignIn, [])
  return (
    <RowFrame title="user_information">
      <AccountItem
        title="user_name"
        value={user?.username}
        isMissing={user !== undefined && !user.username}
        href={`${address}/updateUsername`}
      />
      {(user?.email || canLink) && (
        <AccountItem
          title="google_account"
          value={user?.email}
          onTap={canLink ? () => void account.setEmail() : undefined}
          isLoading={isLinking}
        >
          {user?.email && (
            <span className={styles.mark} data-failed={hasLinkFailed || undefined}>
              <CustomAssetPicture asset={hasLinkFailed ? 'ic_exam_incorrect' : 'ic_exam_correct'} size={18} />
            </span>
          )}
        </AccountItem>
      )}
      <AccountItem
        title="phone_number"
        value={mobile && <bdi dir="ltr">{digits(formatPhoneForDisplay(mobile), language)}</bdi>}
        onTap={changeNumber}
      >
        {newNumber && !isSameMobileNumber(newNumber.mobile, user?.mobile) && (
          <TapTavikComponent onTap={() => void verify(newNumber)} color="var(--accent)" className={styles.verify}>
            {text('verify')}
          </TapTavikComponent>
        )}
      </AccountItem>
    </RowFrame>
  )
}

/*
 * Lets the user add, change and remove the bank card that rewards are paid to. The settings bloc
 * does the loading, sending and deleting and says what is under way, while the card itself is read
 * from the app's user bloc. What is typed is held apart from both and reaches the bloc on
 * submission. The page shows either the card or the form, never both, with the ways to help below.
 */
import { AffiliateSettingBloc } from 'material_app/blocs/affiliate/AffiliateSettingBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { locator } from 'material_app/start/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { useReadAgain } from '../../components/Lists/useReadAgain.ts'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { confirmRemoval } from '../../components/Sheets/confirmRemoval.tsx'
import { ClearAnimatedContainer } from '../../components/Transitions/ClearAnimatedContainer.tsx'
import { AffiliateHelp } from './AffiliateHelp.tsx'
import styles from './AffiliateSettingPage.module.css'
import { BankCardForm, type TypedCard } from './BankCardForm.tsx'
import { UserBankCardComponent } from './UserBankCardComponent.tsx'

/** Where rewards are paid to. */
export function AffiliateSettingPage() {
  // Loading starts where the bloc is made, so it goes with the making and is not repeated by each
  // render. Its promise is not waited for; the loading flag tells when to show the page.
  const bloc = usePageBloc(() => {
    const bloc = new AffiliateSettingBloc()
    void bloc.loadProfile()
    return bloc
  }, 'bank card')
  // Never with "loading": a half-typed number would be lost.
  useReadAgain(bloc, () => locator().user.getUser({ quiet: true }))
  const isLoading = useBloc(bloc, ({ loading }) => loading)
  // BankCard is not mounted while loading is set, so the form disappears each time that flag is
  // raised.
  return isLoading ? <LoadingWidget fullHeight /> : <BankCard bloc={bloc} />
}

/**
 * The card comes from the user and not from the settings bloc, so a saved or deleted card shows
 * here once the user's bank_info has changed.
 */
function BankCard({ bloc }: { bloc: AffiliateSettingBloc }) {
  const text = useRewardText()
  const card = useBloc(locator().user, ({ user }) => user?.bank_info)
  const { isFormVisible, isSubmitting, isDeleting, errorMessage } = useBloc(bloc, bloc => ({
    isFormVisible: bloc.isFormVisible,
    isSubmitting: bloc.isSubmitting,
    isDeleting: bloc.isDeleting,
    errorMessage: bloc.errorMessage,
  }))
  // The form keeps what was typed while it is closed.
  const [typed, setTyped] = useHeldState<TypedCard>('typed card', { iban: '', name: '' })
  // Opening the form with a card on file fills it from that card, replacing what was typed
  // earlier; a missing part becomes an empty string, which the fields need. Without a card the
  // earlier typing stays, and closing never touches it. The filling comes first so that the form
  // appears with the right values.
  const toggleForm = () => {
    if (card && !isFormVisible) setTyped({ iban: card.iban ?? '', name: card.name ?? '' })
    bloc.showForm(!isFormVisible)
  }
  // Nothing is deleted until the question, which shows the card in full view, has been answered
  // with yes. The check on the card also tells the compiler that there is one to show.
  const remove = async () => {
    if (!card) return
    const isSure = await confirmRemoval({
      title: text('confirm_delete_iban_title'),
      shown: <UserBankCardComponent card={card} />,
    })
    if (isSure) await bloc.deleteBankInfo()
  }
  // One element with two places: inside the form while it is open, and below it when it is closed,
  // so that a failed deletion is seen too. Without an error it is falsy and draws nothing.
  const trouble = errorMessage && (
    <p role="alert" className={styles.trouble}>
      {text(errorMessage)}
    </p>
  )
  // Sending and deleting keep out of each other's way. The edit button is off during both, the
  // delete button is off while sending and shows its own waiting, and the form is off while
  // deleting. The card's container needs a card and a closed form to be visible.
  return (
    <div className={styles.page}>
      <h2 className={styles.title}>{text('affiliate_add_iban_card')}</h2>
      <p>{text('affiliate_add_iban_desc')}</p>
      <p className={styles.hint}>{text('affiliate_safe_information')}</p>
      <div className={styles.actions}>
        <FilledButtonTavikComponent
          label={text(card ? 'edit_card_iban' : 'affiliate_add_a_card')}
          trailing={<CustomAssetPicture asset={card ? 'ic_edit' : 'ic_add'} size={18} />}
          backgroundColor={isFormVisible ? '#595959' : undefined}
          enabled={!isSubmitting && !isDeleting}
          onPressed={toggleForm}
        />
        {card && (
          <OutlineButtonTavikComponent
            label={text('delete_card_iban')}
            icon={<CustomAssetPicture asset="ic_delete" size={18} />}
            enabled={!isSubmitting}
            isLoading={isDeleting}
            onPressed={remove}
          />
        )}
      </div>
      <ClearAnimatedContainer visible={Boolean(card) && !isFormVisible}>
        {card && (
          <div className={styles.place}>
            <UserBankCardComponent card={card} />
          </div>
        )}
      </ClearAnimatedContainer>
      <ClearAnimatedContainer visible={isFormVisible}>
        <BankCardForm
          typed={typed}
          onTyped={setTyped}
          enabled={!isDeleting}
          isWaiting={isSubmitting}
          trouble={trouble}
          onSubmit={() => void bloc.submitBankInfo(typed.name, typed.iban)}
        />
      </ClearAnimatedContainer>
      {!isFormVisible && trouble}
      <AffiliateHelp />
    </div>
  )
}

/*
 * Asks in a dialog whether a bank card shall be removed, and turns the answer into a boolean. The
 * dialog's `close` is handed to the modal as `onAnswer`, so the value of the pressed button
 * becomes the awaited result. A dialog that ends without a value counts as false. Nothing is
 * removed here: that is left to the caller.
 */
import type { BankInfo } from 'shared/models/User.ts'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { ButtonPair } from '../../components/Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikCompoent } from '../../components/Buttons/ElevatedButtonTavikCompoent.tsx'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../../components/Sheets/TitledSheet.tsx'
import { UserBankCardComponent } from './UserBankCardComponent.tsx'

/** Whether the user is sure that their bank card shall go. */
export const confirmCardRemoval = async (card: BankInfo): Promise<boolean> =>
  (await showAdaptiveDialog<boolean>(close => <DeleteIbanConfirmationModal card={card} onAnswer={close} />)) ?? false

/**
 * Shows the card itself, so the user sees which one is meant. The icons belong to the answers and
 * not to the removal: `ic_remove` stands on the button that answers false and keeps the card.
 */
function DeleteIbanConfirmationModal({ card, onAnswer }: { card: BankInfo; onAnswer: (isSure: boolean) => void }) {
  const text = useRewardText()
  return (
    <TitledSheet title={text('confirm_delete_iban_title')}>
      <UserBankCardComponent card={card} />
      <ButtonPair>
        <ElevatedButtonTavikCompoent
          label={text('forget_it')}
          icon={<CustomAssetPicture asset="ic_remove" size={18} />}
          onPressed={() => onAnswer(false)}
        />
        <OutlineButtonTavikComponent
          label={text('yes_i_am_sure')}
          icon={<CustomAssetPicture asset="ic_single_accept" size={18} />}
          onPressed={() => onAnswer(true)}
        />
      </ButtonPair>
    </TitledSheet>
  )
}

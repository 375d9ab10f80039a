/*
 * Asks whether the profile picture shall be removed and gives the answer as a promise of a
 * boolean. confirmAvatarRemoval opens the dialog and passes its close function on as onAnswer, so
 * a press on either button closes the dialog and settles the promise in one step. Closing it
 * without an answer yields no value, which `?? false` turns into a no: the picture goes only after
 * an explicit yes.
 */
import { useText } from 'material_app/utils/texts.ts'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikCompoent } from '../Buttons/ElevatedButtonTavikCompoent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { UserAvatar } from '../Pictures/UserAvatar.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import styles from './DeleteAvatarWarningDialog.module.css'

/** Whether the user is sure that their picture shall go. */
export const confirmAvatarRemoval = async (): Promise<boolean> =>
  (await showAdaptiveDialog<boolean>(close => <DeleteAvatarWarningDialog onAnswer={close} />)) ?? false

/**
 * Shows the current picture, so the user sees what would be lost.
 */
function DeleteAvatarWarningDialog({ onAnswer }: { onAnswer: (isSure: boolean) => void }) {
  const text = useText()
  return (
    <TitledSheet title={text('delete_avatar_title')}>
      <div className={styles.dialog}>
        <p className={styles.description}>{text('delete_avatar_description')}</p>
        <UserAvatar radius={50} />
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
      </div>
    </TitledSheet>
  )
}

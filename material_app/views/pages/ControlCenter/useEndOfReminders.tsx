/*
 * Gives a page a function that warns before reminders are ended. It opens the dialog, waits for
 * one of three answers, switches reminders off only after a clear yes, and then closes the page
 * for a yes or for the title's button. With any other outcome the page stays open and the caller
 * goes on after its await, for example to undo a change.
 */
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { ButtonPair } from '../../components/Buttons/ButtonPair.tsx'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../../components/Sheets/TitledSheet.tsx'
import styles from './ControlCenter.module.css'

/** "leave": the warning was closed by the button in its title, which closes the page below too. */
type Answer = 'sure' | 'leave' | 'stay'

/** Asks whether the reminders shall end. The page is left unless the user wants to go on with it. */
export function useEndOfReminders(): () => Promise<void> {
  // This one closes the page. The parameter of the same name in the dialog's callback closes only
  // the dialog and carries the answer.
  const { close } = usePage()
  return async () => {
    const answer = await showAdaptiveDialog<Answer>(close => <CancelNotifWarningDialog onAnswer={close} />)
    // Not awaited, so the page closes at once and does not wait for the account to answer.
    if (answer === 'sure') void locator().controlCenter.saveSettings({ reminder: false })
    if (answer === 'sure' || answer === 'leave') close()
  }
}

/**
 * Knows nothing about settings or pages; it only reports which way the user left it.
 */
function CancelNotifWarningDialog({ onAnswer }: { onAnswer: (answer: Answer) => void }) {
  const text = useText()
  // The filled button keeps the reminders and the outlined one ends them, so the more prominent
  // choice changes nothing.
  const buttons = (
    <ButtonPair>
      <FilledButtonTavikComponent
        label={text('forget_it')}
        leading={<CustomAssetPicture asset="ic_remove" size={19} />}
        width={Number.POSITIVE_INFINITY}
        onPressed={() => onAnswer('stay')}
      />
      <OutlineButtonTavikComponent
        label={text('yes_i_am_sure')}
        icon={<CustomAssetPicture asset="ic_single_accept" size={19} />}
        onPressed={() => onAnswer('sure')}
      />
    </ButtonPair>
  )
  return (
    <TitledSheet title={text('leitner')} onClose={() => onAnswer('leave')} footer={buttons}>
      <p className={styles.warning}>{text('cancel_notification_warning_title')}</p>
    </TitledSheet>
  )
}

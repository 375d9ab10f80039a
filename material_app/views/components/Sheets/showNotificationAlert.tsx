/*
 * Puts a question with two buttons in front of the page and turns the way it is left into a
 * boolean. The first button closes it with true; the second closes it without a result, which
 * counts as false, just like Escape or a press outside.
 */
import { useText } from 'material_app/utils/texts.ts'
import { Heading } from 'react-aria-components'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './AlertSheet.module.css'
import { askForNotifications } from './askForNotifications.tsx'
import { showAdaptiveDialog } from './showAdaptiveDialog.ts'
import { useCloseSheet } from './useCloseSheet.ts'

interface Props {
  title: string
  /**
   * Closes the sheet as well, since it hands true to its `close`.
   */
  onNotify: () => void
}

/** Asks whether the user wants to hear of what is new. */
export const showNotificationAlert = async (title: string): Promise<boolean> =>
  (await showAdaptiveDialog<boolean>(close => <NotificationAlertSheet title={title} onNotify={() => close(true)} />)) ??
  false

function NotificationAlertSheet({ title, onNotify }: Props) {
  const text = useText()
  // Taken from the overlay around this view. Where there is none, calling it does nothing.
  const close = useCloseSheet()
  // The asking is started but not waited for, so the sheet closes at once. The caller's true means
  // that the user pressed the button, not that notifications were allowed.
  const notify = () => {
    void askForNotifications()
    onNotify()
  }
  return (
    <div className={styles.sheet}>
      <Heading slot="title" className={styles.title}>
        {title}
      </Heading>
      <ButtonPair height={48}>
        <FilledButtonTavikComponent
          label={text('notify_me')}
          leading={<CustomAssetPicture asset="ic_bell" size={19} />}
          width={Number.POSITIVE_INFINITY}
          onPressed={notify}
        />
        <OutlineButtonTavikComponent
          labelWidget={<span className={styles.confirm}>{text('never_notify')}</span>}
          icon={<CustomAssetPicture asset="ic_bell_slash" size={19} className={styles.confirm} />}
          onPressed={close}
        />
      </ButtonPair>
    </div>
  )
}

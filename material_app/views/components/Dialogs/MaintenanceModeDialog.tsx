/*
 * Draws the body of a maintenance dialog: a picture, a title, a description and up to two buttons.
 * It keeps no state: the texts come from `useText`, and what a press does is left to the two
 * callbacks of whoever opens it. Trying again calls `onRetry` alone, so that callback has to close
 * the dialog too.
 */
import picture from 'material_app/assets/Images/img_maintenance_mode.svg'
import { launchExternalUrl } from 'material_app/utils/launchExternalUrl.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Heading } from 'react-aria-components'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import styles from './MaintenanceModeDialog.module.css'

interface Props {
  /** Closes the dialog and tries again. */
  onRetry: () => void
  onClose: () => void
}

/** The backend is closed for a while. */
export function MaintenanceModeDialog({ onRetry, onClose }: Props) {
  const text = useText()
  // The support button is rendered only when the environment has a non-empty address, so
  // `openSupport` can't run without one.
  const { supportChannelUrl } = currentEnvironment()
  // The dialog is told to close first. Nothing is awaited in between, so the address is still
  // opened within the user's own press.
  const openSupport = () => {
    onClose()
    launchExternalUrl(supportChannelUrl)
  }
  return (
    <div className={styles.dialog}>
      <span className={styles.close}>
        <TapTavikComponent onTap={onClose}>{text('close')}</TapTavikComponent>
      </span>
      <img src={picture} alt="" width={243} height={243} className={styles.picture} />
      <Heading slot="title" className={styles.title}>
        {text('maintenance_mode_title')}
      </Heading>
      <p className={styles.description}>{text('maintenance_mode_description')}</p>
      <ButtonPair>
        {supportChannelUrl && (
          <ElevatedButtonTavikComponent
            label={text('support')}
            backgroundColor="var(--support-background)"
            foregroundColor="var(--text)"
            onPressed={openSupport}
          />
        )}
        <OutlineButtonTavikComponent
          labelWidget={<span className={styles.retry}>{text('try_again')}</span>}
          onPressed={onRetry}
        />
      </ButtonPair>
    </div>
  )
}

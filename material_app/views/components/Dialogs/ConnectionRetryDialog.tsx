/*
 * Tells the user that calls found no connection and lets them try again or go offline. The dialog
 * does not close itself: the owner does so, after onRetry has reported success or onOffline was
 * called. In between it keeps whether a retry is running and how many have failed.
 */
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { Heading } from 'react-aria-components'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './ConnectionRetryDialog.module.css'

interface Props {
  /** True when nothing has to wait any longer: the dialog then closes. */
  onRetry: () => Promise<boolean>
  onOffline: () => void
}

/** Asks what to do about calls that found no connection. */
export function ConnectionRetryDialog({ onRetry, onOffline }: Props) {
  const text = useText()
  // On phones the retry button goes without its icon.
  const isPhone = useScreen().kind === 'mobile'
  const [isRetrying, setRetrying] = useState(false)
  // Counts failed retries, not presses: two failures and then a success leave it at 2. At 0 the
  // line about it is absent.
  const [retryCount, setRetryCount] = useState(0)
  const retry = async () => {
    setRetrying(true)
    // The updater form adds to the current count, not to the one that this render saw before the
    // wait.
    if (!(await onRetry())) setRetryCount(count => count + 1)
    setRetrying(false)
  }
  return (
    <div className={styles.dialog}>
      <WifiPicture />
      <Heading slot="title" className={styles.title}>
        {text('internet_connection_error')}
      </Heading>
      <p className={styles.message}>{text('internet_connection_error_msg')}</p>
      {retryCount > 0 && (
        <p className={styles.count} role="status">
          {text('retry_count', { count: retryCount })}
        </p>
      )}
      <ButtonPair height={48}>
        <FilledButtonTavikComponent
          label={text('try_again')}
          leading={isPhone ? undefined : <CustomAssetPicture asset="ic_retry" size={18} />}
          isLoading={isRetrying}
          onPressed={retry}
          width={Number.POSITIVE_INFINITY}
        />
        <OutlineButtonTavikComponent label={text('offline_mode')} onPressed={onOffline} />
      </ButtonPair>
    </div>
  )
}

/**
 * A dot with three arcs around the same centre at (100, 140). The first arc starts 28 left and 28
 * above it, and √(28² + 28²) ≈ 40 is its radius; 71 and 102 follow from 50 and 72 in the same way.
 */
const WifiPicture = () => (
  <svg className={styles.picture} viewBox="0 0 200 200" aria-hidden="true">
    <circle cx="100" cy="140" r="10" />
    <path d="M72 112a40 40 0 0 1 56 0" />
    <path d="M50 90a71 71 0 0 1 100 0" />
    <path d="M28 68a102 102 0 0 1 144 0" />
  </svg>
)

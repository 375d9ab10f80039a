import { pushService } from 'shared/platform/pushService.ts'
import { showAdaptiveDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../views/components/Sheets/TitledSheet.tsx'
import { FirebaseProvider } from './firebase/FirebaseProvider.ts'
import { translate } from './texts.ts'

/**
 * Call it from a tap that wants to hear of something, and don't wait for it. After a "no" browsers never ask again: the
 * user then learns how to take it back.
 */
export async function askForNotifications(): Promise<void> {
  if (
    !pushService.isAvailable() ||
    pushService.isAllowed() ||
    (await FirebaseProvider.allowNotifications()) ||
    !pushService.isRefused()
  )
    return
  void pushService.onAllowed(() => void FirebaseProvider.findDeviceToken())
  await showAdaptiveDialog(() => (
    <TitledSheet title={translate('notifications_are_blocked')}>
      <p style={{ paddingBottom: 32, lineHeight: 1.7, textWrap: 'pretty' }}>
        {translate('notifications_are_blocked_desc')}
      </p>
    </TitledSheet>
  ))
}

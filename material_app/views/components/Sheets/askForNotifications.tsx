import { FirebaseProvider } from 'material_app/utils/firebase/FirebaseProvider.ts'
import { translate } from 'material_app/utils/texts.ts'
import { pushService } from 'shared/platform/pushService.ts'
import { showAdaptiveDialog } from './showAdaptiveDialog.ts'
import { TitledSheet } from './TitledSheet.tsx'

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

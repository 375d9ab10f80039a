import { type CallFailure, isMaintenance } from 'shared/resources/CallFailure.ts'
import type { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { downloadTab } from '../router/entries.ts'
import { currentRootSegment } from '../router/navigation.ts'
import { ConnectionRetryDialog } from '../views/components/Dialogs/ConnectionRetryDialog.tsx'
import { MaintenanceModeDialog } from '../views/components/Dialogs/MaintenanceModeDialog.tsx'
import { showAdaptiveDialog, showAppDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { locator } from './locator.ts'

/** Shows the dialog that decides about calls without a connection, or in front of a closed backend. */
export function askAboutWaitingCalls(calls: WaitingCalls): void {
  let isAsking = false
  calls.ask = failure => {
    // The calls that led to the question may have been cancelled since.
    if (isAsking) return true
    // Downloaded videos need no connection.
    if (!isMaintenance(failure) && currentRootSegment() === 'downloadManagement') return false
    const asked = isMaintenance(failure) ? askInMaintenance(calls) : askWithoutConnection(calls, failure)
    isAsking = true
    asked.finally(() => {
      isAsking = false
      // However the dialog is left: what still waits has waited in vain.
      calls.giveUp()
    })
    return true
  }
}

async function askWithoutConnection(calls: WaitingCalls, { kind }: CallFailure): Promise<void> {
  const { connection, root, user } = locator()
  connection.setConnectionError(true)
  const isSlow = kind === 'timeout'
  const choice = await showAppDialog<'online' | 'offline'>(
    close => (
      <ConnectionRetryDialog
        title={isSlow ? 'connection_timeout' : 'internet_connection_error'}
        message={isSlow ? 'connection_timeout_msg' : 'internet_connection_error_msg'}
        onRetry={async () => {
          const isOnline = await calls.retry()
          if (isOnline) close('online')
          return isOnline
        }}
        onOffline={() => close('offline')}
      />
    ),
    { barrierDismissible: false },
  )
  if (choice === 'online') connection.setConnectionError(false)
  // Without a session there are no downloads: the page stays as it is, with what was typed.
  if (choice === 'offline' && user.token) await root.selectTab(downloadTab)
}

async function askInMaintenance(calls: WaitingCalls): Promise<void> {
  const again = await showAdaptiveDialog<boolean>(close => (
    <MaintenanceModeDialog onRetry={() => close(true)} onClose={() => close()} />
  ))
  if (again && !(await calls.retry())) await askInMaintenance(calls)
}

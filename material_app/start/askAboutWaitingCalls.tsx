import { isMaintenance } from 'shared/resources/CallFailure.ts'
import type { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { pause } from 'shared/utils/pause.ts'
import { downloadTab } from '../router/entries.ts'
import { currentRootSegment, pageStack } from '../router/navigation.ts'
import { ConnectionRetryDialog } from '../views/components/Dialogs/ConnectionRetryDialog.tsx'
import { MaintenanceModeDialog } from '../views/components/Dialogs/MaintenanceModeDialog.tsx'
import { showAdaptiveDialog, showAppDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { keepAsking } from './keepAsking.ts'
import { locator } from './locator.ts'

/** The user has read that the backend is closed. Until it answers again, each page says so itself. */
let isMaintenanceKnown = false

/** Whoever tries again is told again. */
export const tellOfMaintenanceAgain = (): void => {
  isMaintenanceKnown = false
}

/** Tells of each call that went through: what was lost before may be asked for again. */
export const backendAnswers = new EventTarget()

/** Shows the dialog that decides about calls without a connection, or in front of a closed backend. */
export function askAboutWaitingCalls(calls: WaitingCalls): void {
  /** The page over which the question lies. */
  let askedOn: string | undefined
  calls.answered = () => {
    tellOfMaintenanceAgain()
    backendAnswers.dispatchEvent(new Event('answer'))
  }
  calls.ask = failure => {
    const { id: pageId } = pageStack().top
    // A page that has come over the question shows what it lacks by itself.
    if (askedOn !== undefined) return askedOn === pageId
    // Downloaded videos need no connection.
    const isUnwanted = isMaintenance(failure) ? isMaintenanceKnown : currentRootSegment() === 'downloadManagement'
    if (isUnwanted || locator().connection.isWatchingKeptFilm) return false
    askedOn = pageId
    const asked = isMaintenance(failure) ? askInMaintenance(calls, pageId) : askWithoutConnection(calls, pageId)
    asked.finally(() => {
      askedOn = undefined
      // However the dialog is left: what still waits has waited in vain.
      calls.giveUp()
    })
    return true
  }
}

async function askWithoutConnection(calls: WaitingCalls, pageId: string): Promise<void> {
  const { root, user, connection } = locator()
  const listening = new AbortController()
  const stopAsking = keepAsking(() => pageStack().top.id === pageId)
  const choice = await showAppDialog<'online' | 'offline'>(
    close => {
      const retry = async () => {
        const isOnline = await calls.retry()
        if (isOnline) close('online')
        return isOnline
      }
      addEventListener('online', () => void retryPatiently(retry, listening.signal), listening)
      backendAnswers.addEventListener('answer', () => void retry(), listening)
      return <ConnectionRetryDialog onRetry={retry} onOffline={() => close('offline')} />
    },
    { barrierDismissible: false, pageId },
  )
  listening.abort()
  stopAsking()
  if (choice === 'online') void connection.fetchBoot()
  // Without a session there are no downloads. There, and with the first questions, the page stays with what was typed.
  if (choice === 'offline' && user.token && currentRootSegment() !== 'additionalInformation')
    await root.openTab(downloadTab)
}

/** The browser may say that there is a connection a little before the first call gets through. */
async function retryPatiently(retry: () => Promise<boolean>, over: AbortSignal): Promise<void> {
  for (const time of [0, 2000, 3000]) {
    await pause(time)
    if (over.aborted || (await retry())) return
  }
}

async function askInMaintenance(calls: WaitingCalls, pageId: string): Promise<void> {
  const again = await showAdaptiveDialog<boolean>(
    close => <MaintenanceModeDialog onRetry={() => close(true)} onClose={() => close()} />,
    { pageId },
  )
  if (!again) isMaintenanceKnown = true
  else if (!(await calls.retry())) await askInMaintenance(calls, pageId)
}

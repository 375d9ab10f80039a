import type { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { type DownloadMessage, downloads } from '../blocs/downloads/DownloadsBloc.ts'
import type { DownloadRequest } from '../blocs/downloads/serveDownloads.ts'
import { followAppLifecycle } from '../utils/appLifecycle.ts'
import { translate } from '../utils/texts.ts'
import {
  showDownloadFileNotFoundBanner,
  showDownloadStartedBanner,
  showViewMiniBanner,
} from '../views/components/Banners/showMiniBanner.tsx'
import { FreeSpaceWarningSheet } from '../views/components/Downloads/FreeSpaceWarningSheet.tsx'
import { showAdaptiveDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { locator } from './locator.ts'

let isWarning = false

async function warnOfSpace(): Promise<void> {
  if (isWarning) return
  isWarning = true
  await showAdaptiveDialog(() => (
    <FreeSpaceWarningSheet title="low_device_space_title" message="low_device_space_desc" />
  ))
  isWarning = false
}

const messages: { readonly [message in DownloadMessage]?: (task: DownloaderTaskInfo | undefined) => unknown } = {
  added: task => showDownloadStartedBanner(() => task && downloads.pause(task)),
  queued: () => showViewMiniBanner('media_added_to_queue'),
  stillQueued: () => showViewMiniBanner('media_added_to_queue'),
  alreadyWaiting: () => showViewMiniBanner('previous_video_downloading'),
  alreadyThere: () => showViewMiniBanner('media_downloaded_successfully'),
  failed: () => showViewMiniBanner('download_failed_message'),
  noSpace: warnOfSpace,
  full: warnOfSpace,
  filesGone: showDownloadFileNotFoundBanner,
}

const askWorker = (request: DownloadRequest) => navigator.serviceWorker.controller?.postMessage(request)

/** Downloads go on with the app, and tell their user wherever they are. To be called when the first screen is there. */
export function followDownloads(): void {
  if (!keptFiles.isAvailable) return
  downloads.onMessage = (message, task) => {
    // They stay on the device and go on without a user, who finds them as they are after the next sign-in.
    if (locator().user.token) void messages[message]?.(task)
  }
  downloads.onReady = ({ name = '' }) => askWorker({ download: 'ready', name, notice: translate('download_ready') })
  addEventListener('pagehide', () => {
    if (downloads.leave()) askWorker({ download: 'rest', notice: translate('download_ready') })
  })
  addEventListener('pageshow', ({ persisted }) => persisted && downloads.comeBack())
  // A page that phones freeze while it is out of sight would keep the other tabs waiting.
  document.addEventListener('freeze', () => downloads.leave())
  document.addEventListener('resume', () => downloads.comeBack())
  void downloads.start()
  const tellPlaces = () => void downloads.tellPlaces()
  tellPlaces()
  addEventListener('online', tellPlaces)
  followAppLifecycle({ resumed: tellPlaces })
}

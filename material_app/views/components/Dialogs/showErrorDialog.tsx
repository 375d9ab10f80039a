import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { ErrorDialog } from './ErrorDialog.tsx'

let isShowing = false

/** One at a time: several calls often fail for the same reason. */
export async function showErrorDialog(message: string): Promise<void> {
  if (isShowing) return
  isShowing = true
  try {
    await showAppDialog(close => <ErrorDialog message={message} onClose={close} />, { label: message })
  } finally {
    isShowing = false
  }
}

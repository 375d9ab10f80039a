import { pageStack } from 'material_app/router/navigation.ts'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { ErrorDialog } from './ErrorDialog.tsx'

/** The pages that show one. A push may have led to another page meanwhile. */
const telling = new Set<string>()

/** One at a time on each page: several calls often fail for the same reason. */
export async function showErrorDialog(message: string): Promise<void> {
  const { id } = pageStack().top
  if (telling.has(id)) return
  telling.add(id)
  try {
    await showAppDialog(close => <ErrorDialog message={message} onClose={close} />, { label: message })
  } finally {
    telling.delete(id)
  }
}

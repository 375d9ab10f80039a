import type { FeedbackSubject } from 'material_app/models/FeedbackSubject.ts'
import { heldStates } from 'material_app/router/heldStates.ts'
import type { FeedbackReportSource } from 'shared/models/Report.ts'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { FeedbackDialog } from './FeedbackDialog.tsx'

/** See `features.giveFeedback`. */
export async function giveFeedback(
  source: FeedbackReportSource,
  subject: FeedbackSubject,
  pageId: string,
): Promise<void> {
  const draft = `feedback ${source}`
  const dialog = (close: () => void) => (
    <FeedbackDialog source={source} subject={subject} draft={draft} onClose={close} />
  )
  await showAppDialog(dialog, { pageId })
  // A reload leaves it there, but whoever closes the dialog is done with it.
  heldStates.drop(pageId, draft)
}

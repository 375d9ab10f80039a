import type { FeedbackSubject } from 'material_app/models/FeedbackSubject.ts'
import type { FeedbackReportSource } from 'shared/models/Report.ts'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { FeedbackDialog } from './FeedbackDialog.tsx'

/** See `features.giveFeedback`. */
export const giveFeedback = (source: FeedbackReportSource, subject: FeedbackSubject, pageId: string): Promise<void> =>
  showAppDialog(close => <FeedbackDialog source={source} subject={subject} onClose={close} />, { pageId })

/*
 * Makes a fresh `ReportBloc` for one report, shows the sheet over it and waits until the dialog
 * has settled. Sheet and caller share that bloc, so the result is read from it and not from the
 * dialog.
 */
import { ReportBloc } from 'material_app/blocs/social/ReportBloc.ts'
import type { FeedbackReportSource, ReportedItem, ReportSheetOpenPath } from 'shared/models/Report.ts'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { ReportSheet } from './ReportSheet.tsx'

/** See `features.report`. */
export async function report(
  item: ReportedItem,
  source: FeedbackReportSource,
  path: ReportSheetOpenPath | undefined,
  pageId: string,
): Promise<boolean> {
  const bloc = new ReportBloc(item, source, path, pageId)
  await showAdaptiveDialog(close => <ReportSheet bloc={bloc} onSent={close} />, { pageId })
  return bloc.answered
}

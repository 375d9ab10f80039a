import { enumeration, list, type MemberOf } from './fields.ts'
import { anyText } from './looseFields.ts'
import type { Media } from './Media.ts'
import { mediaInfo } from './mediaInfo.ts'
import { type RecordOf, record } from './record.ts'

export const ReportItemType = enumeration('ReportItemType', [
  'app',
  'category',
  'comment',
  'episode',
  'leitner',
  'movie',
  'question',
  'stream',
  'word',
])
export type ReportItemType = MemberOf<typeof ReportItemType>

/** Where a report or a feedback was begun, as the statistics call it. */
export type FeedbackReportSource =
  | 'toolbarAction'
  | 'userMenu'
  | 'examNearEnd'
  | 'videoPlaybackCompletion'
  | 'seriesPlaybackEnd'
  | 'playerReportFallback'
  | 'playerReportControl'
  | 'playerOptionsReport'
  | 'categoryItemMenu'
  | 'wordItemMenu'
  | 'wordInfoPage'
  | 'leitnerItemMenu'
  | 'commentItemMenu'
  | 'examQuestionButton'
  | 'examResultReport'
  | 'streamVideoMenu'
  | 'seriesEpisodeMenu'

/** Reports on the app as a whole go the way of feedback. */
export type ReportSheetOpenPath = 'generalInApp' | 'specificMedia'

/** What a report is about, and what the user says of it. */
export interface ReportedItem {
  readonly type?: ReportItemType
  readonly id: string
  readonly reasons?: readonly string[]
  readonly description?: string
  readonly photo?: Blob
}

/** Seasons, series and channels as such have no kind of report. */
export function reportedItemFromMedia(media: Media): ReportedItem {
  const { type, mediaId } = mediaInfo(media)
  return { type: ReportItemType.fromText(type), id: String(mediaId) }
}

/** The reasons to choose from. */
export const ReportReasonItemsData = record('ReportReasonItemsData', { items: list(anyText).or([]) })
export type ReportReasonItemsData = RecordOf<typeof ReportReasonItemsData>

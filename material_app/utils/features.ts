import type { ComponentType, FunctionComponent } from 'react'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import type { NotificationActionType, NotificationDataModel } from 'shared/models/Notification.ts'
import type { FeedbackReportSource, ReportedItem, ReportSheetOpenPath } from 'shared/models/Report.ts'
import type { StartExamArguments } from '../models/Arguments/StartExamArguments.ts'
import type { SharableItem } from '../models/SharableItem.ts'
import type { HeaderFeatures } from '../views/components/AppBars/headerFeatures.ts'

/** Sheets that other features open in the player. */
export type PlayerSheetSlot = 'comments' | 'report' | 'share'

/** What the frame of the app takes from the features inside it. What is missing neither shows nor happens. */
export interface Features extends HeaderFeatures {
  /** The sheets with which the affiliate programme greets those who tap one of its notifications. */
  readonly notificationSheets?: {
    readonly [action in NotificationActionType]?: ComponentType<{ data: NotificationDataModel }>
  }
  /** Offers the box that somebody shared by this link. Resolves when the user has decided. */
  readonly openSharedBox?: (link: string) => Promise<void>
  /** Each has its entry in the player once it exists. */
  readonly playerSheets: { readonly [name in PlayerSheetSlot]?: FunctionComponent }
  /** Explains the buttons around the captions at the first visit. */
  readonly showPlayerHints?: () => void
  /**
   * Asks first whether there are words, and says so when there are none. `from` names the control in the statistics.
   * Resolves when the user has come back from the exam.
   */
  readonly startExam?: (start: StartExamArguments, from?: string) => Promise<void>
  /** Lets the user pass something on to others. */
  readonly share?: (item: SharableItem) => Promise<void>
  /**
   * Asks what is wrong with something. Resolves once the backend has answered, also when the sheet was closed meanwhile;
   * false: nothing was sent, or it was refused.
   */
  readonly report?: (item: ReportedItem, source: FeedbackReportSource, path?: ReportSheetOpenPath) => Promise<boolean>
  /** Lets the user make a category in a word box. Resolves with nothing when they turned away. */
  readonly createCategory?: (leitnerId: number) => Promise<LeitnerCategory | undefined>
}

/** Filled when the app starts, so that whoever asks for a feature need not load it: see `installFeatures.ts`. */
export const features: Features = { playerSheets: {} }

import type { ComponentType, FunctionComponent } from 'react'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import type { NotificationActionType, NotificationDataModel } from 'shared/models/Notification.ts'
import type { FeedbackReportSource, ReportedItem, ReportSheetOpenPath } from 'shared/models/Report.ts'
import type { StartExamArguments } from '../models/Arguments/StartExamArguments.ts'
import type { FeedbackSubject } from '../models/FeedbackSubject.ts'
import type { SharableItem } from '../models/SharableItem.ts'

/** Sheets that other features open in the player. */
export type PlayerSheetSlot = 'comments' | 'report' | 'share'

/** What views and blocs ask of other features, whose code comes when it is first needed. */
export interface Features {
  /** Asks what the user thinks of the app, a title or an exam. Resolves when they have answered or turned away. */
  readonly giveFeedback: (source: FeedbackReportSource, about?: FeedbackSubject) => Promise<void>
  readonly openMenu: () => Promise<void>
  /** Shows the help centre beside the element with this id, until the user has left it. */
  readonly openHelpCenter: (targetKey: string) => Promise<void>
  /** The sheets with which the affiliate programme greets those who tap one of its notifications. */
  readonly notificationSheets: {
    readonly [action in NotificationActionType]?: ComponentType<{ data: NotificationDataModel }>
  }

  /** Offers the box that somebody shared by this link. Resolves when the user has decided. */
  readonly openSharedBox: (link: string) => Promise<void>
  readonly playerSheets: Readonly<Record<PlayerSheetSlot, FunctionComponent>>
  /**
   * Asks first whether there are words, and says so when there are none. `from` names the control in the statistics.
   * `showAdminLeitner` shows the ready-made boxes where their page is open already. Resolves when the user has come back
   * from the exam.
   */
  readonly startExam: (start: StartExamArguments, from?: string, showAdminLeitner?: () => void) => Promise<void>
  /** Lets the user pass something on to others. */
  readonly share: (item: SharableItem) => Promise<void>
  /**
   * Asks what is wrong with something. Resolves once the backend has answered, also when the sheet was closed meanwhile;
   * false: nothing was sent, or it was refused.
   */
  readonly report: (item: ReportedItem, source: FeedbackReportSource, path?: ReportSheetOpenPath) => Promise<boolean>
  /** Lets the user make a category in a word box. Resolves with nothing when they turned away. */
  readonly createCategory: (leitnerId: number) => Promise<LeitnerCategory | undefined>
}

/** Filled by `installFeatures` before the first page shows. */
export const features = {} as Features

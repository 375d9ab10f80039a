import type { ComponentType, FunctionComponent } from 'react'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import type { Media } from 'shared/models/Media.ts'
import type { NotificationActionType, NotificationDataModel } from 'shared/models/Notification.ts'
import type { ReportedItem } from 'shared/models/Report.ts'
import type { ShareItem } from 'shared/models/Share.ts'
import type { StartExamArguments } from '../models/Arguments/StartExamArguments.ts'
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
  /** Asks how the viewer liked a title, or a series after its last episode. */
  readonly askForFeedback?: (media: Media, after: 'video' | 'series') => void
  /**
   * Asks first whether there are words, and says so when there are none. `from` names the control in the statistics.
   * Resolves when the user has come back from the exam.
   */
  readonly startExam?: (start: StartExamArguments, from: string) => Promise<void>
  /** Asks, near its end, how the user likes the exam. */
  readonly askForExamFeedback?: (start: StartExamArguments) => void
  /** Lets the user pass something on to others. */
  readonly share?: (item: ShareItem) => void
  /** Asks what is wrong with something. */
  readonly report?: (item: ReportedItem) => void
  /** Lets the user make a category in a word box. Resolves with nothing when they turned away. */
  readonly createCategory?: (leitnerId: number) => Promise<LeitnerCategory | undefined>
}

/** Filled when the app starts, so that whoever asks for a feature need not load it: see `installFeatures.ts`. */
export const features: Features = { playerSheets: {} }

import type { FeedbackSubject } from 'material_app/models/FeedbackSubject.ts'
import { type ComponentType, createContext, type ReactNode } from 'react'
import type { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { FeedbackReportSource } from 'shared/models/Report.ts'

interface NotificationCounter extends Bloc {
  readonly newNotificationCount: number
  fetchNotificationTypes(): Promise<void>
}

/** What other features put into the headers of the pages. What is missing does not show. */
export interface HeaderFeatures {
  /** The user's picture, as a circle of this radius. */
  readonly avatar?: (radius: number) => ReactNode
  readonly notifications?: NotificationCounter
  /** Asks what the user thinks of the app, a title or an exam. Resolves when they have answered or turned away. */
  readonly giveFeedback?: (source: FeedbackReportSource, about?: FeedbackSubject) => Promise<void>
  readonly openMenu?: () => void
  /** Shows the help centre beside the element with this id, until the user has left it. */
  readonly openHelpCenter?: (targetKey: string) => Promise<void>
  readonly AffiliateGift?: ComponentType<{ onTap: () => void }>
}

export const HeaderFeaturesContext = createContext<HeaderFeatures>({})

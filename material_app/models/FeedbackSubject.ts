import type { Media } from 'shared/models/Media.ts'
import type { StartExamArguments } from './Arguments/StartExamArguments.ts'

/** What feedback is about, if not the app as a whole. */
export interface FeedbackSubject {
  readonly media?: Media
  readonly exam?: StartExamArguments
  /** Shows what others say of the media. */
  readonly openComments?: () => void
  /** The page that asks, where it asks late: otherwise the one that is seen now. */
  readonly pageId?: string
}

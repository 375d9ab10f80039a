/*
 * Picks the card for a notice by its type, action and content type. The checks run from top to
 * bottom and the first that fits wins, so a reply is found before the content type counts.
 */
import type { NotificationModel } from 'shared/models/Notification.ts'

export type CardKind = 'reply' | 'media' | 'userName' | 'update' | 'box' | 'review' | 'feature'

/** Nothing: a notice that this release can't show. */
export function cardKindOf({ type, data }: NotificationModel): CardKind | undefined {
  const { action = 'none', contentType } = data
  const isInfo = data.notificationType === 'info'
  if (type.toLowerCase() === 'media' && action === 'comment_reply') return 'reply'
  if (isInfo && ['series', 'stream', 'movie'].includes(action)) return 'media'
  // Content types other than 'firebase' are kinds themselves. The checks below are for 'firebase'
  // alone.
  if (contentType !== 'firebase') return contentType
  if (isInfo && action === 'new_leitner') return 'box'
  if (action === 'leitner_review') return 'review'
  return action === 'topic_notification' ? 'feature' : undefined
}

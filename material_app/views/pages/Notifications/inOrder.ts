import type { NotificationModel } from 'shared/models/Notification.ts'

/** What a link has led to, then what matters most, each from the newest on. */
export function inOrder(notices: readonly NotificationModel[], wantedId?: string): readonly NotificationModel[] {
  const rank = ({ id, data }: NotificationModel) => (id === wantedId ? 0 : data.notificationType === 'critical' ? 1 : 2)
  const age = (a: NotificationModel, b: NotificationModel) => Date.parse(b.created_at) - Date.parse(a.created_at)
  return [...notices].sort((a, b) => rank(a) - rank(b) || age(a, b) || 0)
}

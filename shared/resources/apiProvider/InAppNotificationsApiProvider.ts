import { NotificationModel, notificationTypes } from '../../models/Notification.ts'
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { path } from '../address.ts'
import { area } from '../area.ts'

export const InAppNotificationsApiProvider = area('v1/user/in-app-notifications/', ({ get, post, delete: remove }) => ({
  /** The tabs of the list. */
  getNotificationTypes: () => get('types', notificationTypes, { endsSession: false }),
  /** An empty type means all. `notification_id` is the one that a link wants to show. */
  getInAppNotifications: (page: PageQuery, filter: { readonly type: string; readonly notification_id?: string }) =>
    get('', pageOf(NotificationModel), { query: { ...filter, ...page, search_key: '' } }),
  markNotificationAsRead: (id: string) =>
    post(path`${id}/mark-as-read`, nothing, undefined, { repeatable: true, waits: false }),
  deleteInAppNotification: (id: string) => remove(path`${id}`, nothing),
}))

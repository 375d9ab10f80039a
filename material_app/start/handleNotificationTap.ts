import { createElement } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { NotificationModel, notificationTitle } from 'shared/models/Notification.ts'
import { tappedNotices } from 'shared/platform/tappedNotices.ts'
import { openPushedLink } from '../router/openAppLink.ts'
import { openStorePage } from '../utils/openStorePage.ts'
import { showAdaptiveDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { features } from './features.ts'
import { locator } from './locator.ts'

/** Does what the pushes say that were tapped since the last time. */
export async function takeTappedNotices(): Promise<void> {
  const created_at = new Date().toISOString()
  for (const tapped of await tappedNotices.take()) {
    handleNotificationTap(NotificationModel.fromJson({ data: JSON.parse(tapped), created_at }))
  }
}

/** For every tap on a push message or on a notification of the device, also the one that started the app. */
export function handleNotificationTap(notification: NotificationModel): void {
  const { event_id, url, notification_id } = notification.data
  if (event_id) Bloc.mainDataManager.sendNotificationEvent(event_id, { action: 'click' }).catch(() => undefined)
  // The link comes first: a page that opened later would cover the sheet of the action.
  openPushedLink(url, notification_id)
  void handleNotificationAction(notification)
}

/** What a notification asks for besides its link. */
async function handleNotificationAction({ data }: NotificationModel): Promise<void> {
  if (data.action === 'update') return openStorePage()
  const Sheet = data.action && features.notificationSheets[data.action]
  if (!Sheet) return
  // Most of them are about friends and rewards: what the home page says of them is older.
  locator().staleSections.add('affiliate_marketing')
  const label = notificationTitle(data, locator().settings.isEnglishUi)
  await showAdaptiveDialog(() => createElement(Sheet, { data }), { label })
}

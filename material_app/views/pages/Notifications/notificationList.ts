import { LearningList } from 'material_app/blocs/learning/LearningList.ts'
import { locator } from 'material_app/utils/locator.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { NotificationModel } from 'shared/models/Notification.ts'
import type { PageQuery } from 'shared/models/PageAbleContent.ts'
import { inOrder } from './inOrder.ts'

/** The notices of one tab. An empty type means all; `wantedId` is the one that a link wants to show. */
export function notificationList(type: string, wantedId: string | undefined): LearningList<NotificationModel> {
  const filter = { type, notification_id: wantedId }
  const ask = (page: PageQuery) => {
    const question = Bloc.mainDataManager.getInAppNotifications(page, filter)
    // Further pages stay as they come: what jumped up would move everything under the reader's eyes.
    if (type || page.page !== 1) return question
    const sorted = question.then(answer => {
      const { data } = answer
      return { ...answer, data: data && { ...data, result: inOrder(data.result ?? [], wantedId) } }
    })
    return Object.assign(sorted, { cancel: () => question.cancel() })
  }
  const list = new LearningList(locator().notifications, ask)
  void list.begin()
  return list
}

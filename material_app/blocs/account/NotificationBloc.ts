import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { begun } from 'shared/blocs/bloc/PagedList.ts'
import { SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
import type { NotificationContentType, NotificationModel, NotificationTypeInfo } from 'shared/models/Notification.ts'
import type { PageQuery } from 'shared/models/PageAbleContent.ts'
import { tappedNotices } from 'shared/platform/tappedNotices.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import type { ConnectionBloc } from '../app/ConnectionBloc.ts'
import { UserRecordList } from '../lists/UserRecordList.ts'
import type { UserBloc } from './UserBloc.ts'

type Marks = Pick<NotificationModel, 'read_at'>

/** Once read, a notice is never new again: an answer that does not say when it was read says nothing. */
const marksIn = ({ read_at }: NotificationModel): Partial<Marks> => (read_at ? { read_at } : {})

/** What a link has led to, then what matters most, each from the newest on. */
function inOrder(notices: readonly NotificationModel[], wantedId?: string): readonly NotificationModel[] {
  const rank = ({ id, data }: NotificationModel) => (id === wantedId ? 0 : data.notificationType === 'critical' ? 1 : 2)
  const age = (a: NotificationModel, b: NotificationModel) => Date.parse(b.created_at) - Date.parse(a.created_at)
  return [...notices].sort((a, b) => rank(a) - rank(b) || age(a, b) || 0)
}

/** What came for the user, and how much of it is new. */
export class NotificationBloc extends SharedRecords<Marks> {
  /** The tabs of the list. The first of them holds all notices. */
  notificationTypes: readonly NotificationTypeInfo[] = []
  /** The notices that the app makes itself. They stay until what they ask for is done. */
  ownNotices: readonly NotificationContentType[] = []
  /** New notices that were read or deleted since the counts were asked for: they must not be counted again. */
  private readonly changed = new Map<string, { readonly notification: NotificationModel; readonly at: number }>()
  private sending: Promise<unknown> = Promise.resolve()
  private isCounted = false

  /** What the bell shows. Not the app's own notices before the others: a number that rises tells of something new. */
  get newNotificationCount(): number {
    const [all] = this.notificationTypes
    return this.isCounted ? this.unreadCount(all) + this.ownNotices.length : 0
  }

  unreadCount(tab: NotificationTypeInfo | undefined): number {
    const isAll = tab === this.notificationTypes[0]
    const settled = [...this.changed.values()].filter(
      ({ notification }) => (isAll || notification.type === tab?.type) && !this.isUnread(notification),
    )
    return Math.max(0, (tab?.unread_count ?? 0) - settled.length)
  }

  /** As it stands now; nothing once it is deleted. */
  of(notification: NotificationModel): NotificationModel | undefined {
    return this.latest(notification.id, notification)
  }

  isUnread(notification: NotificationModel): boolean {
    return this.of(notification)?.read_at === ''
  }

  /** An update and a missing username are notices too. */
  follow(user: UserBloc, connection: ConnectionBloc): void {
    const look = () => {
      this.ownNotices = [
        ...(connection.availableVersion === undefined ? [] : (['update'] as const)),
        ...(user.usernamePromptPending ? (['userName'] as const) : []),
      ]
      this.notifyChanged()
    }
    look()
    user.subscribe(look)
    connection.subscribe(look)
  }

  /** The user waits only for the tabs, not for the number on the bell. */
  async fetchNotificationTypes({ waits = false } = {}): Promise<void> {
    // While a change is on its way, nobody can tell whether the answer counts it.
    await this.sending
    const outcome = await this.read('types', Bloc.mainDataManager.getNotificationTypes(), { quiet: true, waits })
    if (outcome.kind === 'cancelled') return
    this.isCounted = true
    if (outcome.kind === 'done' && outcome.data?.length) {
      this.notificationTypes = outcome.data
      for (const [id, { at }] of this.changed) if (at < outcome.askedAt) this.changed.delete(id)
    }
    this.notifyChanged()
  }

  /** The notices of one tab. An empty type means all; `wantedId` is the one that a link wants to show. */
  list(type: string, wantedId?: string): UserRecordList<NotificationModel> {
    const filter = { type, notification_id: wantedId }
    let firstCount = 0
    const ask = (page: PageQuery) => {
      const question = Bloc.mainDataManager.getInAppNotifications(page, filter)
      // Whatever is below the first page stays as it comes: what jumped up would move everything under the reader's eyes.
      if (type || page.page !== 1) return question
      const sorted = question.then(answer => {
        const { data } = answer
        const all = data?.result ?? []
        firstCount ||= all.length
        const result = [...inOrder(all.slice(0, firstCount), wantedId), ...all.slice(firstCount)]
        return { ...answer, data: data && { ...data, result } }
      })
      const operation: Operation<Awaited<typeof sorted>> = Object.assign(sorted, { cancel: () => question.cancel() })
      question.isAwaited = () => operation.isAwaited?.() ?? false
      return operation
    }
    return begun(new UserRecordList(this, ask))
  }

  /** For the lists that read notices. */
  readonly noteAnswer = (answer: readonly NotificationModel[], askedAt: number): void => {
    for (const notification of answer) this.note(notification.id, marksIn(notification), askedAt)
  }

  /** False: it is as new as before. Nobody is told why, and it is tried again when the notice is seen again. */
  async markAsRead(notification: NotificationModel): Promise<boolean> {
    if (!this.isUnread(notification)) return true
    const send = async () => {
      const answer = this.write(Bloc.mainDataManager.markNotificationAsRead(notification.id), { quiet: true })
      return (await answer).kind === 'done'
    }
    const readAgain = async () => undefined
    const to = { read_at: new Date().toISOString() }
    return this.settle(notification, () => this.change(notification.id, { to, send, readAgain }))
  }

  /** False: it is there again, and the user knows why. */
  deleteNotification(notification: NotificationModel): Promise<boolean> {
    const { id } = notification
    const call = () => Bloc.mainDataManager.deleteInAppNotification(id)
    const readAgain = async () => {
      const page = { page: 1, per_page: 20 }
      const { data } = await Bloc.mainDataManager.getInAppNotifications(page, { type: '', notification_id: id })
      const found = data?.result?.find(each => each.id === id)
      return found ? marksIn(found) : 'deleted'
    }
    return this.settle(notification, () => this.changeByCall(id, { to: 'deleted', call, readAgain }))
  }

  override clear(): void {
    this.stopReading('types')
    this.notificationTypes = []
    this.isCounted = false
    this.changed.clear()
    void tappedNotices.forget()
    super.clear()
  }

  private settle(notification: NotificationModel, change: () => Promise<boolean>): Promise<boolean> {
    if (this.isUnread(notification)) this.changed.set(notification.id, { notification, at: moment() })
    const settled = change()
    this.sending = Promise.all([this.sending, settled])
    return settled
  }
}

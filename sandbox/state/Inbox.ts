/*
 * Holds one user's notifications in memory and shapes them into the JSON that a client gets. A
 * notice enters through add, which wraps it with an id and a time of receipt; listing, the unread
 * counts, marking and deleting all work on that one array. The texts stay in both languages until
 * the last step, where noticeJson picks one for the visible title and body but passes both on in
 * the data. Reading changes the stored item itself, while adding and deleting replace the array.
 */
import {
  type NotificationActionType,
  NotificationDataModel,
  NotificationItemModel,
  type NotificationItemType,
} from 'shared/models/Notification.ts'
import type { Language } from 'shared/utils/texts.ts'
import { byId } from '../Refusal.ts'
import { isFoundBy } from '../world/find.ts'
import type { Texts } from '../world/texts.ts'

const noticeTypes = {
  media: { en: 'Videos', fa: 'فیلم و سریال' },
  leitner: { en: 'Leitner boxes', fa: 'جعبه‌های لایتنر' },
  rewards: { en: 'Rewards', fa: 'پاداش‌ها' },
} as const satisfies Record<string, Texts>
type NoticeType = keyof typeof noticeTypes

export interface Notice {
  readonly type: NoticeType
  readonly title: Texts
  readonly body: Texts
  readonly action: NotificationActionType
  /** A link that opens inside the app. */
  readonly url?: string
  readonly imageUrl?: string
  /** What the notice is about: a box, for example. */
  readonly subjectId?: number
  readonly items?: readonly NotificationItemModel[]
  readonly notificationType?: NotificationItemType
}

interface Received {
  readonly id: number
  readonly notice: Notice
  readonly receivedAt: string
  readAt?: string
}

/** The notifications of one user, newest first. */
export class Inbox {
  private received: readonly Received[] = []
  private lastId = 0

  add(notice: Notice, time = Date.now()): number {
    const item = { id: ++this.lastId, notice, receivedAt: new Date(time).toISOString() }
    // ISO strings of this one format sort by time as plain text. The sort matters when a caller
    // passes an earlier time; on equal times the new item stays in front, since sorting is stable.
    this.received = [item, ...this.received].sort((a, b) => b.receivedAt.localeCompare(a.receivedAt))
    return item.id
  }

  /** The wanted one comes first, wherever it would stand. */
  list(type: string | undefined, searched = '', wantedId?: number): readonly Received[] {
    const found = this.received.filter(
      ({ notice }) => (!type || type === 'all' || notice.type === type) && isFoundBy(searched, notice.title),
    )
    // Sorting in place is harmless here, as filter made a new array. Without a wanted id every
    // comparison is 0 and the order stays; a wanted item that the filter dropped does not come
    // back.
    return found.sort((a, b) => Number(b.id === wantedId) - Number(a.id === wantedId))
  }

  types(language: Language) {
    const unread = this.received.filter(({ readAt }) => !readAt)
    const tabs = Object.entries(noticeTypes).map(([type, label]) => ({
      type,
      label: label[language],
      unread_count: unread.filter(({ notice }) => notice.type === type).length,
    }))
    return [{ type: 'all', label: language === 'en' ? 'All' : 'همه', unread_count: unread.length }, ...tabs]
  }

  markAsRead(id: number): void {
    // The first time of reading stays, however often the item is marked.
    byId(this.received, id).readAt ??= new Date().toISOString()
  }

  delete(id: number): void {
    const found = byId(this.received, id)
    this.received = this.received.filter(item => item !== found)
  }
}

export const noticeJson = ({ id, notice, receivedAt, readAt = '' }: Received, language: Language) => {
  const { type, title, body, action, url = '', imageUrl = '', items = [] } = notice
  // The id in the data is that of the subject, if there is one: notification 7 about box 42 gives
  // id 42, while event_id and notification_id are '7'.
  const data = NotificationDataModel.create({
    id: notice.subjectId ?? id,
    title: title.en,
    body: body.en,
    fa_title: title.fa,
    fa_body: body.fa,
    image: imageUrl,
    image_size: 'large',
    notificationType: notice.notificationType,
    url,
    action,
    type,
    event_id: String(id),
    notification_id: String(id),
  })
  // An unread item has an empty read_at, so updated_at needs || to fall back to the time of
  // receipt.
  return {
    id: String(id),
    type,
    title: title[language],
    body: body[language],
    url,
    image_url: imageUrl,
    read_at: readAt,
    created_at: receivedAt,
    updated_at: readAt || receivedAt,
    data: { ...NotificationDataModel.toJson(data), items: items.map(item => NotificationItemModel.toJson(item)) },
  }
}

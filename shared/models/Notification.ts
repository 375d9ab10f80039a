import { withoutMarkup } from '../utils/withoutMarkup.ts'
import {
  dateTime,
  enumeration,
  flag,
  int,
  isAbsent,
  type Json,
  list,
  type MemberOf,
  real,
  shown,
  text,
} from './fields.ts'
import { anyText, inText, looseInt } from './looseFields.ts'
import { Photo } from './Photo.ts'
import { listOf } from './ResponseEntity.ts'
import { RottenTomatoRate } from './RottenTomatoRate.ts'
import { type RecordOf, record } from './record.ts'

export const NotificationItemType = enumeration('NotificationItemType', ['info', 'warning', 'critical'])
export type NotificationItemType = MemberOf<typeof NotificationItemType>

export const NotificationImageSize = enumeration('NotificationImageSize', ['large', 'small'])
export type NotificationImageSize = MemberOf<typeof NotificationImageSize>

/** From the backend, or one of the two notices that the app makes itself. */
export const NotificationContentType = enumeration('NotificationContentType', ['firebase', 'update', 'userName'])
export type NotificationContentType = MemberOf<typeof NotificationContentType>

/** What a tap does besides opening the link. */
export const NotificationActionType = enumeration('NotificationActionType', [
  'update',
  'affiliate_friend_connect',
  'affiliate_friend_active',
  'affiliate_user_stage_up',
  'affiliate_friend_reach_point',
  'none',
  'stream',
  'movie',
  'series',
  'new_leitner',
  'leitner_review',
  'topic_notification',
  'comment_reply',
])
export type NotificationActionType = MemberOf<typeof NotificationActionType>

/** A media that a notification names. */
export const NotificationItemModel = record('NotificationItemModel', {
  id: int,
  type: text,
  channel_id: int,
  playlist_id: int,
  title: shown(text),
  level: text,
  duration: int,
  total_vocabs: int,
  watchers_count: int,
  order: int,
  photos: list(Photo).or([]),
  transcode_url: text,
  need_change_ip: flag,
  last_time: int,
  created_at: dateTime,
  updated_at: dateTime,
  series_id: int,
  season_id: int.from('season_id', 'series_season_id'),
  imdb_rate: real,
  fa_title: shown(text),
  fa_description: shown(text),
  rotten_tomato_rate: RottenTomatoRate,
  release_date: anyText,
  country: text,
  company: text,
  trailer_transcode_url: text,
  description: shown(text),
})
export type NotificationItemModel = RecordOf<typeof NotificationItemModel>

/** What a push message carries, too. */
export const NotificationDataModel = record('NotificationDataModel', {
  id: int.or(0),
  title: text.or(''),
  body: text.or(''),
  fa_title: text,
  fa_body: text,
  notificationType: NotificationItemType.or('info'),
  contentType: NotificationContentType.from().or('firebase'),
  isVisited: flag.from().or(true),
  isNew: flag.from().or(true),
  image: text,
  image_size: NotificationImageSize.or('small'),
  /** The link that a tap opens. */
  url: text,
  action: NotificationActionType,
  type: text,
  event_id: text,
  notification_id: text,
  root_comment_id: looseInt,
  reply_comment_id: looseInt,
  items: list(NotificationItemModel).or([]),
})
export type NotificationDataModel = RecordOf<typeof NotificationDataModel>

/** A list of them holds each as a JSON text. `typeDecoders` finds this by its name. */
export const notificationData = listOf(
  Object.assign(inText(NotificationDataModel), { name: NotificationDataModel.name }),
  'data',
)

/** One notification of the list. Without `read_at` it is unread. */
export const NotificationModel = record(
  'NotificationModel',
  {
    id: anyText.or(''),
    type: anyText.or(''),
    title: anyText.or(''),
    body: anyText.or(''),
    url: anyText.or(''),
    image_url: anyText.or(''),
    read_at: anyText.or(''),
    created_at: anyText.or(''),
    updated_at: anyText.or(''),
    data: NotificationDataModel.required(),
  },
  { prints: 'NotificationModel(id, type, title, body, url, image_url, read_at, created_at, updated_at)' },
)
export type NotificationModel = RecordOf<typeof NotificationModel>

/** Senders cut texts anywhere, even inside a character. */
const wellFormed = (shown = '') => shown.replace(/\p{Surrogate}/gu, '\uFFFD')

/** They come as they were written for pushes, which may hold markup. */
export const notificationTitle = ({ title, fa_title = title }: NotificationDataModel, isEnglish: boolean): string =>
  wellFormed(withoutMarkup(isEnglish ? title : fa_title))

export const notificationBody = ({ body, fa_body = body }: NotificationDataModel, isEnglish: boolean): string =>
  wellFormed(withoutMarkup(isEnglish ? body : fa_body))

export const notificationItemTitle = ({ title, fa_title }: NotificationItemModel, isEnglish: boolean): string =>
  wellFormed(isEnglish ? title : fa_title)

/** One tab of the list of notifications. */
export const NotificationTypeInfo = record(
  'NotificationTypeInfo',
  { type: text, unread_count: int, label: text },
  { prints: 'NotificationTypeInfo(type, unreadCount:unread_count, label)' },
)
export type NotificationTypeInfo = RecordOf<typeof NotificationTypeInfo>

/** The tabs: a list that is never absent and leaves out what is no tab. */
export const notificationTypes = {
  name: 'List<NotificationTypeInfo>',
  fromAnswer: ({ data }: Json) => (isAbsent(data) ? [] : list(NotificationTypeInfo).codec.read(data)),
}

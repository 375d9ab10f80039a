import { NotificationItemModel } from 'shared/models/Notification.ts'
import type { Notice } from '../state/Inbox.ts'
import { episodes, films, newestFirst, type Title, videos } from './catalogue.ts'
import { photosNamed, pictureUrl } from './pictures.ts'

function itemOf(title: Title): NotificationItemModel {
  const { playlist } = title.kind === 'stream' ? title : {}
  const { season } = title.kind === 'episode' ? title : {}
  return NotificationItemModel.create({
    id: title.id,
    type: title.kind,
    channel_id: playlist?.channel.id,
    playlist_id: playlist?.id,
    series_id: season?.series.id,
    season_id: season?.id,
    title: title.title.en,
    fa_title: title.title.fa,
    description: title.description.en,
    fa_description: title.description.fa,
    level: title.level,
    duration: title.recording.duration,
    photos: photosNamed(title.picture),
  })
}

const about = (titles: readonly Title[], count: number) => {
  const items = newestFirst(titles).slice(0, count).map(itemOf)
  return { type: 'media', items, imageUrl: items[0]?.photos[0]?.url } as const
}

export const welcome: Notice = {
  type: 'leitner',
  action: 'topic_notification',
  title: { en: 'Welcome to Tavik', fa: 'به تاویک خوش آمدید' },
  body: {
    en: 'Choose a ready-made box and learn your first five words.',
    fa: 'یک جعبهٔ آماده انتخاب کنید و پنج واژهٔ اولتان را یاد بگیرید.',
  },
  url: 'tavik://leitnerRoot',
  imageUrl: pictureUrl('box-school'),
}

const review: Notice = {
  type: 'leitner',
  action: 'leitner_review',
  title: { en: 'Time to review', fa: 'وقت مرور است' },
  body: { en: 'Some of your words are waiting for you.', fa: 'چند تا از واژه‌هایتان منتظر شما هستند.' },
}

/** What came to somebody who has been here for a while, with the days since then. */
export const notices: readonly (readonly [daysAgo: number, notice: Notice])[] = [
  [0.1, review],
  [
    0.4,
    {
      ...about(films, 1),
      action: 'comment_reply',
      title: { en: 'Somebody answered your comment', fa: 'به نظر شما پاسخ داده‌اند' },
      body: { en: 'Ruth: “I liked the ending, too!”', fa: 'روت: «من هم پایانش را دوست داشتم!»' },
    },
  ],
  [
    1.2,
    {
      ...about(films, 1),
      action: 'movie',
      title: { en: 'A new film is here', fa: 'یک فیلم تازه رسید' },
      body: { en: 'Watch it with English and Persian subtitles.', fa: 'با زیرنویس انگلیسی و فارسی تماشایش کنید.' },
    },
  ],
  [
    2.5,
    {
      ...about(episodes, 3),
      action: 'series',
      title: { en: 'New episodes for you', fa: 'قسمت‌های تازه برای شما' },
      body: { en: 'Three short ones for this week.', fa: 'سه قسمت کوتاه برای این هفته.' },
    },
  ],
  [
    3,
    {
      type: 'rewards',
      action: 'topic_notification',
      title: { en: 'Your friends are learning', fa: 'دوستانتان مشغول یادگیری‌اند' },
      body: {
        en: 'Four of them are active now. Have a look at your chest.',
        fa: 'چهار نفرشان حالا فعال‌اند. به صندوقتان سر بزنید.',
      },
      url: 'tavik://affiliateDashboardPage',
    },
  ],
  [
    4,
    {
      ...about(videos, 1),
      action: 'stream',
      title: { en: 'A channel that you follow has a new video', fa: 'کانالی که دنبال می‌کنید ویدیوی تازه دارد' },
      body: { en: 'It only takes a minute.', fa: 'فقط یک دقیقه وقت می‌گیرد.' },
    },
  ],
  [
    6,
    {
      type: 'leitner',
      action: 'new_leitner',
      subjectId: 1,
      title: { en: 'New box: Travel', fa: 'جعبهٔ تازه: سفر' },
      body: {
        en: 'The words that you need between home and far away.',
        fa: 'واژه‌هایی که از خانه تا دوردست لازم دارید.',
      },
      imageUrl: pictureUrl('box-travel'),
    },
  ],
  ...Array.from({ length: 16 }, (_, week) => [7 * (week + 1), review] as const),
  [120, welcome],
]

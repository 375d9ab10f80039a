/*
 * Puts together the sample inbox: pairs of an age in days and a notice, built once when the module
 * loads. Media notices take their items from the catalogue, so their ids and pictures are those of
 * real titles there, while the others are written out by hand. The final list first places the
 * ordinary notices, then the rare ones at ages 1.5, 1.6 and so on up to 2.1, then a review for
 * each of sixteen weeks (7 to 112 days) and last the welcome at 120. The ages therefore don't rise
 * from start to end, and a reader that needs order has to sort.
 */
import { NotificationItemModel } from 'shared/models/Notification.ts'
import type { Notice } from '../state/Inbox.ts'
import { episodes, films, newestFirst, type Title, videos } from './catalogue.ts'
import { photosNamed, pictureUrl } from './pictures.ts'

/**
 * Flattens a catalogue title into the item model: English goes into the plain fields, Persian into
 * those with the fa_ prefix. The kind of the title becomes the type of the item unchanged, so both
 * sides must use the same words for it.
 */
function itemOf(title: Title): NotificationItemModel {
  // Channel and playlist are read from streams alone. For other kinds the empty object leaves both
  // undefined, and the optional chaining below then passes undefined ids instead of failing.
  const { channel, playlist } = title.kind === 'stream' ? title : {}
  // The same narrowing for episodes. The series is reached through the season, so a film or a
  // stream ends up with neither id.
  const { season } = title.kind === 'episode' ? title : {}
  return NotificationItemModel.create({
    id: title.id,
    type: title.kind,
    channel_id: channel?.id,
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

/**
 * Gives the part that media notices share. Callers spread it first and then add action, title and
 * body, without which it is no complete notice.
 */
const about = (titles: readonly Title[], count: number) => {
  // Sorting comes before cutting; the other way round would take the first titles in catalogue
  // order instead of the newest. With a count of 3 and only two titles, two items come back.
  const items = newestFirst(titles).slice(0, count).map(itemOf)
  // The newest item lends its first photo as the picture of the notice, and with no items or no
  // photos the address is undefined. The const assertion keeps the type as the literal 'media',
  // which a plain string would lose.
  return { type: 'media', items, imageUrl: items[0]?.photos[0]?.url } as const
}

/**
 * Exported on its own and also used as the oldest entry of the list below, so a change of its text
 * shows in both places.
 */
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

/**
 * One object stands behind seventeen entries of the list: the one at 0.1 days and the sixteen
 * weekly ones. Code that tells notices apart can't go by object identity, and changing one would
 * change them all.
 */
const review: Notice = {
  type: 'leitner',
  action: 'leitner_review',
  title: { en: 'Time to review', fa: 'وقت مرور است' },
  body: { en: 'Some of your words are waiting for you.', fa: 'چند تا از واژه‌هایتان منتظر شما هستند.' },
}

/**
 * Start of the three reminder links below, each of which adds one more segment for its own
 * setting.
 */
const controlCenter = 'tavik://home/settings/notificationControlCenter'

/** What seldom comes, and must show well too. */
const rareNotices: readonly Notice[] = [
  {
    type: 'leitner',
    action: 'topic_notification',
    title: { en: 'When do you like to learn?', fa: 'چه وقتی برای یادگیری بهتر است؟' },
    body: { en: 'Choose the time of your reminder.', fa: 'ساعت یادآوری را انتخاب کنید.' },
    url: `${controlCenter}/notificationReminder`,
  },
  {
    type: 'leitner',
    action: 'topic_notification',
    title: { en: 'A day off is fine', fa: 'یک روز استراحت هم خوب است' },
    body: { en: 'Choose the days on which we remind you.', fa: 'روزهای یادآوری را انتخاب کنید.' },
    url: `${controlCenter}/notificationRepeatOn`,
  },
  {
    type: 'leitner',
    action: 'topic_notification',
    title: { en: 'Too many reminders, or too few?', fa: 'یادآوری‌ها زیادند یا کم؟' },
    body: { en: 'You decide how much we remind you.', fa: 'شما می‌گویید چقدر یادآوری کنیم.' },
    url: `${controlCenter}/notificationIntensity`,
  },
  {
    type: 'rewards',
    action: 'topic_notification',
    notificationType: 'critical',
    title: {
      en: 'Tonight between two and four some videos will pause, because we move to faster servers',
      fa: 'امشب بین ساعت دو تا چهار، چون به سرورهای سریع‌تر می‌رویم، بعضی ویدیوها مکث می‌کنند',
    },
    body: {
      en: 'Your words, boxes and exams stay where they are, and you can go on with them all the time. '.repeat(6),
      fa: 'واژه‌ها، جعبه‌ها و آزمون‌هایتان سر جایشان می‌مانند و تمام این مدت می‌توانید با آن‌ها ادامه بدهید. '.repeat(6),
    },
  },
  {
    type: 'media',
    action: 'movie',
    title: { en: 'A film that nobody named', fa: 'فیلمی که نامش نیامد' },
    body: { en: 'This notice names no film.', fa: 'این اعلان هیچ فیلمی را نام نمی‌برد.' },
  },
  {
    type: 'media',
    action: 'movie',
    title: { en: 'A film that is gone by now', fa: 'فیلمی که دیگر نیست' },
    body: { en: 'It was here only for a week.', fa: 'فقط یک هفته اینجا بود.' },
    items: [NotificationItemModel.create({ id: 999_999, type: 'movie', title: 'Gone', fa_title: 'رفته' })],
  },
  {
    type: 'media',
    action: 'none',
    title: { en: 'For a later release', fa: 'برای نسخه‌ای دیگر' },
    body: { en: 'No card fits this one.', fa: 'هیچ کارتی به این نمی‌خورد.' },
  },
]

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
  ...rareNotices.map((notice, index) => [1.5 + index / 10, notice] as const),
  ...Array.from({ length: 16 }, (_, week) => [7 * (week + 1), review] as const),
  [120, welcome],
]

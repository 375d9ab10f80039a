/*
 * Describes the home page as a list of sections, each with a type, a title in both languages and a
 * function that makes its content. Nothing is computed until that function is called with a writer
 * and an account, which supply the language and the user's state. Many sections reuse the rows of
 * homeRows, cut to a common length, while the others build shapes of their own. The order of the
 * list is the order on the page.
 */
import type { SectionType } from 'shared/models/Section.ts'
import type { Account } from '../accounts.ts'
import {
  type Channel,
  channels,
  episodesOf,
  films,
  mostWatchedFirst,
  newestFirst,
  series,
  type Title,
} from '../world/catalogue.ts'
import { pictureUrl } from '../world/pictures.ts'
import { socialLinks } from '../world/socialLinks.ts'
import { storyGroups } from '../world/storyRows.ts'
import type { Texts } from '../world/texts.ts'
import { type RowSection, rowsOf } from './homeRows.ts'
import { LearningJson } from './LearningJson.ts'
import type { MediaJson } from './MediaJson.ts'
import { genreRows, moods, rowLength } from './videoSections.ts'

interface HomeSection {
  readonly type: SectionType
  readonly title: Texts
  /**
   * The result is unknown because every type of section has its own shape, from plain lists to
   * nested topics.
   */
  readonly items: (write: MediaJson, account: Account) => unknown
}

/**
 * The type serves twice, as the section's type on the page and as the key for its rows, so it must
 * exist in both.
 */
const rows = (type: RowSection, title: Texts): HomeSection => ({
  type,
  title,
  // Cuts before writing, so only the items that are shown get turned into JSON.
  items: (write, account) =>
    rowsOf(type, account).map(({ name, title, items }) => ({
      name,
      title: write.text(title),
      items: items.slice(0, rowLength).map(write.item),
    })),
})

/**
 * Returns the box writer itself, ready for map, so one LearningJson serves a whole list of boxes.
 * The function is used detached from its object.
 */
const boxJson = ({ learning }: Account, { language }: MediaJson) => new LearningJson(learning, language).box

/**
 * The stories are the same for everybody; only is_watched depends on the user. A panel needs a
 * text or a button, as a heading alone doesn't open one. Having a video decides between 'video'
 * and 'image'.
 */
const storiesOf: HomeSection['items'] = (write, { watching }) =>
  storyGroups.map(({ id, title, image, stories }) => ({
    id,
    title: write.text(title),
    thumbnail: { url: image },
    stories: stories.map(story => ({
      id: story.id,
      title: write.text(story.title),
      photo: { url: story.image },
      media_type: story.video ? 'video' : 'image',
      video_transcode_url: story.video,
      duration_seconds: story.seconds,
      is_watched: watching.hasSeenStory(story.id),
      bottom_panel: (story.text || story.button) && {
        title: story.heading && write.text(story.heading),
        description: story.text && write.text(story.text),
        button_title: story.button && write.text(story.button.title),
        navigation_path: story.button?.path,
      },
    })),
  }))

/** Films, series, videos and word boxes, the last one first. A series stands here with the episode that comes next. */
const lastActivity: HomeSection['items'] = (write, account) => {
  const { watching, learning } = account
  // The cards go by other names than the catalogue: an episode stands for its series, a video for
  // its channel.
  const types = { movie: 'movie', episode: 'series', stream: 'stream_channel' }
  // For films and videos the condition is false, so they stay themselves. An episode also stays
  // when its series has no next one.
  const next = (title: Title) => (title.kind === 'episode' && watching.nextOf(episodesOf(title.season.series))) || title
  // Keeps one entry per title. A map lets the last write win, so with a history that runs from new
  // to old, reversing it makes the newest time stay. If episodes 3 (10:00) and 2 (9:00) both lead
  // to episode 4, it appears once, at 10:00. The copy is needed because reverse would turn the
  // history itself around.
  const latest = new Map([...watching.history].reverse().map(({ title, at }) => [next(title), at]))
  const played = [...latest].map(([title, at]) => ({
    ...write.title(title),
    type: types[title.kind],
    last_activity_at: new Date(at).toISOString(),
  }))
  // A box that was never used has no time to sort by; the empty array makes flatMap drop it.
  const learned = learning.active.flatMap(box => {
    const last_activity_at = learning.lastUseOf(box)
    return last_activity_at ? { ...boxJson(account, write)(box), type: 'leitner', last_activity_at } : []
  })
  // Times are compared as text, which gives the right order only while both lists use the same ISO
  // form. Cutting comes last, so titles and boxes compete for the same places.
  return [...played, ...learned]
    .sort((a, b) => b.last_activity_at.localeCompare(a.last_activity_at))
    .slice(0, rowLength)
}

/**
 * The first video lends its picture to the topic. Unlike the rows, topics are written with all
 * their videos.
 */
const topicsOf = ({ playlists }: Channel, write: MediaJson) =>
  playlists.map(({ id, facts, videos }) => ({
    key: String(id),
    name: write.text(facts.title),
    photo: pictureUrl(videos[0]?.picture ?? '', 'horizontal'),
    items: videos.map(video => write.video(video)),
  }))

/** The app's own videos are sorted by topic, those of the other channels by channel and topic. */
const learningTopics: HomeSection['items'] = write => {
  const own = channels.filter(({ facts }) => facts.isOwn)
  const others = channels.filter(channel => !own.includes(channel))
  // The two kinds differ in depth. An own channel holds its topics directly in data, while the
  // single 'channels' entry holds channels, each with topics in its own data.
  return [
    ...own.map(channel => ({
      key: channel.facts.slug,
      title: write.text(channel.title),
      data: topicsOf(channel, write),
    })),
    {
      key: 'channels',
      title: write.text({ en: 'From the channels', fa: 'از کانال‌ها' }),
      data: others.map(channel => ({
        key: channel.facts.slug,
        title: write.text(channel.title),
        photo: pictureUrl(channel.picture, 'horizontal'),
        data: topicsOf(channel, write),
      })),
    },
  ]
}

/** The home page from top to bottom. */
export const homeSections: readonly HomeSection[] = [
  { type: 'stories', title: { en: 'Stories', fa: 'استوری‌ها' }, items: storiesOf },
  {
    type: 'top_new_arrivals',
    title: { en: 'Just arrived', fa: 'تازه از راه رسیده' },
    // Films and series are sorted together by age before the cut, so the six places aren't shared
    // out evenly between them.
    items: write =>
      newestFirst([...films, ...series])
        .slice(0, 6)
        .map(write.item),
  },
  { type: 'last_activity', title: { en: 'Go on', fa: 'ادامه دهید' }, items: lastActivity },
  rows('subscribed_content', { en: 'What you follow', fa: 'آنچه دنبال می‌کنید' }),
  {
    type: 'chat_tutorial',
    title: { en: 'Where do I start?', fa: 'از کجا شروع کنم؟' },
    items: write => [
      {
        type: 'media',
        title: write.text({ en: 'With a film', fa: 'با یک فیلم' }),
        image_url: pictureUrl('film-the-yellow-umbrella', 'horizontal'),
      },
      {
        type: 'leitner',
        title: write.text({ en: 'With a Leitner box', fa: 'با یک جعبهٔ لایتنر' }),
        image_url: pictureUrl('box-school'),
      },
    ],
  },
  rows('whats_new', { en: 'What’s new', fa: 'تازه چه خبر؟' }),
  {
    type: 'leitner_last_activity',
    title: { en: 'Your boxes', fa: 'جعبه‌های شما' },
    // Sorted and cut first, so only the boxes that are shown get written.
    items: (write, account) =>
      account.learning.byLastUse(account.learning.active).slice(0, rowLength).map(boxJson(account, write)),
  },
  rows('watch_at_your_level', { en: 'At your level', fa: 'در سطح شما' }),
  {
    type: 'suggested_leitners',
    title: { en: 'Boxes for the player', fa: 'جعبه‌هایی برای پخش‌کننده' },
    items: (write, account) => account.learning.boxesOf('admin').slice(0, 5).map(boxJson(account, write)),
  },
  rows('trending_now', { en: 'Everybody is watching', fa: 'این‌ها را همه می‌بینند' }),
  rows('top_rated', { en: 'Top rated', fa: 'محبوب‌ترین‌ها' }),
  rows('only_in_tavik', { en: 'Only in Tavik', fa: 'فقط در تاویک' }),
  {
    type: 'watch_today',
    title: { en: 'For today', fa: 'برای امروز' },
    // Ranks series and films in one list by their watchers and keeps the first seven.
    items: write =>
      mostWatchedFirst([...series, ...films])
        .slice(0, 7)
        .map(write.item),
  },
  moods,
  {
    type: 'genres',
    title: { en: 'Genres', fa: 'ژانرها' },
    // The only film of a genre is no list.
    items: write =>
      genreRows(write).map(row => (row.items.length > 1 ? row : { ...row, items: undefined, item: row.items[0] })),
  },
  {
    type: 'learn_by_youtube',
    title: { en: 'Learn with short videos', fa: 'با ویدیوهای کوتاه یاد بگیرید' },
    items: learningTopics,
  },
  {
    type: 'affiliate_marketing',
    title: { en: 'Bring your friends along', fa: 'دوستانتان را هم بیاورید' },
    // Hands over the language alone, as the rewards write their own JSON.
    items: (write, { rewards }) => rewards.trackerJson(write.language),
  },
  {
    type: 'social_media_v2',
    title: { en: 'Find us', fa: 'ما را پیدا کنید' },
    // There is one icon per link, which fills both the plain and the colorized key.
    items: write =>
      socialLinks.map(({ title, url, icon }) => ({
        title: write.text(title),
        url,
        svg_url: icon,
        colorized_svg_url: icon,
      })),
  },
]

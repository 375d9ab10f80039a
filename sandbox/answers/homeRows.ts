/*
 * Sorts and filters the catalogue into named rows, grouped by section of the home page. Each
 * section is a function that runs when rowsOf asks for it, and only the one for subscriptions
 * looks at the account. Rows come back in full length and untranslated, so cutting and translating
 * are left to the caller.
 */
import type { Account } from '../accounts.ts'
import {
  bestFirst,
  type Channel,
  channels,
  episodes,
  films,
  mostWatchedFirst,
  newestFirst,
  type Playlist,
  type Series,
  series,
  type Title,
  titles,
  videos,
} from '../world/catalogue.ts'
import type { Texts } from '../world/texts.ts'

/** Things under a heading of the home page. The page shows the first ones, its list of "more" all of them. */
export interface Row {
  readonly name: string
  readonly title: Texts
  readonly items: readonly (Title | Series | Channel)[]
}

/**
 * Each video falls into exactly one of these two lists, depending on whether its channel is one of
 * the app's own.
 */
const ownVideos = videos.filter(({ channel }) => channel.facts.isOwn)
const otherVideos = videos.filter(video => !ownVideos.includes(video))

/**
 * The patterns test the start of a level and don't overlap: A2 is beginner, B1 intermediate, B2
 * and C1 advanced. Beginner must stay first, because it is the fallback for a user whose level
 * matches no name.
 */
const levels = [
  { name: 'beginner', title: { en: 'Beginner', fa: 'مقدماتی' }, level: /^A/ },
  { name: 'intermediate', title: { en: 'Intermediate', fa: 'متوسط' }, level: /^B1/ },
  { name: 'advanced', title: { en: 'Advanced', fa: 'پیشرفته' }, level: /^(B2|C)/ },
]

/** Whoever has not said how much they know gets what is easy. */
export const suits = ({ level }: Title, { profile }: Account): boolean =>
  (levels.find(({ name }) => name === profile.user.level) ?? levels[0])?.level.test(level) ?? false

/**
 * Playlists have no name of their own to serve as a key, so the id is used as text.
 */
const playlistRow = ({ id, facts, videos }: Playlist): Row => ({ name: String(id), title: facts.title, items: videos })

const rowsOfSection = {
  whats_new: () => [
    { name: 'latest_movies', title: { en: 'New films', fa: 'فیلم‌های تازه' }, items: newestFirst(films) },
    { name: 'latest_series', title: { en: 'New episodes', fa: 'قسمت‌های تازه' }, items: newestFirst(episodes) },
    { name: 'only_in_tavik', title: { en: 'New from Tavik', fa: 'تازه‌های تاویک' }, items: newestFirst(ownVideos) },
    {
      name: 'latest_youtube_videos',
      title: { en: 'New in the channels', fa: 'تازه‌های کانال‌ها' },
      items: newestFirst(otherVideos),
    },
  ],
  // The row for series holds single episodes here, unlike the one in top_rated, which holds whole
  // series.
  trending_now: () => [
    { name: 'trending_series', title: { en: 'Series', fa: 'سریال‌ها' }, items: mostWatchedFirst(episodes) },
    { name: 'trending_movies', title: { en: 'Films', fa: 'فیلم‌ها' }, items: mostWatchedFirst(films) },
    { name: 'trending_tutorials', title: { en: 'Lessons', fa: 'آموزش‌ها' }, items: mostWatchedFirst(videos) },
  ],
  // The award winners keep the order of the catalogue, as they are only filtered. The picks
  // include a first rate of exactly 8.4.
  top_rated: () => [
    { name: 'top_rated_movies', title: { en: 'The best films', fa: 'بهترین فیلم‌ها' }, items: bestFirst(films) },
    {
      name: 'oscar_and_award_winners',
      title: { en: 'Award winners', fa: 'برندگان جایزه' },
      items: films.filter(({ facts }) => facts.award),
    },
    { name: 'top_rated_series', title: { en: 'The best series', fa: 'بهترین سریال‌ها' }, items: bestFirst(series) },
    {
      name: 'tavik_top_picks',
      title: { en: 'Tavik’s picks', fa: 'انتخاب تاویک' },
      items: [...films, ...series].filter(({ facts }) => facts.rates[0] >= 8.4),
    },
  ],
  // Taking the pattern out leaves just name and title for the row. Videos are left out, so films
  // and episodes remain.
  watch_at_your_level: () =>
    levels.map(({ level, ...row }) => ({
      ...row,
      items: mostWatchedFirst(titles.filter(title => title.kind !== 'stream' && level.test(title.level))),
    })),
  // The check is passed to filter without its object, so it has to work detached from it.
  subscribed_content: ({ watching }: Account) => [
    { name: 'series', title: { en: 'Your series', fa: 'سریال‌های شما' }, items: series.filter(watching.isSubscribed) },
    {
      name: 'channels',
      title: { en: 'Your channels', fa: 'کانال‌های شما' },
      items: channels.filter(watching.isSubscribed),
    },
  ],
  only_in_tavik: () =>
    channels.filter(({ facts }) => facts.isOwn).flatMap(({ playlists }) => playlists.map(playlistRow)),
  /** Every playlist is a topic. */
  learn_by_youtube: () => channels.flatMap(({ playlists }) => playlists.map(playlistRow)),
} satisfies Record<string, (account: Account) => readonly Row[]>

/**
 * Follows the keys above, which satisfies keeps exact. A new section is thus known here without a
 * second list.
 */
export type RowSection = keyof typeof rowsOfSection

export const rowsOf = (section: RowSection, account: Account): readonly Row[] => rowsOfSection[section](account)

/**
 * Object.keys is typed as plain strings, hence the cast.
 */
export const rowSections = Object.keys(rowsOfSection) as RowSection[]

/*
 * Reads the sections that make up the home page, the search root and the video root. `typeOf`
 * settles the type first, since it picks the entry of `dataParsers` that reads the items; `dataOf`
 * then decodes them and keeps a failure within the section. The union type `Section` ties both
 * together, so code that checks `type` knows the shape of `data`. `homeSectionKey` works on
 * sections already read.
 */
import { logger } from '../utils/logger.ts'
import { AffiliateStageTracker } from './Affiliate.ts'
import { ChatTutorialItem } from './ChatGuide.ts'
import { enumeration, type Field, flag, isAbsent, isJson, type Json, list, type MemberOf, text } from './fields.ts'
import { GenresItem, MoodItem, TopNewMedia, WatchTodayItemModel } from './HomeItems.ts'
import { LastActivityItem } from './LastActivityItem.ts'
import { LearnByYoutubeCategories } from './LearnByYoutube.ts'
import { Leitner } from './Leitner.ts'
import { orLogged, ready } from './looseFields.ts'
import { Movie } from './Movie.ts'
import { type RecordOf, record, type UnionType } from './record.ts'
import { SocialMedia } from './Share.ts'
import { SimpleSliderItem } from './SimpleSliderItem.ts'
import {
  OnlyInTavikItem,
  SubscribedContentSection,
  TopRatedSection,
  TrendingNowItem,
  WatchAtYourLevelSection,
  WhatsNewItem,
} from './SliderSections.ts'
import { StoryGroup } from './Story.ts'
import { VideoRootItem } from './VideoRootItem.ts'

/**
 * Each name except 'none' needs an entry in `dataParsers`, because `dataOf` looks the parser up by
 * it. 'none' stands for a type that isn't in this list.
 */
export const SectionType = enumeration('SectionType', [
  'stories',
  'social_media_v2',
  'simple_slider',
  'media_box',
  'moods',
  'suggested_leitners',
  'last_activity',
  'affiliate_marketing',
  'top_new_arrivals',
  'genres',
  'watch_today',
  'whats_new',
  'trending_now',
  'top_rated',
  'leitner_last_activity',
  'watch_at_your_level',
  'chat_tutorial',
  'subscribed_content',
  'only_in_tavik',
  'learn_by_youtube',
  'watched_is_yet',
  'none',
])
export type SectionType = MemberOf<typeof SectionType>

/** A group that can't be read costs only itself, and one without items is left out. */
function groupsOf<T extends { readonly items: readonly unknown[] | undefined }>(group: Field<T>) {
  // The list is read first and filtered afterwards, so groups left empty by unreadable items go
  // too.
  const groups = list(group)
  return groups.readBy(found => groups.codec.read(found)?.filter(({ items }) => items?.length))
}

/** How the items of each type of section are read. */
const dataParsers = {
  stories: list(StoryGroup),
  social_media_v2: list(SocialMedia),
  simple_slider: list(SimpleSliderItem),
  media_box: VideoRootItem,
  moods: list(MoodItem),
  suggested_leitners: list(Leitner),
  last_activity: list(LastActivityItem),
  affiliate_marketing: AffiliateStageTracker,
  top_new_arrivals: list(TopNewMedia),
  genres: list(GenresItem),
  watch_today: list(WatchTodayItemModel),
  whats_new: list(WhatsNewItem),
  trending_now: list(TrendingNowItem),
  top_rated: groupsOf(TopRatedSection),
  leitner_last_activity: list(Leitner),
  watch_at_your_level: groupsOf(WatchAtYourLevelSection),
  chat_tutorial: list(ChatTutorialItem),
  subscribed_content: groupsOf(SubscribedContentSection),
  only_in_tavik: list(OnlyInTavikItem),
  learn_by_youtube: LearnByYoutubeCategories,
  watched_is_yet: list(Movie),
}
type Parsers = typeof dataParsers

/**
 * One member for each parser, made into a union by the index at the end, which is what lets a
 * check of `type` narrow `data`.
 */
type TypedData = {
  [Type in keyof Parsers]: { readonly type: Type; readonly data: Parsers[Type]['out'] }
}[keyof Parsers]

/** A part of the home page, the search root or the video root. Its type says what the data are. */
export type Section = {
  readonly title: string | undefined
  readonly more_url: string | undefined
  readonly is_top_rated: boolean | undefined
} & (TypedData | { readonly type: 'none' | undefined; readonly data: undefined })

/** Those of a section that has any. */
export type SectionData<Type extends SectionType> = NonNullable<Extract<Section, { readonly type: Type }>['data']>

/**
 * `data` comes out of `read` already decoded, hence a field that doesn't parse again. It is
 * written back as 'items', the name it came under.
 */
const sectionRecord = record(
  'Section',
  { title: text, more_url: text, is_top_rated: flag, type: SectionType, data: ready<unknown>().writtenAs('items') },
  {
    read: json => {
      const type = typeOf(json)
      return { type, data: dataOf(type, json) }
    },
  },
)

/**
 * A record can't express that `type` decides `data`, so the union has to be asserted here. The
 * compiler doesn't check it against the fields above.
 */
export const Section = sectionRecord as unknown as UnionType<Section>

/**
 * An absent type stays undefined and silent, while an unknown one becomes 'none' with a warning.
 */
function typeOf({ type }: Json): SectionType | undefined {
  if (isAbsent(type)) return undefined
  const known = SectionType.fromText(type)
  if (!known) logger.warning(`Unrecognized section type: ${type}`)
  return known ?? 'none'
}

/** Data that can't be read cost only their own section. */
function dataOf(type: SectionType | undefined, { title, items }: Json): unknown {
  // Neither an absent type nor 'none' has a parser, and absent items are no error.
  if (!type || type === 'none' || isAbsent(items)) return undefined
  const parser = orLogged<unknown>('data', dataParsers[type])
  // A media box is one object and takes the section's title as its heading, over any title of its
  // own.
  return parser.codec.read(type === 'media_box' && isJson(items) ? { ...items, title } : items)
}

/**
 * An answer without sections reads as an empty list.
 */
export const SlidersResponse = record('SlidersResponse', { sections: list(Section).or([]) })
export type SlidersResponse = RecordOf<typeof SlidersResponse>

/**
 * These types may appear several times, so `homeSectionKey` looks closer at them.
 */
const repeatable = new Set<SectionType | undefined>([
  'social_media_v2',
  'simple_slider',
  'media_box',
  'moods',
  'suggested_leitners',
  'genres',
  'watch_today',
  'watched_is_yet',
  'none',
  undefined,
])

/** Tells the sections of the home page apart: of most types it shows only the first. */
export function homeSectionKey({ type, title, more_url, data }: Section): string {
  // The bare type as key makes a second section of that type collide with the first.
  if (!repeatable.has(type)) return String(type)
  // Brings a list, a single object and absent data to one form; an empty list gives undefined.
  const [first] = Array.isArray(data) ? data : [data]
  // JSON keeps the parts apart and writes undefined as null: a slider titled '1' without link or
  // data gets ["simple_slider","1",null,null].
  return JSON.stringify([type, title, more_url, (first as { id?: unknown } | undefined)?.id])
}

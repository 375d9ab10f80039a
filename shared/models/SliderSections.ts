/*
 * Defines the rows and sections that hold sliders. Two sections hold ready-made cards under a
 * required title. The other rows hold media records, and there the row's name picks the record
 * with which its items are read. Each such row brings its own table of names, and a shared builder
 * does the reading.
 */
import { Field, isAbsent, list, text } from './fields.ts'
import { Media } from './Media.ts'
import { Movie } from './Movie.ts'
import { type RecordOf, record } from './record.ts'
import { Episode, Series } from './Series.ts'
import { SimpleSliderItem } from './SimpleSliderItem.ts'
import { StreamVideo } from './StreamVideo.ts'
import { SubscribedContentChannelItem } from './SubscribedContentChannelItem.ts'

/** Cards under a heading of their own. */
const cards = (name: string) =>
  record(name, {
    name: text,
    title: text.required(),
    items: list(SimpleSliderItem).required(),
  })

export const TopRatedSection = cards('TopRatedSection')
export type TopRatedSection = RecordOf<typeof TopRatedSection>

export const WatchAtYourLevelSection = cards('WatchAtYourLevelSection')
export type WatchAtYourLevelSection = RecordOf<typeof WatchAtYourLevelSection>

/** Media of one kind, which the name of the row tells. */
const mediaRow = <T extends Media>(recordName: string, kindOf: (name: unknown) => Field<T> | undefined) =>
  record(
    recordName,
    {
      name: text,
      title: text,
      items: new Field<readonly T[]>({ ...list(Media).codec, read: found => found as readonly T[] }),
    },
    {
      leavesOut: 'absent nested',
      // The items are read here because their kind depends on the sibling field name; the items
      // field then passes the finished list on as it is. An unknown name or absent items give
      // undefined, not an empty list.
      read: ({ name, items }) => {
        const kind = kindOf(name)
        return { items: kind && !isAbsent(items) ? list(kind).codec.read(items) : undefined }
      },
    },
  )

/**
 * The keys are typed as unknown so that a raw name from the JSON can be looked up without checking
 * it first. A name outside the table yields undefined, which leaves the row without items.
 */
const whatsNew = new Map<unknown, Field<Episode | Movie | StreamVideo>>([
  ['latest_series', Episode],
  ['latest_movies', Movie],
  ['latest_youtube_videos', StreamVideo],
  ['only_in_tavik', StreamVideo],
])
export const WhatsNewItem = mediaRow('WhatsNewItem', name => whatsNew.get(name))
export type WhatsNewItem = RecordOf<typeof WhatsNewItem>

/** The same row in a section of its own, where every other name means videos. */
export const OnlyInTavikItem = mediaRow('OnlyInTavikItem', name => whatsNew.get(name) ?? StreamVideo)

/**
 * 'trending_series' is read as episodes, just as 'latest_series' is above, so its items need the
 * shape of an Episode.
 */
const trendingNow = new Map<unknown, Field<Episode | Movie | StreamVideo>>([
  ['trending_series', Episode],
  ['trending_movies', Movie],
  ['trending_tutorials', StreamVideo],
])
export const TrendingNowItem = mediaRow('TrendingNowItem', name => trendingNow.get(name))
export type TrendingNowItem = RecordOf<typeof TrendingNowItem>

/**
 * Here 'series' means whole Series records, unlike the series rows above.
 * sliderItemFromSubscribedContent turns either kind into a card.
 */
const subscribed = new Map<unknown, Field<Series | SubscribedContentChannelItem>>([
  ['series', Series],
  ['channels', SubscribedContentChannelItem],
])
export const SubscribedContentSection = mediaRow('SubscribedContentSection', name => subscribed.get(name))
export type SubscribedContentSection = RecordOf<typeof SubscribedContentSection>

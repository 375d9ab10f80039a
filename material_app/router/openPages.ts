import { type LastActivityItem, lastActivityRoutePath } from 'shared/models/LastActivityItem.ts'
import type { Media, MediaKind, MediaOf } from 'shared/models/Media.ts'
import type { MediaType, PlaylistItemType } from 'shared/models/MediaType.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { channelVideoPath, movieRoutePath, seriesEpisodeRoutePath } from 'shared/models/routePaths.ts'
import type { Section } from 'shared/models/Section.ts'
import type { SimpleSliderItem } from 'shared/models/SimpleSliderItem.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { encodeHomeMoreArgument, homeMoreArgumentOf } from '../models/Arguments/HomeMorePageArgument.ts'
import { MediaFinderPageArgument } from '../models/Arguments/MediaFinderPageArgument.ts'
import { dropRepeatedSegments, pathOf, pushRoute } from './navigation.ts'

/**
 * Where cards, titles and "see all" lead. `from` is the address of the page that shows them, which may lie hidden below
 * others: `usePage` gives it.
 */

const rootOf = (from: string) => `/${from.split(/[/?#]/)[1] ?? ''}`
const above = (from: string) => dropRepeatedSegments(pathOf(from))

/** The full list of a section of the home page. */
export const homeMoreAddress = (from: string, section: string, subSection: string | undefined, title: string): string =>
  `${above(from)}/${encodeHomeMoreArgument(homeMoreArgumentOf(section, subSection, title))}`

type ListedSection = Pick<Section, 'title' | 'is_top_rated' | 'more_url'>

/** All media behind the address that a section names. */
export function mediaFinderAddress(from: string, section: ListedSection, playlistItemType: PlaylistItemType): string {
  const { title = '', is_top_rated: isTopRated = false, more_url: moreUrl } = section
  return `${above(from)}/mediaPage/${MediaFinderPageArgument.toBase64({ title, isTopRated, moreUrl, playlistItemType })}`
}

type SliderItem = Pick<
  SimpleSliderItem,
  'id' | 'type' | 'link' | 'series_id' | 'series_season_id' | 'channel_id' | 'playlist_id'
>

const channelOf = ({ id, channel_id = id, playlist_id }: SliderItem) => channelVideoPath(channel_id, playlist_id, id)

const itemPaths: { readonly [type in MediaType]?: (item: SliderItem) => string | undefined } = {
  movie: ({ id }) => movieRoutePath(id),
  series: ({ id }) => seriesEpisodeRoutePath(id),
  episode: ({ id, series_id = 0, series_season_id }) => seriesEpisodeRoutePath(series_id, series_season_id, id),
  stream: channelOf,
  youtube: channelOf,
}

/** Nothing for a card that leads nowhere. */
export function sliderItemAddress(from: string, item: SliderItem): string | undefined {
  if (!item.type) return undefined
  if (item.link) return dropRepeatedSegments(`${rootOf(from)}/${item.link.replace(/^\//, '')}`)
  const path = itemPaths[item.type]?.(item)
  return path && `${above(from)}/${path}`
}

/** The own page of what was watched or learned last. Boxes of some lists have none. */
export function lastActivityAddress(from: string, item: LastActivityItem, userId: number): string | undefined {
  const path = lastActivityRoutePath(item, userId)
  return path && `${above(from)}/${path}`
}

/** What goes along with it: the page of a box has the box's colour from the start. */
export const lastActivityExtra = ({ type, color }: LastActivityItem) => (type === 'leitner' ? { color } : undefined)

const mediaPaths: { readonly [Kind in MediaKind]?: (media: MediaOf<Kind>) => string | undefined } = {
  movie: ({ id = 0 }) => movieRoutePath(id),
  series: ({ id = 0 }) => seriesEpisodeRoutePath(id),
  episode: ({ series_id = 0, season_id, id }) => seriesEpisodeRoutePath(series_id, season_id, id),
  stream: ({ id, channel_id = id ?? 0, playlist_id }) => channelVideoPath(channel_id, playlist_id, id),
}

/** The page that tells about a media, above the root of the tab. */
export function mediaAddress(from: string, media: Media): string | undefined {
  const path = (mediaPaths[media.kind] as ((media: Media) => string | undefined) | undefined)?.(media)
  return path && `${rootOf(from)}/${path}`
}

/** Plays the media of the argument. Resolves with what the player leaves behind. */
export async function openPlayer(from: string, argument: VideoPlayerArgument): Promise<unknown> {
  const key = argument.media && mediaInfo(argument.media).mediaKey
  return key ? pushRoute(`${rootOf(from)}/videoPlayer/${key}`, VideoPlayerArgument.toJson(argument)) : undefined
}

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
import { currentRootSegment, dropRepeatedSegments, locationUpTo, pushRoute } from './navigation.ts'

/** Where cards, titles and "see all" lead: for each an address, to be used in links, and a function that opens it. */

/** The full list of a section of the home page. */
export const homeMoreAddress = (section: string, subSection: string | undefined, title: string): string =>
  `${locationUpTo()}/${encodeHomeMoreArgument(homeMoreArgumentOf(section, subSection, title))}`

export const openHomeMorePage = (...about: Parameters<typeof homeMoreAddress>) => pushRoute(homeMoreAddress(...about))

type ListedSection = Pick<Section, 'title' | 'is_top_rated' | 'more_url'>

/** All media behind the address that a section names. */
export function mediaFinderAddress(section: ListedSection, playlistItemType: PlaylistItemType): string {
  const { title = '', is_top_rated: isTopRated = false, more_url: moreUrl } = section
  return `${locationUpTo()}/mediaPage/${MediaFinderPageArgument.toBase64({ title, isTopRated, moreUrl, playlistItemType })}`
}

export const openMediaFinderPage = (...about: Parameters<typeof mediaFinderAddress>) =>
  pushRoute(mediaFinderAddress(...about))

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
export function sliderItemAddress(item: SliderItem): string | undefined {
  if (!item.type) return undefined
  if (item.link) return dropRepeatedSegments(`/${currentRootSegment()}/${item.link.replace(/^\//, '')}`)
  const path = itemPaths[item.type]?.(item)
  return path && `${locationUpTo()}/${path}`
}

export const openSimpleSliderItem = (item: SliderItem) => openIfAny(sliderItemAddress(item))

/** The own page of what was watched or learned last. Boxes of some lists have none. */
export function lastActivityAddress(item: LastActivityItem, userId: number): string | undefined {
  const path = lastActivityRoutePath(item, userId)
  return path && `${locationUpTo()}/${path}`
}

/** The page of a box has the box's colour from the start. */
export const openLastActivityItem = (item: LastActivityItem, userId: number) =>
  openIfAny(lastActivityAddress(item, userId), item.type === 'leitner' ? { color: item.color } : undefined)

const mediaPaths: { readonly [Kind in MediaKind]?: (media: MediaOf<Kind>) => string | undefined } = {
  movie: ({ id = 0 }) => movieRoutePath(id),
  series: ({ id = 0 }) => seriesEpisodeRoutePath(id),
  episode: ({ series_id = 0, season_id, id }) => seriesEpisodeRoutePath(series_id, season_id, id),
  stream: ({ id, channel_id = id ?? 0, playlist_id }) => channelVideoPath(channel_id, playlist_id, id),
}

/** The page that tells about a media, above the root of the tab. */
export function mediaAddress(media: Media): string | undefined {
  const path = (mediaPaths[media.kind] as ((media: Media) => string | undefined) | undefined)?.(media)
  return path && `/${currentRootSegment()}/${path}`
}

export const openMediaPage = (media: Media) => openIfAny(mediaAddress(media))

/** Plays the media of the argument. Resolves with what the player leaves behind. */
export function openPlayer(argument: VideoPlayerArgument): Promise<unknown> {
  const key = argument.media && mediaInfo(argument.media).mediaKey
  return openIfAny(key && `/${currentRootSegment()}/videoPlayer/${key}`, VideoPlayerArgument.toJson(argument))
}

const openIfAny = async (address: string | undefined, extra?: unknown): Promise<unknown> =>
  address === undefined ? undefined : pushRoute(address, extra)

import { type LastActivityItem, lastActivityRoutePath } from 'shared/models/LastActivityItem.ts'
import { Leitner, type LeitnerType } from 'shared/models/Leitner.ts'
import type { Media, MediaKind, MediaOf } from 'shared/models/Media.ts'
import { mediaTypeOf, type PlaylistItemType, playlistItemTypeTexts } from 'shared/models/MediaType.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import {
  channelRoutePath,
  channelVideoPath,
  leitnerRouteSegment,
  movieRoutePath,
  seriesEpisodeRoutePath,
} from 'shared/models/routePaths.ts'
import type { Section } from 'shared/models/Section.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { encodeHomeMoreArgument, homeMoreArgumentOf } from '../models/Arguments/HomeMorePageArgument.ts'
import { MediaFinderPageArgument } from '../models/Arguments/MediaFinderPageArgument.ts'
import { isOfKnownKind, mediaOf, type ShownMedia } from '../models/ShownMedia.ts'
import { translate } from '../utils/texts.ts'
import { dropRepeatedSegments, hasPage, pathOf, pushRoute } from './navigation.ts'

/**
 * Where cards, titles and "see all" lead. `from` is the address of the page that shows them, which may lie hidden below
 * others: `usePage` gives it.
 */

export const rootOf = (from: string) => `/${from.split(/[/?#]/)[1] ?? ''}`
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

/** The own page of what was watched or learned last. Boxes of some lists have none. */
export function lastActivityAddress(from: string, item: LastActivityItem, userId: number): string | undefined {
  const path = lastActivityRoutePath(item, userId)
  return path && `${above(from)}/${path}`
}

/** What goes along with it: the page of a box has the box's colour from the start. */
export const lastActivityExtra = ({ type, color }: LastActivityItem) => (type === 'leitner' ? { color } : undefined)

/** The page of a word box. */
export const leitnerAddress = (from: string, { id = 0, type }: Leitner): string =>
  `${above(from)}/${leitnerRouteSegment(id, type)}`

/** All boxes of a kind, above the page that links to them. */
export const boxesLink = (from: string, leitnerType: LeitnerType) => ({
  href: `${pathOf(from)}/leitnerBank?leitnerType=${leitnerType}`,
  extra: { leitnerType },
})

/** All boxes of a kind, and first the one that the user has just made or taken over. */
export const openBoxes = (leitnerType: LeitnerType, made: Leitner | undefined): Promise<unknown> =>
  pushRoute('/leitnerRoot/leitnerBank', {
    leitnerType,
    rootName: 'Leitner',
    // It stands in the tab of its kind, which an answer may leave out.
    ...(made && { made: Leitner.toJson({ ...made, type: leitnerType }) }),
  })

const mediaPaths: { readonly [Kind in MediaKind]?: (media: MediaOf<Kind>) => string | undefined } = {
  movie: ({ id = 0 }) => movieRoutePath(id),
  series: ({ id = 0 }) => seriesEpisodeRoutePath(id),
  episode: ({ series_id, season_id, id }) =>
    series_id === undefined ? undefined : seriesEpisodeRoutePath(series_id, season_id, id),
  /** A channel among videos does not say which channel it is of: it has the id itself. */
  stream: ({ id, channel_id, playlist_id }) =>
    channel_id === undefined ? channelRoutePath(id ?? 0) : channelVideoPath(channel_id, playlist_id, id),
  channel: ({ id }) => channelRoutePath(id),
  subscribedChannel: ({ id }) => channelRoutePath(id),
}

/** The page that tells about a media, above the root of the tab. Nothing for what has none. */
export function mediaAddress(from: string, shown: ShownMedia): string | undefined {
  if ('link' in shown && shown.link) {
    const address = dropRepeatedSegments(`${rootOf(from)}/${shown.link.replace(/^\//, '')}`)
    if (hasPage(address)) return address
  }
  if (!isOfKnownKind(shown)) return undefined
  const media = mediaOf(shown)
  const path = (mediaPaths[media.kind] as ((media: Media) => string | undefined) | undefined)?.(media)
  return path && `${rootOf(from)}/${path}`
}

/** The page of a title by its id alone, in a list that holds one kind of titles. */
export function titleAddress(from: string, kind: PlaylistItemType, id: number): string {
  const pathOfKind = { movie: movieRoutePath, episode: seriesEpisodeRoutePath, series: seriesEpisodeRoutePath }
  const path = kind === 'stream' || kind === 'channel' ? channelRoutePath(id) : pathOfKind[kind](id)
  return `${rootOf(from)}/${path}`
}

type About = Omit<Parameters<typeof VideoPlayerArgument.create>[0], 'id' | 'media' | 'type'>

/** The player above the page of what it plays. */
export function playerAddress(from: string, media: Media): string | undefined {
  const { mediaKey } = mediaInfo(media)
  // An episode that names no series has no page, but it plays.
  const address = mediaAddress(from, media) ?? (media.kind === 'episode' ? rootOf(from) : undefined)
  return address && mediaKey && `${pathOf(address)}/videoPlayer/${mediaKey}`
}

/** Plays a media above its own page, from where the user stopped. Resolves with what the player leaves behind. */
export async function playMedia(from: string, media: Media, about: About = {}): Promise<unknown> {
  if (media.kind === 'series') {
    const { id: series_id, title: series_title, featured_episode: episode } = media
    return episode && playMedia(from, { ...episode, series_id, series_title }, about)
  }
  const { mediaId, type, seriesTitle } = mediaInfo(media)
  const address = playerAddress(from, media)
  if (!address) return undefined
  const argument = VideoPlayerArgument.create({
    id: mediaId,
    type: mediaTypeOf(type),
    // The player calls an episode after its series.
    media: media.kind === 'episode' && seriesTitle ? { ...media, title: seriesTitle } : media,
    playerLastRoute: type && translate(playlistItemTypeTexts[type].boxTitle),
    category: media.kind === 'movie' ? translate('movies') : mediaInfo(media).mediaTitle,
    enableTimer: true,
    shouldContinue: true,
    ...about,
  })
  return pushRoute(address, VideoPlayerArgument.toJson(argument))
}

/*
 * Builds the routes for media: player, series, channel, movie, playlists, "more" lists, genres and
 * social media. Most exports are factories, because the same page hangs below several parents,
 * sometimes under another path, and each call gives a fresh route. A route's args turn the path,
 * the query or the opener's extra into what its page needs, and the readers throw BadAddress where
 * a required part makes no sense. Detail routes add the player and the shared child pages beneath
 * themselves, and longer addresses inside a series or a channel are redirected to the detail page
 * with a query.
 */
import { Media } from 'shared/models/Media.ts'
import { type LibraryKind, libraryKinds, MediaLibraryType, type PlaylistItemType } from 'shared/models/MediaType.ts'
import { Movie } from 'shared/models/Movie.ts'
import { SocialMedia } from 'shared/models/Share.ts'
import { VideoPlayerArgument, videoPlayerArgumentOf } from 'shared/models/VideoPlayerArgument.ts'
import type { Library } from '../../blocs/lists/MediaLibraryBloc.ts'
import type { VideoKind } from '../../blocs/lists/VideoBloc.ts'
import { HomeMorePageArgument, homeMoreArgumentOf } from '../../models/Arguments/HomeMorePageArgument.ts'
import {
  LearnByYoutubeCategoryMorePageArgument,
  LearnByYoutubeCategoryPageArgument,
  LearnByYoutubeMorePageArgument,
} from '../../models/Arguments/LearnByYoutubeArguments.ts'
import { MediaFinderPageArgument } from '../../models/Arguments/MediaFinderPageArgument.ts'
import { translate } from '../../utils/texts.ts'
import { lazyPage } from '../lazyPage.ts'
import { type Location, type PageRoute, page, redirectOnly } from '../PageRoute.ts'
import { accountRoute, settingsRoute } from './accountRoutes.ts'
import { knowledgeMapRoute, leitnerBankRoute, leitnerBoxRoutes } from './learningRoutes.ts'
import { BadAddress, decodeJsonSegment, extraObject, idOf, isOn, nameOf, queryId } from './readers.ts'

/**
 * Held outside the factories, so the picker and the playlists page, however often their routes are
 * built, refer to one and the same page value.
 */
const MediaLibrariesPage = lazyPage(() => import('../../views/pages/Playlists/MediaLibrariesPage.tsx'))

/** Puts the media of the page below into a playlist, as far as that page's address names one. */
const playlistPickerRoute = () =>
  page({
    path: 'playlist',
    title: 'playlists',
    // The route key wins over the movie id. If the key gives no media and the path has no movieId,
    // media stays undefined; a movieId that is not a number throws BadAddress in idOf.
    args: ({ params }) => ({
      media:
        Media.fromRouteKey(params.hash) ?? (params.movieId ? Movie.create({ id: idOf(params.movieId) }) : undefined),
    }),
    page: MediaLibrariesPage,
  })

/** Given by the opener, or else no more than the address says. */
function playerArgument(location: Location): VideoPlayerArgument {
  // The extra is used whole and the key is not consulted for it. Without one, for instance when
  // only the address is known, the argument holds just what the key's media can tell.
  const extra = extraObject(location)
  if (extra) return VideoPlayerArgument.fromJson(extra)
  const media = Media.fromRouteKey(location.params.hash)
  if (!media) throw new BadAddress('the key names no media')
  return videoPlayerArgumentOf(media)
}

const VideoPlayerPage = lazyPage(() => import('../../views/pages/VideoPlayer/VideoPlayerPage.tsx'))

/**
 * The redirect looks at the key alone, even if the opener gave an extra, so whoever opens the
 * player must put a key into the path that fromRouteKey can read.
 */
export const videoPlayerRoute = (): PageRoute =>
  page({
    path: 'videoPlayer/:hash',
    title: 'video',
    frame: 'screen',
    isPlayer: true,
    // A key that names nothing, such as that of an old release, shows the films instead.
    redirect: ({ params }) => (Media.fromRouteKey(params.hash) ? undefined : '/videoRoot'),
    args: playerArgument,
    page: VideoPlayerPage,
    children: () => [playlistPickerRoute(), leitnerBankRoute(), knowledgeMapRoute(), ...leitnerBoxRoutes()],
  })

/** Nested segments of older links become the query of the page above them. */
const foldedInto =
  (segment: string, names: Readonly<Record<string, string>>) =>
  ({ path, params }: Location): string => {
    // Keeps the order of names and skips parameters the path lacks. A path ending in
    // series/12/seasons/3/episodes/7 becomes series/12?seasonId=3&episodeId=7, while
    // series/12/seasons/3 becomes series/12?seasonId=3.
    const parts = Object.entries(names).flatMap(([param, key]) => (params[param] ? `${key}=${params[param]}` : []))
    // Cuts at the first occurrence of the segment, so the path must contain it with a slash on
    // both sides. The redirects that use this guarantee it, as their own patterns start with that
    // segment and have a parameter after it.
    return `${path.slice(0, path.indexOf(`/${segment}/`))}${parts.length ? `?${parts.join('&')}` : ''}`
  }

/**
 * The kind reaches the knowledge map only; the other two routes are the same for each title.
 */
const detailChildren = (kind: PlaylistItemType) => [leitnerBankRoute(), knowledgeMapRoute(kind), playlistPickerRoute()]

const SeriesBoxPage = lazyPage(() => import('../../views/pages/Titles/SeriesBoxPage.tsx'))

/**
 * A caller may replace the path but must keep the name :seriesId in it, since args reads that
 * parameter and idOf turns a missing one into 0.
 */
export const seriesRoute = ({ path = 'series/:seriesId', order }: { path?: string; order?: 'asc' } = {}): PageRoute =>
  page({
    path,
    page: SeriesBoxPage,
    title: 'series',
    // The path is read strictly and the query leniently: series/abc throws BadAddress, whereas
    // series/12?seasonId=abc opens series 12 with seasonId undefined. Comments open only for the
    // exact text "true".
    args: ({ params, query }) => ({
      seriesId: idOf(params.seriesId),
      seasonId: queryId(query, 'seasonId'),
      episodeId: queryId(query, 'episodeId'),
      opensComments: isOn(query, 'openComments'),
      order,
    }),
    children: () => [
      videoPlayerRoute(),
      redirectOnly('seasons/:seasonsId', foldedInto('seasons', { seasonsId: 'seasonId' })),
      redirectOnly(
        'seasons/:seasonsId/episodes/:episodesId',
        foldedInto('seasons', { seasonsId: 'seasonId', episodesId: 'episodeId' }),
      ),
      ...detailChildren('episode'),
    ],
  })

/**
 * Shared by the three redirects below a channel. Ending in channels/5/playlists/8/videos/9, a path
 * becomes channels/5?playlistId=8&videoId=9; without a video, only playlistId is written. The
 * query names must match those channelRoute reads.
 */
const toVideo = foldedInto('playlists', { playlistId: 'playlistId', videoId: 'videoId' })

const StreamBoxPage = lazyPage(() => import('../../views/pages/Titles/StreamBoxPage.tsx'))

/**
 * As with a series, another path must still name its parameter :streamId.
 */
export const channelRoute = ({ path = 'channels/:streamId' } = {}): PageRoute =>
  page({
    path,
    page: StreamBoxPage,
    title: 'channels',
    args: ({ params, query }) => ({
      streamId: idOf(params.streamId),
      playlistId: queryId(query, 'playlistId'),
      videoId: queryId(query, 'videoId'),
      featuredVideoId: queryId(query, 'featuredVideoId'),
      opensComments: isOn(query, 'openComments'),
    }),
    children: () => [
      videoPlayerRoute(),
      redirectOnly('playlists/:playlistId', toVideo),
      redirectOnly('playlists/:playlistId/featuredVideo/:videoId', toVideo),
      redirectOnly('playlists/:playlistId/videos/:videoId', toVideo),
      ...detailChildren('stream'),
    ],
  })

const MovieBoxPage = lazyPage(() => import('../../views/pages/Titles/MovieBoxPage.tsx'))

export const movieRoute = ({ path = 'movies/:movieId' } = {}): PageRoute =>
  page({
    path,
    page: MovieBoxPage,
    title: 'movie',
    args: ({ params, query }) => ({ movieId: idOf(params.movieId), opensComments: isOn(query, 'openComments') }),
    children: () => [...detailChildren('movie'), videoPlayerRoute()],
  })

const MediaLibraryMorePage = lazyPage(() => import('../../views/pages/MediaLibrary/MediaLibraryMorePage.tsx'))

/**
 * An unknown kind throws here instead of falling back to a first name as nameOf does, so a
 * mistyped address never shows a list of another kind.
 */
function libraryKindOf({ params }: Location): LibraryKind {
  const kind = libraryKinds.find(each => each === params.mediaType)
  if (!kind) throw new BadAddress('nothing of this kind can be kept')
  return kind
}

/**
 * Takes a function for the library because its source differs: below a playlist it is read from
 * the path, below the favorites and bookmarks it is fixed.
 */
const libraryMoreRoute = (library: (location: Location) => Library): PageRoute =>
  page({
    path: 'more/:mediaType',
    title: 'my_content',
    args: location => ({ ...library(location), kind: libraryKindOf(location) }),
    page: MediaLibraryMorePage,
  })

/**
 * An unknown library type becomes the first member. The cast tells the compiler that this is
 * 'bookmark' and that the list is not empty; neither is checked, so the order of the members
 * matters here.
 */
const listOfPath = ({ params }: Location) => ({
  type: nameOf(params.mediaLibraryType, MediaLibraryType.members as readonly ['bookmark', ...MediaLibraryType[]]),
  listId: idOf(params.playListId),
})

const MediaLibraryInfoPage = lazyPage(() => import('../../views/pages/MediaLibrary/MediaLibraryInfoPage.tsx'))

/**
 * The page and its "more" page get the same type and listId 0, so both refer to the same library;
 * change them together.
 */
const wholeLibrary = (path: string, title: 'favorites' | 'saved_videos', type: MediaLibraryType): PageRoute =>
  page({
    path,
    title,
    args: () => ({ type, listId: 0 }),
    page: MediaLibraryInfoPage,
    children: () => [libraryMoreRoute(() => ({ type, listId: 0 }))],
  })

const RecentlyPlayedPage = lazyPage(() => import('../../views/pages/RecentlyPlayed/RecentlyPlayedPage.tsx'))

export const mediaLibraryRoutes = (): readonly PageRoute[] => [
  page({
    path: 'playlists',
    title: 'playlists',
    // The same page serves as the picker in playlistPickerRoute, where it receives media. Here the
    // empty object leaves media out.
    args: () => ({}),
    page: MediaLibrariesPage,
    children: () => [
      page({
        path: ':mediaLibraryType/:playListId',
        title: 'playlists',
        args: listOfPath,
        page: MediaLibraryInfoPage,
        // listOfPath runs again for the child and reads the type and id from the parent's part of
        // the path, so .../12/more/... keeps listId 12.
        children: () => [libraryMoreRoute(listOfPath)],
      }),
    ],
  }),
  wholeLibrary('favorites', 'favorites', 'favorite'),
  wholeLibrary('bookmarks', 'saved_videos', 'bookmark'),
  page({ path: 'recentlyPlayed', title: 'recently_played', page: RecentlyPlayedPage }),
]

const MediaFinderPage = lazyPage(() => import('../../views/pages/MediaFinder/MediaFinderPage.tsx'))

export const mediaFinderRoute = () =>
  page({
    path: 'mediaPage/:base64String',
    title: 'more',
    args: ({ params }) => MediaFinderPageArgument.fromBase64(params.base64String),
    page: MediaFinderPage,
  })

const HomeMorePage = lazyPage(() => import('../../views/pages/HomeMore/HomeMorePage.tsx'))

/**
 * The whole path is one parameter without a fixed word before it. Text that does not decode to a
 * JSON object ends in BadAddress.
 */
export const homeMoreRoute = (): PageRoute =>
  page({
    path: ':base64String',
    title: 'more',
    args: ({ params }) => HomeMorePageArgument.fromJson(decodeJsonSegment(params.base64String)),
    page: HomeMorePage,
  })

const LearnByYoutubeMorePage = lazyPage(() => import('../../views/pages/LearnByYoutube/LearnByYoutubeMorePage.tsx'))
const LearnByYoutubeCategoryPage = lazyPage(
  () => import('../../views/pages/LearnByYoutube/LearnByYoutubeCategoryPage.tsx'),
)

export const learnByYoutubeRoutes = (): readonly PageRoute[] => [
  page({
    path: 'learnByYoutubeMore/:base64String',
    title: 'more',
    // fromJson runs inside the decoding, so an error it throws becomes a BadAddress too, just like
    // broken base64 or JSON.
    args: ({ params }) => decodeJsonSegment(params.base64String, json => LearnByYoutubeMorePageArgument.fromJson(json)),
    page: LearnByYoutubeMorePage,
  }),
  page({
    path: 'learnByYoutubeCategoryMore/:base64String',
    title: 'more',
    args: ({ params }) => {
      const { title, categoryKey, previousPageTitle } = decodeJsonSegment(params.base64String, json =>
        LearnByYoutubeCategoryMorePageArgument.fromJson(json),
      )
      // Reshapes the decoded argument for HomeMorePage, which this route shares with the home
      // lists: the single categoryKey becomes a list of one, and previousPageTitle is added beside
      // the common fields.
      const argument = homeMoreArgumentOf('learn_by_youtube', undefined, title)
      return { ...argument, categoryKeys: [categoryKey], previousPageTitle }
    },
    page: HomeMorePage,
  }),
  page({
    path: 'learnByYoutubeCategory/:base64String',
    title: 'more',
    args: ({ params }) =>
      decodeJsonSegment(params.base64String, json => LearnByYoutubeCategoryPageArgument.fromJson(json)),
    page: LearnByYoutubeCategoryPage,
  }),
]

export const subscribedContentRoute = () =>
  page({
    path: 'subscribedContent',
    title: 'subscribed_content',
    // The title is translated when args is called, not when the route is built, so it uses the
    // texts in force at that moment.
    args: () => homeMoreArgumentOf('subscribed_content', 'channels', translate('subscribed_content')),
    page: HomeMorePage,
  })

const GenresFullListItemsPage = lazyPage(() => import('../../views/pages/VideoRoot/GenresFullListItemsPage.tsx'))

export const genreFullListRoute = (): PageRoute =>
  page({
    path: 'genreFullList',
    title: 'genres',
    page: GenresFullListItemsPage,
    children: () => [mediaFinderRoute(), movieRoute(), seriesRoute(), channelRoute(), accountRoute(), settingsRoute()],
  })

const SocialMediaPage = lazyPage(() => import('../../views/pages/SocialMedia/SocialMediaPage.tsx'))

export const socialMediaRoute = (): PageRoute =>
  page({
    path: 'socialMediaPage',
    page: SocialMediaPage,
    title: 'social_media',
    // The default covers only an undefined extra, which gives an empty list. Null or a single
    // object is not an array and throws BadAddress.
    args: ({ extra = [] }) => {
      if (!Array.isArray(extra)) throw new BadAddress('these are no social media')
      return { socialMedia: extra.map(link => SocialMedia.fromJson(link)) }
    },
    children: leitnerBoxRoutes,
  })

const VideoRootItemsPage = lazyPage(() => import('../../views/pages/VideoRoot/VideoRootItemsPage.tsx'))

/**
 * The list's path already supplies the first word, so detail routes come with a bare parameter as
 * path: movieItemsRoute/5 gives movieId 5. The parameter keeps its usual name because the detail
 * route's args depends on it.
 */
const videoList = (
  path: string,
  title: 'movies' | 'channels' | 'series',
  kind: VideoKind,
  detailRoute: PageRoute,
): PageRoute =>
  page({
    path,
    title,
    args: () => ({ kind }),
    page: VideoRootItemsPage,
    children: () => [mediaFinderRoute(), detailRoute],
  })

/** The full lists behind the video page, each with its detail pages below it. */
export const videoRootItemRoutes = (): readonly PageRoute[] => [
  videoList('movieItemsRoute', 'movies', 'movie', movieRoute({ path: ':movieId' })),
  videoList('channels', 'channels', 'stream', channelRoute({ path: ':streamId' })),
  videoList('series', 'series', 'episode', seriesRoute({ path: ':seriesId' })),
]

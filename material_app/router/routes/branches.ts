/*
 * Puts together the table of the five tabs, each a root page with the pages that may open above
 * it. A common set is made anew for every tab, and each tab adds its own, so one page can have an
 * address in several tabs. The first segment of an address thus decides which pages lie below it
 * on the way back.
 */
import { tabRoots } from '../entries.ts'
import { lazyPage } from '../lazyPage.ts'
import { type PageRoute, page } from '../PageRoute.ts'
import { accountRoute, notificationsRoute, settingsRoute, updateUsernameRoute } from './accountRoutes.ts'
import { affiliateDashboardRoute, affiliateGuidelinesRoute } from './affiliateRoutes.ts'
import * as learning from './learningRoutes.ts'
import * as media from './mediaRoutes.ts'
import { notificationControlCenterRoute, reviewStateRoute, soundSettingRoute } from './smallRoutes.ts'

/** What opens above every tab. */
const everywhere = (): readonly PageRoute[] => [
  ...learning.leitnerBoxRoutes(),
  media.videoPlayerRoute(),
  accountRoute(),
  settingsRoute(),
  notificationsRoute(),
  media.movieRoute(),
  ...media.mediaLibraryRoutes(),
  affiliateDashboardRoute(),
  affiliateGuidelinesRoute(),
  updateUsernameRoute(),
  media.subscribedContentRoute(),
]

/**
 * Taken by position: another order in tabRoots would put these pages and titles at the wrong
 * addresses. The same position is the tab number in resolveAddress, where /leitnerRoot is 4.
 */
const [home, search, downloads, videos, boxes] = tabRoots

const DownloaderPage = lazyPage(() => import('../../views/pages/Downloads/DownloaderPage.tsx'))
const HomePage = lazyPage(() => import('../../views/pages/Home/HomePage.tsx'))
const LeitnersRootPage = lazyPage(() => import('../../views/pages/LeitnerRoot/LeitnersRootPage.tsx'))

const SearchRootPage = lazyPage(() => import('../../views/pages/Search/SearchRootPage.tsx'))
const VideoRootPage = lazyPage(() => import('../../views/pages/VideoRoot/VideoRootPage.tsx'))

/** The roots of the five tabs with all pages that open above them. */
export const branches: readonly PageRoute[] = [
  page({
    path: home,
    title: 'home',
    // A story opens only if the extra doesn't say it was seen. "?storyId=%2012%20" gives "12", and
    // one of blanks alone becomes undefined through the "||".
    args: ({ path, query, extra }) => {
      const { isStorySeen = false } = (extra ?? {}) as { isStorySeen?: boolean }
      return { storyId: (path === home && !isStorySeen && query.get('storyId')?.trim()) || undefined }
    },
    page: HomePage,
    children: () => [
      ...everywhere(),
      learning.wordInfoRoute(),
      media.mediaFinderRoute(),
      media.seriesRoute(),
      media.channelRoute(),
      media.genreFullListRoute(),
      learning.recentlyKnowledgeMapRoute(),
      media.socialMediaRoute(),
      learning.howAppsWorkRoute(),
      // Takes every single segment: a route of one segment below it would never open.
      media.homeMoreRoute(),
      ...media.learnByYoutubeRoutes(),
    ],
  }),
  page({
    path: search,
    title: 'search',
    page: SearchRootPage,
    // The series is given an order only in this tab; home and the boxes call the same function
    // without one.
    children: () => [
      ...everywhere(),
      media.channelRoute(),
      media.seriesRoute({ order: 'asc' }),
      learning.howAppsWorkRoute(),
    ],
  }),
  page({
    path: downloads,
    title: 'data_management',
    page: DownloaderPage,
    // The item routes are shared with the videos tab. A series here has its list below it:
    // /downloadManagement/series/5 goes back to /downloadManagement/series.
    children: () => [...everywhere(), learning.howAppsWorkRoute(), ...media.videoRootItemRoutes()],
  }),
  page({
    path: videos,
    title: 'video_root',
    page: VideoRootPage,
    children: () => [
      ...everywhere(),
      learning.leitnerBankRoute(),
      learning.leitnerWordListRoute(),
      learning.howAppsWorkRoute(),
      ...media.videoRootItemRoutes(),
    ],
  }),
  page({
    path: boxes,
    title: 'leitners',
    page: LeitnersRootPage,
    // No box stands in the path of a word or an exam directly below this root. The word takes its
    // box from the extra, and adminExamRoute starts without one. Only here is howAppsWorkRoute
    // told that it belongs to the boxes.
    children: () => [
      ...everywhere(),
      notificationControlCenterRoute(),
      media.channelRoute(),
      media.seriesRoute(),
      soundSettingRoute(),
      learning.adminExamRoute(),
      learning.wordInfoRoute(),
      learning.howAppsWorkRoute(true),
      learning.leitnerBankRoute(),
      learning.conceptRoute(),
      reviewStateRoute(),
      learning.totalKnowledgeMapRoute(),
      learning.leitnerWordListRoute(),
    ],
  }),
]

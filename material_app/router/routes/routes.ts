/*
 * Assembles the top-level routes of the app into one array, built once when the module loads.
 * Pages outside the main branches are declared here, with absolute paths, while sign-in, branches
 * and affiliate routes are spread or placed in from their own modules. The kit routes join only if
 * VITE_KIT is set in the build's environment.
 */
import { sentCodeIn } from '../../models/SentCode.ts'
import { lazyPage } from '../lazyPage.ts'
import { type Location, type PageRoute, page } from '../PageRoute.ts'
import { informationRoute, updateRoute } from './accountRoutes.ts'
import { affiliateRoutes } from './affiliateRoutes.ts'
import { branches } from './branches.ts'
import { kitRoutes } from './kitRoutes.ts'
import { videoPlayerRoute } from './mediaRoutes.ts'
import { extraObject, nameOf } from './readers.ts'
import { additionalInformationRoute, signInRoute, verifyRoute } from './signInRoutes.ts'

/**
 * The three tutorial pages differ only in path and view; each has the video player below it, so a
 * video opens on top of the tutorial's own address.
 */
const LearnTutorialChatPage = lazyPage(() => import('../../views/pages/Tutorials/LearnTutorialChatPage.tsx'))
const LearnTutorialLeitnerPage = lazyPage(() => import('../../views/pages/Tutorials/LearnTutorialLeitnerPage.tsx'))
const LearnTutorialSecondLeitnerPage = lazyPage(
  () => import('../../views/pages/Tutorials/LearnTutorialSecondLeitnerPage.tsx'),
)

/**
 * Gives the user name together with the sent code, or undefined if either is missing, so a
 * half-filled extra counts as none. The redirect and the args of /deleteAccountVerify both call it
 * and thus agree on what is complete.
 */
function deletionOf(location: Location) {
  // The empty object lets an address opened without an extra take the same path: no username is
  // found, and the result is undefined.
  const extra = extraObject(location) ?? {}
  const code = sentCodeIn(extra)
  // The code's fields are spread last, so one named username would replace the text taken from the
  // extra.
  return typeof extra.username === 'string' && code ? { username: extra.username, ...code } : undefined
}

export const routes: readonly PageRoute[] = [
  page({
    path: '/selectLanguage',
    title: 'language',
    forGuests: 'too',
    page: lazyPage(() => import('../../views/pages/SelectLanguage/SelectLanguagePage.tsx')),
  }),
  page({ path: '/intro', forGuests: 'too', page: lazyPage(() => import('../../views/pages/Intro/IntroPageView.tsx')) }),
  page({
    path: '/deleteAccount',
    title: 'delete_account',
    forGuests: 'too',
    page: lazyPage(() => import('../../views/pages/DeleteAccount/DeleteAccountPage.tsx')),
  }),
  page({
    path: '/deleteAccountVerify',
    title: 'delete_account',
    forGuests: 'too',
    // Without a code that was sent there is nothing to verify.
    redirect: location => (deletionOf(location) ? undefined : '/deleteAccount'),
    args: deletionOf,
    page: lazyPage(() => import('../../views/pages/DeleteAccount/VerifyDeleteAccountScreen.tsx')),
  }),
  updateRoute('/forceUpdate', true),
  signInRoute,
  informationRoute('/privacyPolicy', 'privacy_policy'),
  page({
    path: '/installPwa',
    title: 'install',
    isStep: true,
    page: lazyPage(() => import('../../views/pages/InstallPwa/InstallPwaPage.tsx')),
  }),
  verifyRoute,
  additionalInformationRoute,
  ...branches,
  ...affiliateRoutes(),
  page({
    path: '/learnTutorialChat',
    title: 'how_app_work',
    frame: 'screen',
    page: LearnTutorialChatPage,
    children: () => [videoPlayerRoute()],
  }),
  page({
    path: '/learnTutorialLeitner',
    title: 'how_app_work',
    frame: 'screen',
    page: LearnTutorialLeitnerPage,
    children: () => [videoPlayerRoute()],
  }),
  page({
    path: '/learnTutorialSecondLeitner',
    title: 'how_app_work',
    frame: 'screen',
    page: LearnTutorialSecondLeitnerPage,
    children: () => [videoPlayerRoute()],
  }),
  page({
    path: '/mockExam',
    title: 'exam',
    // A missing or unknown type falls back to the first name: ?type=type2 gives type2, ?type=other
    // gives type1.
    args: ({ query }) => ({ type: nameOf(query.get('type'), ['type1', 'type2']) }),
    page: lazyPage(() => import('../../views/pages/Exam/MockExamPage.tsx')),
  }),
  ...(import.meta.env.VITE_KIT ? kitRoutes() : []),
]

import { lazyPage } from '../lazyPage.ts'
import { type PageRoute, page } from '../PageRoute.ts'
import { updateRoute } from './accountRoutes.ts'
import { affiliateRoutes } from './affiliateRoutes.ts'
import { branches } from './branches.ts'
import { kitRoutes } from './kitRoutes.ts'
import { videoPlayerRoute } from './mediaRoutes.ts'
import { plain } from './plain.ts'
import { nameOf } from './readers.ts'
import { additionalInformationRoute, signInRoute, verifyRoute } from './signInRoutes.ts'

export const routes: readonly PageRoute[] = [
  page({
    path: '/selectLanguage',
    title: 'language',
    page: lazyPage(() => import('../../views/pages/SelectLanguage/SelectLanguagePage.tsx')),
  }),
  page({ path: '/intro', page: lazyPage(() => import('../../views/pages/Intro/IntroPageView.tsx')) }),
  plain('/deleteAccount', { title: 'delete_account' }),
  plain('/deleteAccountVerify', {
    title: 'delete_account',
    args: ({ extra }) => ({ isCodeSent: extra !== undefined }),
  }),
  updateRoute('/forceUpdate', true),
  signInRoute,
  plain('/privacyPolicy', { title: 'privacy_policy' }),
  page({
    path: '/installPwa',
    title: 'install',
    page: lazyPage(() => import('../../views/pages/InstallPwa/InstallPwaPage.tsx')),
  }),
  verifyRoute,
  additionalInformationRoute,
  ...branches,
  ...affiliateRoutes(),
  ...['learnTutorialChat', 'learnTutorialLeitner', 'learnTutorialSecondLeitner'].map(path =>
    plain(path, { title: 'how_app_work', children: () => [videoPlayerRoute()] }),
  ),
  plain('/mockExam', { title: 'exam', args: ({ query }) => ({ type: nameOf(query.get('type'), ['type1', 'type2']) }) }),
  ...(import.meta.env.VITE_KIT ? kitRoutes() : []),
]

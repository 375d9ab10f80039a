import { UpdateBloc } from '../../blocs/UpdateBloc.ts'
import { lazyPage } from '../lazyPage.ts'
import { type PageRoute, page } from '../PageRoute.ts'
import { plain } from './plain.ts'
import { notificationControlCenterRoute, reviewStateRoute, soundSettingRoute } from './smallRoutes.ts'

export const updateUsernameRoute = () => plain('updateUsername', { title: 'username' })

export const notificationsRoute = (): PageRoute =>
  plain('notifications', {
    title: 'notifications',
    args: ({ query }) => ({ notificationId: query.get('notificationId') ?? undefined }),
    children: () => [reviewStateRoute()],
  })

export const accountRoute = () => plain('account', { title: 'account' })

/** One for both of its routes, which are looked up again and again. */
const UpdatePage = lazyPage(() => import('../../views/pages/ForceUpdatePage/ForceUpdatePage.tsx'))

export const updateRoute = (path: string, isForced: boolean) =>
  page({
    path,
    title: 'update',
    args: () => ({ isForced }),
    blocs: () => ({ update: new UpdateBloc() }),
    page: UpdatePage,
  })

export const settingsRoute = (): PageRoute =>
  plain('settings', {
    title: 'settings',
    children: () => [
      accountRoute(),
      soundSettingRoute(),
      updateRoute('update', false),
      plain('theme', { title: 'theme' }),
      plain('language', { title: 'language' }),
      notificationsRoute(),
      notificationControlCenterRoute(),
      plain('notificationDailyGoal', { title: 'daily_goal' }),
      plain('intellectualProperty', { title: 'intellectual_property' }),
      plain('privacyPolicy', { title: 'privacy_policy' }),
    ],
  })

import { UpdateBloc } from '../../blocs/UpdateBloc.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../utils/locator.ts'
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

const NotificationDailyGoalPage = lazyPage(() => import('../../views/pages/DailyGoal/NotificationDailyGoalPage.tsx'))

const dailyGoalRoute = () =>
  page({
    path: 'notificationDailyGoal',
    title: 'daily_goal',
    blocs: () => {
      PostHogAnalyticsEventRepository.logEvent('UserVisitedDailyGoalPage')
      void locator().controlCenter.loadSettings()
      return {}
    },
    page: NotificationDailyGoalPage,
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
      dailyGoalRoute(),
      plain('intellectualProperty', { title: 'intellectual_property' }),
      plain('privacyPolicy', { title: 'privacy_policy' }),
    ],
  })

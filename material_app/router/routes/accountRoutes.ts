/*
 * Builds the routes for the account, the settings and what opens above them: notifications,
 * updates and long texts. Most are made by functions, so that the same page can hang below several
 * parents, as the account does below the settings and directly below each tab. Arguments come from
 * the path's query, from the extra or from the function that makes the route. What a page needs
 * loaded is started in onOpen and not waited for.
 */
import { sentCodeIn } from '../../models/SentCode.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'
import { lazyPage } from '../lazyPage.ts'
import { type Location, type PageRoute, page } from '../PageRoute.ts'
import { BadAddress, extraObject } from './readers.ts'
import { notificationControlCenterRoute, reviewStateRoute, soundSettingRoute } from './smallRoutes.ts'

/**
 * The import stands inside a function, so the code of a page isn't fetched when the route table is
 * built.
 */
const AccountPage = lazyPage(() => import('../../views/pages/Account/AccountPage.tsx'))
const UpdateUsernamePage = lazyPage(() => import('../../views/pages/Account/UpdateUsernamePage.tsx'))
const UpdateVerifyPage = lazyPage(() => import('../../views/pages/Account/UpdateVerifyPage.tsx'))
const UpdatePage = lazyPage(() => import('../../views/pages/ForceUpdatePage/ForceUpdatePage.tsx'))
const SettingPage = lazyPage(() => import('../../views/pages/Settings/SettingPage.tsx'))
const ShowAppInformations = lazyPage(() => import('../../views/pages/Settings/ShowAppInformations.tsx'))
const NotificationDailyGoalPage = lazyPage(() => import('../../views/pages/DailyGoal/NotificationDailyGoalPage.tsx'))

/** Pages that change one thing and need nothing but the account. */
const editPages = [
  page({
    path: 'updateFullName',
    title: 'full_name',
    page: lazyPage(() => import('../../views/pages/Account/UpdateFullNamePage.tsx')),
  }),
  page({
    path: 'updateBirthdate',
    title: 'birth_day',
    page: lazyPage(() => import('../../views/pages/Account/UpdateBirthDatePage.tsx')),
  }),
  page({
    path: 'updateGender',
    title: 'gender',
    page: lazyPage(() => import('../../views/pages/Account/UpdateGenderPage.tsx')),
  }),
  page({
    path: 'updateGoal',
    title: 'goal',
    page: lazyPage(() => import('../../views/pages/Account/UpdateGoalPage.tsx')),
  }),
  page({
    path: 'updateLevel',
    title: 'level',
    page: lazyPage(() => import('../../views/pages/Account/UpdateLevelPage.tsx')),
  }),
  page({
    path: 'updatePhoneNumberPage',
    title: 'phone_number',
    page: lazyPage(() => import('../../views/pages/Account/UpdatePhoneNumberPage.tsx')),
  }),
]

/**
 * These routes, like editPages, are made once and shared by every settings route, so they must not
 * depend on the parent they hang below.
 */
const appearancePages = [
  page({
    path: 'theme',
    title: 'theme',
    page: lazyPage(() => import('../../views/pages/Settings/ThemePage.tsx')),
  }),
  page({
    path: 'language',
    title: 'language',
    page: lazyPage(() => import('../../views/pages/Settings/SettingLanguagePage.tsx')),
  }),
]

/**
 * Used below the account and directly below each tab.
 */
export const updateUsernameRoute = () => page({ path: 'updateUsername', title: 'username', page: UpdateUsernamePage })

/**
 * The new number and the code sent to it travel in the extra, not in the address. If either is
 * missing, the throw makes resolveAddress refuse the page before it opens, and makesSense leaves
 * it out of the way back.
 */
function newNumberOf(location: Location) {
  const extra = extraObject(location) ?? {}
  const code = sentCodeIn(extra)
  if (typeof extra.mobile !== 'string' || !code) throw new BadAddress('no code was sent')
  return { mobile: extra.mobile, ...code }
}

const NotificationListPage = lazyPage(() => import('../../views/pages/Notifications/NotificationListPage.tsx'))

export const notificationsRoute = (): PageRoute =>
  page({
    path: 'notifications',
    title: 'notifications',
    // A missing parameter is null in URLSearchParams, and the page gets undefined instead. An
    // empty one stays an empty text.
    args: ({ query }) => ({ notificationId: query.get('notificationId') ?? undefined }),
    // The braceless void drops the promise: onOpen returns undefined, and the page opens while the
    // types are still on their way.
    onOpen: () => void locator().notifications.fetchNotificationTypes({ waits: true }),
    page: NotificationListPage,
    children: () => [reviewStateRoute()],
  })

export const accountRoute = () =>
  page({
    path: 'account',
    title: 'account',
    page: AccountPage,
    // Only updateVerify reads arguments, so it is the one page here that can't be opened by its
    // address alone.
    children: () => [
      ...editPages,
      updateUsernameRoute(),
      page({ path: 'updateVerify', title: 'phone_verify', args: newNumberOf, page: UpdateVerifyPage }),
    ],
  })

/**
 * Whether the update is forced is fixed by the place in the table, never read from the address.
 * Below a tab the guest mark doesn't open the way for guests in resolveAddress: it reads the mark
 * of the topmost route.
 */
export const updateRoute = (path: string, isForced: boolean) =>
  page({ path, title: 'update', forGuests: 'too', args: () => ({ isForced }), page: UpdatePage })

const dailyGoalRoute = () =>
  page({
    path: 'notificationDailyGoal',
    title: 'daily_goal',
    // The visit is logged first, so the event doesn't depend on how the loading goes.
    onOpen: () => {
      PostHogAnalyticsEventRepository.logEvent('UserVisitedDailyGoalPage')
      void locator().controlCenter.loadSettings()
    },
    page: NotificationDailyGoalPage,
  })

/** A long text about the app and its users. */
export const informationRoute = (path: string, subject: 'privacy_policy' | 'intellectual_property') =>
  page({ path, title: subject, forGuests: 'too', args: () => ({ subject }), page: ShowAppInformations })

export const settingsRoute = (): PageRoute =>
  page({
    path: 'settings',
    title: 'settings',
    // Both loads start together and neither waits for the other, nor the page for them.
    onOpen: () => {
      const { settings, controlCenter } = locator()
      void settings.loadHasUpdate()
      void controlCenter.loadSettings({ quiet: true })
    },
    page: SettingPage,
    // The whole account hangs here again, so going back from /home/settings/account/updateGoal
    // passes through the account and the settings.
    children: () => [
      accountRoute(),
      soundSettingRoute(),
      updateRoute('update', false),
      ...appearancePages,
      notificationsRoute(),
      notificationControlCenterRoute(),
      dailyGoalRoute(),
      informationRoute('intellectualProperty', 'intellectual_property'),
      informationRoute('privacyPolicy', 'privacy_policy'),
    ],
  })

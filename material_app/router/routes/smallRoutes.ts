/*
 * Builds the small settings and review pages that several parents share. The notification pages go
 * through one helper that asks the control center for its settings on opening, and the review page
 * has a child that takes its step from the path.
 */
import type { FunctionComponent } from 'react'
import { locator } from '../../start/locator.ts'
import type { TextKey } from '../../utils/texts.ts'
import { lazyPage } from '../lazyPage.ts'
import { type PageRoute, page } from '../PageRoute.ts'
import { idOf } from './readers.ts'

/** Pages that the account and the exams both lead to. */

const SoundSettingPage = lazyPage(() => import('../../views/pages/Settings/SoundSettingPage.tsx'))

export const soundSettingRoute = () => page({ path: 'soundSetting', title: 'sound_setting', page: SoundSettingPage })

/** Each of them can be opened by a link of a notification: the settings may not be known yet. */
const controlCenterPage = (path: string, title: TextKey, view: FunctionComponent, children?: PageRoute['children']) =>
  page({ path, title, onOpen: () => locator().controlCenter.showSettings(), page: view, children })

const ControlCenterPage = lazyPage(() => import('../../views/pages/ControlCenter/NotificationControlCenterPage.tsx'))
const RepeatOnPage = lazyPage(() => import('../../views/pages/ControlCenter/NotificationRepeatOnPage.tsx'))
const IntensityPage = lazyPage(() => import('../../views/pages/ControlCenter/NotificationIntensityPage.tsx'))
const ReminderPage = lazyPage(() => import('../../views/pages/ControlCenter/NotificationReminderPage.tsx'))

/**
 * The overview and its three detail pages each carry their own onOpen, so a link straight to a
 * detail page still requests the settings. The details are relative to this path, as in
 * notificationControlCenter/notificationReminder.
 */
export const notificationControlCenterRoute = (): PageRoute =>
  controlCenterPage('notificationControlCenter', 'notification_control_center', ControlCenterPage, () => [
    controlCenterPage('notificationRepeatOn', 'notification_repeat_on', RepeatOnPage),
    controlCenterPage('notificationIntensity', 'notification_intensity', IntensityPage),
    controlCenterPage('notificationReminder', 'notification_reminder', ReminderPage),
  ])

const ReviewStatePage = lazyPage(() => import('../../views/pages/ReviewState/ReviewStatePage.tsx'))
const StepLeitnersList = lazyPage(() => import('../../views/pages/ReviewState/ReviewStateStepLeitnersList.tsx'))

export const reviewStateRoute = (): PageRoute =>
  page({
    path: 'reviewState',
    title: 'review_state',
    page: ReviewStatePage,
    children: () => [
      page({
        path: 'step-leitners/:step',
        title: 'leitners',
        // The path step-leitners/3 gives step 3, and text other than 1 to 15 digits throws
        // BadAddress. No upper limit is checked here, so the page may receive a step that has no
        // cards.
        args: ({ params }) => ({ step: idOf(params.step) }),
        page: StepLeitnersList,
      }),
    ],
  })

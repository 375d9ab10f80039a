import { lazyPage } from '../lazyPage.ts'
import { type PageRoute, page } from '../PageRoute.ts'
import { plain } from './plain.ts'
import { idOf } from './readers.ts'

/** Pages that the account and the exams both lead to. */

const SoundSettingPage = lazyPage(() => import('../../views/pages/Settings/SoundSettingPage.tsx'))

export const soundSettingRoute = () => page({ path: 'soundSetting', title: 'sound_setting', page: SoundSettingPage })

export const notificationControlCenterRoute = (): PageRoute =>
  plain('notificationControlCenter', {
    title: 'notification_control_center',
    children: () => [
      plain('notificationRepeatOn', { title: 'repeat_on' }),
      plain('notificationIntensity', { title: 'intensity' }),
      plain('notificationReminder', { title: 'reminder' }),
    ],
  })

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
        args: ({ params }) => ({ step: idOf(params.step) }),
        page: StepLeitnersList,
      }),
    ],
  })

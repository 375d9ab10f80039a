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

export const reviewStateRoute = (): PageRoute =>
  plain('reviewState', {
    title: 'review_state',
    children: () => [
      plain('step-leitners/:step', { title: 'leitners', args: ({ params }) => ({ step: idOf(params.step) }) }),
    ],
  })

/*
 * Declares the sign-in steps as ready-made routes instead of factories, and reports an analytics
 * event as each one opens. The first two are for guests only, while the profile step is not marked
 * so.
 */
import { PostHogAnalyticsEventRepository as events } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { verifyArgumentFromExtra } from '../../views/pages/Authentication/verifyArgument.ts'
import { lazyPage } from '../lazyPage.ts'
import { page } from '../PageRoute.ts'
import { remembered } from '../remembered.ts'

export const signInRoute = page({
  path: '/signIn',
  title: 'sign_in',
  forGuests: 'only',
  // Reads the remembered destination and referral code at opening, as this constant is created at
  // module load, when they may not be stored yet.
  onOpen: () => {
    const { destination, referralCode } = remembered.read()
    events.logLoginStarted(destination, referralCode)
  },
  page: lazyPage(() => import('../../views/pages/Authentication/LoginPage.tsx')),
})

export const verifyRoute = page({
  path: '/verify',
  title: 'verification_code',
  forGuests: 'only',
  args: verifyArgumentFromExtra,
  onOpen: () => events.logOtpScreenViewed(),
  page: lazyPage(() => import('../../views/pages/Authentication/VerifyPage.tsx')),
})

export const additionalInformationRoute = page({
  path: '/additionalInformation',
  title: 'additional_information',
  isStep: true,
  onOpen: () => events.logProfileInfoStarted(),
  page: lazyPage(() => import('../../views/pages/AdditionalInformation/AdditionalInformationPage.tsx')),
})

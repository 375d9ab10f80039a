import { AdditionalInformationBloc } from '../../blocs/AdditionalInformationBloc.ts'
import { AuthBloc } from '../../blocs/AuthBloc.ts'
import { CounterBloc } from '../../blocs/CounterBloc.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { verifyArgumentFromExtra } from '../../views/pages/Authentication/verifyArgument.ts'
import { lazyPage } from '../lazyPage.ts'
import { page } from '../PageRoute.ts'
import { remembered } from '../remembered.ts'

export const signInRoute = page({
  path: '/signIn',
  title: 'sign_in',
  blocs: () => {
    const { destination, referralCode } = remembered.read()
    PostHogAnalyticsEventRepository.logLoginStarted(destination, referralCode)
    const auth = new AuthBloc()
    const authorization = remembered.take('authorization')
    if (authorization) auth.finishGoogleSignIn(authorization)
    return { auth }
  },
  page: lazyPage(() => import('../../views/pages/Authentication/LoginPage.tsx')),
})

export const verifyRoute = page({
  path: '/verify',
  title: 'verification_code',
  args: verifyArgumentFromExtra,
  blocs: ({ deadline }) => {
    PostHogAnalyticsEventRepository.logOtpScreenViewed()
    return { auth: new AuthBloc(), counter: new CounterBloc(deadline) }
  },
  page: lazyPage(() => import('../../views/pages/Authentication/VerifyPage.tsx')),
})

export const additionalInformationRoute = page({
  path: '/additionalInformation',
  title: 'additional_information',
  blocs: () => {
    PostHogAnalyticsEventRepository.logProfileInfoStarted()
    return { information: new AdditionalInformationBloc() }
  },
  page: lazyPage(() => import('../../views/pages/AdditionalInformation/AdditionalInformationPage.tsx')),
})

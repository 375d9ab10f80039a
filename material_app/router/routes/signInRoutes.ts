import { AuthBloc } from '../../blocs/AuthBloc.ts'
import { CounterBloc } from '../../blocs/CounterBloc.ts'
import { verifyArgumentFromExtra } from '../../views/pages/Authentication/verifyArgument.ts'
import { lazyPage } from '../lazyPage.ts'
import { page } from '../PageRoute.ts'
import { remembered } from '../remembered.ts'

export const signInRoute = page({
  path: '/signIn',
  title: 'sign_in',
  blocs: () => {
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
  blocs: ({ deadline }) => ({ auth: new AuthBloc(), counter: new CounterBloc(deadline) }),
  page: lazyPage(() => import('../../views/pages/Authentication/VerifyPage.tsx')),
})

import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { AuthToken } from 'shared/models/AuthToken.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { normalizeMobileNumber, persianToLatinDigits } from 'shared/utils/mobileNumber.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { PostHogSessionRecordingRepository } from '../../repositories/PostHogSessionRecordingRepository.ts'
import { openFirstPage, remembered } from '../../router/remembered.ts'
import { locator } from '../../start/locator.ts'
import { FirebaseProvider } from '../../utils/firebase/FirebaseProvider.ts'
import { exchangeGoogleCode, requestGoogleToken } from '../../utils/googleSignIn.ts'
import { tokenOrMessage } from '../../utils/tokenOrMessage.ts'

/** What the account is known by. Its name is sent with the code. */
export type AuthType = 'mobile' | 'email' | 'userPass' | 'recovery'

interface Road {
  readonly isGoogle: boolean
  /** How the analytics name this way of signing in. */
  readonly userType: string
  readonly loginType: string
}

const roads = {
  mobile: { isGoogle: false, userType: 'MobileNumberLogin', loginType: 'mobile_number_login' },
  google: { isGoogle: true, userType: 'GoogleLogin', loginType: 'google_login' },
} satisfies Record<string, Road>

type FetchToken = Parameters<typeof tokenOrMessage>[1]

const { logEvent } = PostHogAnalyticsEventRepository

/** Without token and account nobody is signed in, whatever the status says. */
const isSession = (session: AuthToken | undefined): boolean => session !== undefined

/** The way into the app: by a code sent to a mobile number, or with an account of Google. */
export class AuthBloc extends Bloc {
  isSendingCode = false
  isVerifying = false
  isAskingGoogle = false

  /** Gives how many seconds the code is good for; undefined when none was sent, and the user knows why. */
  async signInWithMobile(phoneNumber: string): Promise<number | undefined> {
    if (this.isSendingCode) return undefined
    const answer = await this.during(
      'isSendingCode',
      this.ask('LoginWithMobile', Bloc.mainDataManager.signInWithMobile(normalizeMobileNumber(phoneNumber))),
    )
    if (!answer) return undefined
    if (answer.data?.expire_time === 120) logEvent('LoginOtpSent', { login_type: 'mobile' })
    return answer.data?.expire_time ?? 120
  }

  async verifyOtp(typedCode: string, type: AuthType, phoneNumber: string): Promise<void> {
    const code = persianToLatinDigits(typedCode)
    if (this.isVerifying || code.length < 5) return
    const { referralCode } = remembered.read()
    const username = normalizeMobileNumber(phoneNumber)
    const answer = await this.during(
      'isVerifying',
      this.ask('OtpVerify', Bloc.mainDataManager.verifyOtpCode(username, code, type, referralCode), isSession),
    )
    if (answer?.data) await this.complete(answer.data, roads.mobile)
  }

  /** Gives how many seconds the new code is good for, or undefined. */
  async resendOtp(type: AuthType, phoneNumber: string): Promise<number | undefined> {
    const call = Bloc.mainDataManager.resendOtpCode(normalizeMobileNumber(phoneNumber), type)
    const answer = await this.ask('otpResend', call)
    if (!answer) return undefined
    if (answer.data?.expire_time === 120) logEvent('LoginOtpResend', { login_type: type })
    return answer.data?.expire_time ?? 120
  }

  /** Call it from a tap: the browser opens a window. */
  startGoogleSignIn = (): Promise<void> =>
    this.signInWithGoogle(isWanted => requestGoogleToken({ isWanted, mayLeave: true }))

  /** Google has sent the user back to us with a code. */
  finishGoogleSignIn(authorization: { readonly code: string; readonly state: string }): Promise<void> {
    return this.signInWithGoogle(() => exchangeGoogleCode(authorization))
  }

  private async signInWithGoogle(fetchToken: FetchToken): Promise<void> {
    if (this.isAskingGoogle) return
    const answer = await this.during('isAskingGoogle', this.askGoogle(fetchToken))
    if (answer?.data) await this.complete(answer.data, roads.google)
  }

  private async askGoogle(fetchToken: FetchToken) {
    const token = await tokenOrMessage(this, fetchToken)
    const { referralCode } = remembered.read()
    if (!token) return undefined
    return this.ask('GoogleLogin', Bloc.mainDataManager.signInWithGoogle(token, referralCode), isSession)
  }

  /** First the session, then the next page, then everybody else: a blocked service never costs a sign-in. */
  private async complete({ token, user }: AuthToken, road: Road): Promise<void> {
    const { user: session, settings, connection, sounds } = locator()
    await session.signIn(token, user, road.isGoogle)
    void sounds.load()
    await openFirstPage(user)

    const isNew = user.is_complete !== true
    logEvent('OtpUserTypeIdentified', { user_status: isNew ? 'NewUser' : 'ExistingUser', login_type: road.userType })
    if (!isNew) logEvent('LoginCompleted', { login_type: road.loginType })
    PostHogSessionRecordingRepository.identifyLogin(user.id ?? '', road.isGoogle ? 'google' : 'mobile')
    if (!road.isGoogle) FirebaseProvider.reportLogin('mobile', user.id ?? '')
    FirebaseProvider.findDeviceToken('login')
    settings.sendPendingLanguage()
    connection.fetchBoot()
  }

  private async ask<T>(
    title: 'LoginWithMobile' | 'OtpVerify' | 'otpResend' | 'GoogleLogin',
    call: Operation<ResponseEntity<T>>,
    isUsable: (data: T | undefined) => boolean = () => true,
  ): Promise<{ readonly data: T | undefined } | undefined> {
    const outcome = await this.read(title, call)
    if (outcome.kind === 'done' && isUsable(outcome.data)) return outcome
    if (outcome.kind === 'cancelled') return undefined
    let message = outcome.kind === 'failed' ? String(outcome.failure) : (outcome.message ?? '')
    if (outcome.kind === 'done') {
      Bloc.tellUser({ ...outcome, kind: 'refused' })
      message = `${title}: the answer holds no session`
      Bloc.reportException(new Error(message))
    }
    logEvent(`RequestError${title}`, { title, message })
    return undefined
  }
}

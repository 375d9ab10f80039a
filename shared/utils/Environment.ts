import { enumeration, type MemberOf } from '../models/fields.ts'

export type EnvironmentType = 'develop' | 'staging'

/** The store for which a build was made, with the text that it sends. */
export const StoreType = enumeration('StoreType', {
  bazar: 'bazar',
  myket: 'myket',
  googlePlay: 'google_play',
  appleAppStore: 'apple_app_store',
  sibApp: 'sib_app',
  directInstall: 'direct_install',
  web: 'web',
  none: 'none',
})
export type StoreType = MemberOf<typeof StoreType>

/** The configuration of the build. What each setting means stands in `.env`. */
export interface Environment {
  readonly versionName: string
  readonly buildNumber: string
  readonly environmentType: EnvironmentType
  readonly storeType: StoreType
  /** What its store calls the app. */
  readonly applicationId: string
  readonly storePageUrl: string
  /** Ends in "/". */
  readonly apiBaseUrl: string
  readonly webAppHost: string
  readonly analyticsEnabled: boolean
  readonly feedbackEnabled: boolean
  readonly shareImageEnabled: boolean
  readonly viewCountsShown: boolean
  /** The backend may turn it on while the app runs. */
  affiliateEnabled: boolean
  readonly googleServerClientId: string
  readonly googleCodeExchangeClientId: string
  readonly googleTokenUrl: string
  readonly facebookId: string
  readonly surveyUrl: string
  readonly supportChannelUrl: string
  readonly webMailHost: string
  readonly rubikaUrl: string
  readonly baleUrl: string
  readonly shareWithFriendsUrl: string
  readonly webPushPublicKey: string
  readonly sentryDsn: string
  readonly posthogHost: string
  readonly posthogKey: string
  readonly firebase: FirebaseSettings
}

/** Named as the push service's library wants them. */
export interface FirebaseSettings {
  readonly apiKey: string
  readonly appId: string
  readonly projectId: string
  readonly messagingSenderId: string
  readonly measurementId: string
}

export type Settings = Readonly<Record<string, unknown>>

/** Reads the build's settings; `origin` is where the app itself was loaded from. */
export function environmentOf(settings: Settings, origin: string): Environment {
  const text = (key: string, fallback = '') => String(settings[`VITE_${key}`] || fallback)
  const isOn = (key: string) => text(key) === 'true'
  return {
    versionName: text('VERSION'),
    buildNumber: text('BUILD_NUMBER'),
    environmentType: text('ENVIRONMENT') === 'develop' ? 'develop' : 'staging',
    storeType: StoreType.fromText(text('STORE')) ?? 'web',
    applicationId: text('APPLICATION_ID'),
    storePageUrl: text('STORE_PAGE_URL'),
    apiBaseUrl: new URL(`${text('API_BASE_URL', '/api').replace(/\/+$/, '')}/`, origin).href,
    webAppHost: text('WEB_APP_HOST', new URL(origin).host),
    analyticsEnabled: isOn('ANALYTICS'),
    feedbackEnabled: isOn('FEEDBACK'),
    shareImageEnabled: isOn('SHARE_IMAGE'),
    viewCountsShown: isOn('VIEW_COUNTS'),
    affiliateEnabled: isOn('AFFILIATE'),
    googleServerClientId: text('GOOGLE_SERVER_CLIENT_ID'),
    googleCodeExchangeClientId: text('GOOGLE_CODE_EXCHANGE_CLIENT_ID'),
    googleTokenUrl: text('GOOGLE_TOKEN_URL'),
    facebookId: text('FACEBOOK_ID'),
    surveyUrl: text('SURVEY_URL'),
    supportChannelUrl: text('SUPPORT_URL'),
    webMailHost: text('WEB_MAIL_HOST'),
    rubikaUrl: text('RUBIKA_URL'),
    baleUrl: text('BALE_URL'),
    shareWithFriendsUrl: text('SHARE_WITH_FRIENDS_URL'),
    webPushPublicKey: text('WEB_PUSH_PUBLIC_KEY'),
    sentryDsn: text('SENTRY_DSN'),
    posthogHost: text('POSTHOG_HOST').trim() || 'https://us.i.posthog.com',
    posthogKey: text('POSTHOG_KEY'),
    firebase: {
      apiKey: text('FIREBASE_API_KEY'),
      appId: text('FIREBASE_APP_ID'),
      projectId: text('FIREBASE_PROJECT_ID'),
      messagingSenderId: text('FIREBASE_SENDER_ID'),
      measurementId: text('FIREBASE_MEASUREMENT_ID'),
    },
  }
}

let current: Environment | undefined
let settingsAddress: string | undefined

/** The first environment is that of the build's settings. */
export const applyEnvironment = (environment: Environment): void => {
  settingsAddress ??= environment.apiBaseUrl
  current = environment
}

/** Goes back to the address of the settings, the only one that a build has. */
export function switchApiEnvironment(): void {
  const environment = currentEnvironment()
  if (environment.storeType === 'appleAppStore' || !settingsAddress) return
  applyEnvironment({ ...environment, apiBaseUrl: settingsAddress })
}

/** The configuration in force; the defaults before the app has started. */
export const currentEnvironment = (): Environment =>
  current ?? environmentOf({}, globalThis.location?.origin ?? 'http://localhost')

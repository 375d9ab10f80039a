import { AppVersionResolver } from 'shared/platform/AppVersionResolver.ts'
import { provideCurrentUser } from 'shared/utils/currentUser.ts'
import { pause } from 'shared/utils/pause.ts'
import { SentryUtils } from 'shared/utils/SentryUtils.ts'
import type { UserBloc } from '../blocs/account/UserBloc.ts'
import { PostHogSessionRecordingRepository } from '../repositories/PostHogSessionRecordingRepository.ts'
import { productAnalytics } from '../repositories/productAnalytics.ts'
import { followAppLifecycle } from '../utils/appLifecycle.ts'
import { FirebaseProvider } from '../utils/firebase/FirebaseProvider.ts'
import { pageIsThere } from '../utils/pageIsThere.ts'
import { AppSessionTracker } from './AppSessionTracker.ts'

/**
 * Crash reports, events, recordings and the push token. Called once, when the first screen has been handed to the
 * browser; the libraries come when it has nothing better to do. What the build has no key for stays away.
 */
export async function startOutsideServices(session: UserBloc): Promise<void> {
  provideCurrentUser(() => session.user)
  AppVersionResolver.resolve()
  if (productAnalytics.isOn()) {
    followIdentity(session)
    await followSessions()
  }
  await browserIsIdle()
  // On a slow line their libraries would come before the first page.
  await pageIsThere()
  // One after the other: one that hangs holds up the next only for so long.
  await atMost(2000, SentryUtils.start())
  await atMost(2000, productAnalytics.start())
  await FirebaseProvider.findDeviceToken()
}

const atMost = (time: number, work: Promise<unknown>): Promise<unknown> => Promise.race([work, pause(time)])

function followIdentity(session: UserBloc): void {
  let identified: string | undefined
  const follow = () => {
    const id = session.user?.id
    if (id === identified) return
    if (identified) PostHogSessionRecordingRepository.forget()
    if (id) PostHogSessionRecordingRepository.identify(id)
    identified = id
  }
  follow()
  session.subscribe(follow)
}

async function followSessions(): Promise<void> {
  const tracker = new AppSessionTracker()
  await tracker.recover()
  if (!document.hidden) tracker.startSession()
  followAppLifecycle({ paused: () => tracker.endSession(), resumed: () => tracker.startSession() })
}

const browserIsIdle = () =>
  new Promise<unknown>(resolve => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(resolve, { timeout: 5000 })
    else setTimeout(resolve, 2000)
  })

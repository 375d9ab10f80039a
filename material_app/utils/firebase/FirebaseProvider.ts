/*
 * Fetches this device's push token, hands it to the backend and reports a diagnostic for the steps
 * on the way. findDeviceToken is the main path: it needs permission, then a token, then a
 * signed-in user, and stops at the first that is missing. A hash of the last token that went out
 * is kept in a store on the device. It only chooses the label of an upload: the token is sent on
 * each run, changed or not.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { appAnalytics } from 'shared/platform/appAnalytics.ts'
import { textStore, withSafeBox } from 'shared/platform/deviceStores.ts'
import { pushService } from 'shared/platform/pushService.ts'
import { currentUser } from 'shared/utils/currentUser.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { sendFcmDiagnostic } from 'shared/utils/issueReports.ts'
import { logger } from 'shared/utils/logger.ts'
import { reportData, SentryUtils, typeNameOf } from 'shared/utils/SentryUtils.ts'
import { sha256Hex } from 'shared/utils/sha256.ts'
import { retryFirebaseMessagingOperation } from './retryFirebaseMessagingOperation.ts'

type Reason = 'startup' | 'login'
/**
 * The caller gives a Reason. The other two mark a changed token: 'refresh' its upload,
 * 'onTokenRefresh' the event just before it.
 */
type Source = Reason | 'refresh' | 'onTokenRefresh'

const file = 'material_app/utils/firebase/FirebaseProvider'
const sentStore = textStore('PushTokenBox')

/** Keeps the backend informed of where pushes for the signed-in user go. Nothing here shows or throws anything. */
export const FirebaseProvider = {
  /** The registration that receives the pushes. On a bad line it may come only after a while. */
  serviceWorker: (): Promise<ServiceWorkerRegistration> => navigator.serviceWorker.ready,

  /** Call it from a tap. */
  async allowNotifications(): Promise<boolean> {
    const isAllowed = await pushService.askPermission()
    // Not awaited, so the caller has the user's answer before any token is fetched or sent.
    if (isAllowed) void FirebaseProvider.findDeviceToken()
    return isAllowed
  },

  /** Only sign-ins by a code are counted here. */
  reportLogin(method: string, userId: string): void {
    try {
      // A number that tells nobody who it is.
      const mark = String(Number.parseInt(sha256Hex(userId).slice(0, 12), 16))
      // Twelve hex digits are 48 bits, at most 281474976710655. That is below 2^53, so the number
      // is exact and two hashes don't merge by rounding.
      appAnalytics.reportLogin(method, mark)
    } catch (error) {
      SentryUtils.reportException(error, reportData(file, 'setUserProperty', error))
    }
  },

  /** Tells the backend this device's token: it need not keep one for ever. */
  async findDeviceToken(reason: Reason = 'startup'): Promise<void> {
    if (!pushService.isAllowed()) return
    try {
      // Undefined here means that the service went on failing through the retries, or that it gave
      // no token.
      const token = await retryFirebaseMessagingOperation(fetchPushToken)
      if (!token) return diagnose('token_unavailable', reason)
      diagnose('token_obtained', reason, { token })
      const user = currentUser()
      if (!user) return diagnose('token_upload_skipped', reason, { token, detail: 'user_not_authenticated' })

      const mark = sha256Hex(token)
      const sent = await withSafeBox(sentStore, store => store.get('sent'))
      // With nothing stored yet, a token doesn't count as new. If the hash of A is stored and a
      // 'login' run gets B, the upload is labelled 'refresh'; if it gets A again, it stays
      // 'login'.
      const isNew = Boolean(sent) && sent !== mark
      if (isNew) diagnose('token_refresh_received', 'onTokenRefresh', { token })
      await sendDeviceToken(token, isNew ? 'refresh' : reason)
      await withSafeBox(sentStore, store => store.put('sent', mark))
    } catch (error) {
      // A failed upload doesn't end here, because sendDeviceToken catches its own errors.
      diagnose('token_retrieval_failed', reason, { detail: `error_type=${typeNameOf(error)}` })
      logger.error('Error retrieving or syncing FCM token:', error)
      SentryUtils.reportException(error, { ...reportData(file, 'findDeviceToken', error), reason })
    }
  },
}

async function fetchPushToken(): Promise<string | undefined> {
  // `ready` never rejects. Without an active worker it stays pending, and the retry, which acts on
  // rejections, waits along with it.
  const registration = await FirebaseProvider.serviceWorker()
  return pushService.fetchToken(registration)
}

async function sendDeviceToken(token: string, source: Source): Promise<void> {
  diagnose('token_upload_requested', source, { token })
  diagnose('token_upload_started', source, { token })
  try {
    const { status } = await Bloc.mainDataManager.sendDeviceToken(token)
    // Anything but true counts as rejected; a status that is absent is written as api_status=null.
    const isKnown = status === true
    const detail = `api_status=${status ?? null}`
    diagnose(isKnown ? 'token_upload_succeeded' : 'token_upload_rejected', source, { token, detail })
  } catch (error) {
    diagnose('token_upload_failed', source, { token, detail: `error_type=${typeNameOf(error)}` })
    logger.error(`Error sending device token to backend: ${typeNameOf(error)}`)
    SentryUtils.reportException(error)
  }
}

/** The token itself never leaves the device in a report. */
const fcmTokenFingerprint = (token: string): string => sha256Hex(token).slice(0, 32)

/**
 * Without a token the fingerprint is 'none', and an absent or empty detail leaves its key out
 * altogether.
 */
function diagnose(event: string, source: Source, { token, detail }: { token?: string; detail?: string } = {}): void {
  const { environmentType, firebase } = currentEnvironment()
  sendFcmDiagnostic({
    event,
    source,
    token_fp: token ? fcmTokenFingerprint(token) : 'none',
    build_flavor: 'staging',
    api_environment: environmentType,
    platform: 'web',
    firebase_project_id: firebase.projectId || 'unknown',
    firebase_sender_id: firebase.messagingSenderId || 'unknown',
    firebase_app_id: firebase.appId || 'unknown',
    ...(detail && { detail }),
  })
}

import { currentEnvironment } from '../utils/Environment.ts'

/** Push messages to this browser. The service's library is loaded when it is first needed. */
export const pushService = {
  /** The build has the keys, and the browser can receive pushes. */
  isAvailable: () =>
    currentEnvironment().firebase.apiKey !== '' &&
    'serviceWorker' in navigator &&
    'PushManager' in globalThis &&
    'Notification' in globalThis,

  isAllowed: () => pushService.isAvailable() && Notification.permission === 'granted',

  /** The user has never been asked, or has not answered. */
  isUndecided: () => pushService.isAvailable() && Notification.permission === 'default',

  isRefused: () => pushService.isAvailable() && Notification.permission === 'denied',

  /** Hears when the user takes a no back in the settings of the browser. */
  async onAllowed(listener: () => void, signal?: AbortSignal): Promise<void> {
    const permission = await navigator.permissions.query({ name: 'notifications' })
    const hear = () => permission.state === 'granted' && listener()
    permission.addEventListener('change', hear, { signal })
  },

  /** Browsers listen to this question only right after a tap, and remember a no for ever. */
  askPermission: async () => pushService.isAvailable() && (await Notification.requestPermission()) === 'granted',

  async fetchToken(serviceWorkerRegistration: ServiceWorkerRegistration): Promise<string> {
    const [{ getMessaging, getToken }, app] = await Promise.all([import('@firebase/messaging'), openApp()])
    return getToken(getMessaging(app), { vapidKey: currentEnvironment().webPushPublicKey, serviceWorkerRegistration })
  },

  /** No push reaches this browser any more, until somebody asks for a token again. */
  async stop(): Promise<void> {
    const registration = await globalThis.navigator?.serviceWorker?.getRegistration()
    const subscription = await registration?.pushManager?.getSubscription()
    await subscription?.unsubscribe()
  },
}

async function openApp() {
  const { getApps, initializeApp } = await import('@firebase/app')
  return getApps()[0] ?? initializeApp(currentEnvironment().firebase)
}

import { currentEnvironment } from '../utils/Environment.ts'

declare global {
  /** Where the service's library finds what it is to do, also from before it came. */
  var dataLayer: unknown[] | undefined
}

function tell(..._command: unknown[]): void {
  // biome-ignore lint/complexity/noArguments: the library passes over plain lists
  globalThis.dataLayer?.push(arguments)
}

/** Counts sign-ins. The library comes with the first one; without a key nothing does. */
export const appAnalytics = {
  reportLogin(method: string, user_id: string): void {
    const { analyticsEnabled, firebase } = currentEnvironment()
    if (!analyticsEnabled || !firebase.measurementId) return
    if (!globalThis.dataLayer) load(firebase.measurementId)
    tell('set', { user_id })
    tell('set', 'user_properties', { status: 'Login' })
    tell('event', 'login', { method })
  },
}

function load(measurementId: string): void {
  globalThis.dataLayer = []
  tell('js', new Date())
  // Addresses and titles may hold what is nobody else's business.
  const page = { page_location: location.origin, page_title: 'Tavik', page_referrer: '' }
  tell('config', measurementId, { send_page_view: false, ...page })
  const script = document.createElement('script')
  script.async = true
  script.src = `https://www.googletagmanager.com/gtag/js?id=${encodeURIComponent(measurementId)}`
  document.head.append(script)
}

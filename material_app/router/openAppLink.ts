import { launchExternalUrl } from '../utils/launchExternalUrl.ts'
import { withScheme } from '../utils/withScheme.ts'
import { hasPage, pageStack } from './navigation.ts'

/**
 * The address inside the app that a link names: `tavik://home/notifications`, `/home` or `downloadManagement`. Nothing
 * for a link with any other scheme. Whatever else a link holds, its address never leaves the app.
 */
function appLinkAddress(link: string, notificationId?: string): string | undefined {
  // Browsers pass over line breaks and tabs in an address, and take "\" for "/": two of them would begin a host.
  const path = withScheme(link)
    .replace(/[\t\n\r]/g, '')
    .replace(/^\s*(tavik:)?[/\\]*/i, '')
  if (!path || /^[a-z][a-z\d+.-]*:/i.test(path)) return undefined
  const { pathname, searchParams } = new URL(`/${path}`, 'https://app.invalid')
  if (notificationId && pathname.includes('notifications')) searchParams.set('notificationId', notificationId)
  // Older browsers don't know how many parameters there are.
  const query = String(searchParams)
  return `${pathname.replace(/^\/+/, '/')}${query && `?${query}`}`
}

/** Whether something is there: a link may name a page that the app does not have. */
export function leadsSomewhere(link: string): boolean {
  const address = appLinkAddress(link)
  return !address || hasPage(address)
}

/** Follows a link that was pressed on a notice, a story or a banner: into the app, or out to the browser. */
export const openAppLink = (link: string | undefined, notificationId?: string): void =>
  open(link, notificationId, address => void pageStack().follow(address, { isAwaited: true }))

/** The same for a push, which may be tapped at any time. */
export const openPushedLink = (link: string | undefined, notificationId?: string): void =>
  open(link, notificationId, address => void pageStack().follow(address))

function open(link = '', notificationId: string | undefined, openInApp: (address: string) => void): void {
  const address = link && appLinkAddress(link, notificationId)
  if (address) openInApp(address)
  else void launchExternalUrl(link, openInApp)
}

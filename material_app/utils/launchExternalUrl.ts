import { currentEnvironment } from 'shared/utils/Environment.ts'
import { pushRoute } from '../router/navigation.ts'
import { withScheme } from './withScheme.ts'

const outside = ['http:', 'https:', 'mailto:', 'tel:']

const isOurs = ({ host }: URL) => [location.host, currentEnvironment().webAppHost].includes(host)

/** Whether a link to the app's own site leads to the page that is shown. */
export function leadsHere(link: string): boolean {
  const url = URL.canParse(link) ? new URL(link) : undefined
  return url !== undefined && isOurs(url) && url.pathname === location.pathname
}

/** Whether a link leads to a web page of somebody else, which opens beside the app. */
export const leadsOutside = (link: string): boolean =>
  /^https?:/i.test(link) && URL.canParse(link) && !isOurs(new URL(link))

/** Follows a link that came from outside. Our own addresses open inside the app. False: it is no link for us. */
export async function launchExternalUrl(
  link: string,
  openInApp: (address: string) => void = pushRoute,
): Promise<boolean> {
  const address = withScheme(link)
  if (!URL.canParse(address)) return false
  const url = new URL(address)
  if (isOurs(url)) {
    openInApp(url.pathname + url.search)
    return true
  }
  if (!outside.includes(url.protocol)) return false
  if (url.protocol.startsWith('http')) open(url.href, '_blank', 'noopener,noreferrer')
  else location.assign(url.href)
  return true
}

import { currentEnvironment } from 'shared/utils/Environment.ts'
import { pushRoute } from '../router/navigation.ts'

const outside = ['http:', 'https:', 'mailto:', 'tel:']

/** Follows a link that came from outside. Our own addresses open inside the app. False: it is no link for us. */
export async function launchExternalUrl(link: string): Promise<boolean> {
  if (!URL.canParse(link)) return false
  const url = new URL(link)
  if ([location.host, currentEnvironment().webAppHost].includes(url.host)) {
    pushRoute(url.pathname + url.search)
    return true
  }
  if (!outside.includes(url.protocol)) return false
  if (url.protocol.startsWith('http')) open(url.href, '_blank', 'noopener,noreferrer')
  else location.assign(url.href)
  return true
}

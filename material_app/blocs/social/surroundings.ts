import { readDeviceDiagnostics } from 'shared/platform/deviceInfo.ts'
import { pageStack, pathOf } from '../../router/navigation.ts'
import { locator } from '../../start/locator.ts'

/** The page that is seen, as reports name it: `home/movies/12/`. */
const currentRouteText = (): string =>
  pathOf(pageStack().top.address)
    .split('/')
    .filter(Boolean)
    .map(part => `${part}/`)
    .join('') || '/'

/** What every report and feedback says besides its own words. */
export async function surroundings() {
  const [route, user] = [currentRouteText(), locator().user.user]
  return { user, device: await readDeviceDiagnostics(), route }
}

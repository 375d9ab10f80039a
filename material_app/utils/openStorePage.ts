import { currentEnvironment, type StoreType } from 'shared/utils/Environment.ts'
import { pushRoute } from '../router/navigation.ts'
import { launchExternalUrl } from './launchExternalUrl.ts'

/** The link schemes of the stores that are apps themselves. */
const storeApps: Partial<Record<StoreType, string>> = { myket: 'myket', bazar: 'bazaar', none: 'bazaar' }

/** How long, in milliseconds, a store may take to come to the front. */
const patience = 1500

/** Shows the app in the store for which it was built, on the web the page that updates it. Some stores have no page. */
export async function openStorePage(): Promise<void> {
  const { storeType, applicationId, storePageUrl } = currentEnvironment()
  if (storeType === 'web') return void pushRoute('/home/settings/update')
  const scheme = storeApps[storeType]
  if (!scheme && storeType !== 'googlePlay') return
  const isOpen = scheme && applicationId && (await openApp(`${scheme}://details?id=${applicationId}`))
  if (!isOpen) await launchExternalUrl(storePageUrl)
}

/** Browsers don't tell whether an app took the link. When one did, our page goes out of sight. */
const openApp = (link: string): Promise<boolean> =>
  new Promise(resolve => {
    document.addEventListener('visibilitychange', () => resolve(true), { once: true })
    setTimeout(() => resolve(false), patience)
    location.assign(link)
  })

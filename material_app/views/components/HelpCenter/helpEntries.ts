/*
 * Builds the help entries from the current environment, each with a text key, an icon and an
 * action. Support and earning depend on settings there, while the entry about how the app works
 * doesn't, so the list is never empty.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { currentRootSegment, locationUpTo, pushRoute } from 'material_app/router/navigation.ts'
import { launchExternalUrl } from 'material_app/utils/launchExternalUrl.ts'
import type { TextKey } from 'material_app/utils/texts.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'

interface HelpCenterEntry {
  readonly label: TextKey
  readonly icon: IconName
  readonly act: () => void
}

/**
 * Returns a function, so the location is read at the press and not when the list is built. If it
 * includes the page already, nothing is pushed and the page doesn't stack up twice.
 */
const opener = (page: string) => () => {
  if (!locationUpTo().includes(page)) pushRoute(`/${currentRootSegment()}/${page}`)
}

/** What the help centre offers, in the order of phones. Wide screens show it the other way round. */
export function helpEntries(): readonly HelpCenterEntry[] {
  const { supportChannelUrl, affiliateEnabled } = currentEnvironment()
  const support: HelpCenterEntry = {
    label: 'support',
    icon: 'ic_phone_white',
    act: () => launchExternalUrl(supportChannelUrl),
  }
  const earning: HelpCenterEntry = {
    label: 'how_earn_money',
    icon: 'ic_gift',
    act: opener('affiliateGuidelinesPage'),
  }
  return [
    ...(supportChannelUrl ? [support] : []),
    { label: 'how_app_work', icon: 'ic_mobile', act: opener('howAppsWork') },
    ...(affiliateEnabled ? [earning] : []),
  ]
}

import { toDate } from '../../models/fields.ts'
import { readAtStart, textStore, withSafeBox } from '../../platform/deviceStores.ts'
import { firstPaint } from '../../platform/firstPaint.ts'
import { workerStores } from '../../platform/workerStores.ts'
import { parseBoolText } from './storedTexts.ts'

type Flag =
  | 'visit_intro_page_key'
  | 'visit_install_page_key'
  | 'has_update_key'
  | 'visitedMovieSubscriptionKey'
  | 'visitedAffiliateEarnDialog'
  | 'skippedAffiliateDialogKey'
  | 'isInternalIpKey'

type Text =
  | 'app_theme_key'
  /** The last boot answer as JSON. */
  | 'cached_boot_version_info_key'
  | 'affiliateDataKey'
  | 'vpnBannerDismissedDateKey'
  | 'daily_goal_minutes'
  /** "farsi" or "english": chosen on this device, not yet known to the backend. */
  | 'pending_language'
  /** The id of the user whose recent searches the device holds. */
  | 'searches_of'

export type SettingKey = Flag | Text
export type Theme = 'system' | 'dark' | 'light'

const store = textStore('AppSettingBox')

/** Settings that the service worker reads too. */
export const preferencesStore = textStore(workerStores.preferences)

/** The settings of the app and what the user has already seen. */
export const AppSettingCache = {
  /** For the start, which would take a user whose settings are missing for a new one. */
  readAll: () => readAtStart(store, settings => settings.entries()),

  putValues: (values: Readonly<Partial<Record<SettingKey, string>>>) =>
    withSafeBox(store, settings => settings.putAll(values)),

  readText: (key: Text) => withSafeBox(store, settings => settings.get(key)),

  readFlag: async (key: Flag) => parseBoolText(await withSafeBox(store, settings => settings.get(key))),

  writeFlag: (key: Flag, value: boolean) => AppSettingCache.putValues({ [key]: String(value) }),

  delete: (key: SettingKey) => withSafeBox(store, settings => settings.delete(key)),

  readLocale: async () =>
    firstPaint.settle('locale', await withSafeBox(preferencesStore, preferences => preferences.get('locale'))),

  writeLocale(locale: string): Promise<void> {
    firstPaint.write('locale', locale)
    return withSafeBox(preferencesStore, preferences => preferences.put('locale', locale))
  },

  themeIn: (settings: ReadonlyMap<string, string>) => firstPaint.settle('theme', settings.get('app_theme_key')),

  writeTheme(theme: Theme): Promise<void> {
    firstPaint.write('theme', theme)
    return AppSettingCache.putValues({ app_theme_key: theme })
  },

  async readVpnBannerDismissedDate(): Promise<Date | undefined> {
    const date = toDate((await AppSettingCache.readText('vpnBannerDismissedDateKey')) ?? '')
    return Number.isNaN(date.getTime()) ? undefined : date
  },
}

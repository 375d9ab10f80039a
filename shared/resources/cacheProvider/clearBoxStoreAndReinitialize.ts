import { clearStore } from '../../platform/deviceStores.ts'
import { AffiliateCache } from './AffiliateCache.ts'
import { AppSettingCache } from './AppSettingCache.ts'
import { DownloaderCache } from './DownloaderCache.ts'

const accountStores = [
  'AuthBox',
  'UserBox',
  'SoundSettingBox',
  'PlayerBox',
  'examTimeCacheV2',
  'offlineVideoProgressCacheV1',
]

/** After an account is deleted: only the app's settings and the recent searches stay on the device. */
export async function clearBoxStoreAndReinitialize(): Promise<void> {
  for (const name of accountStores) await clearStore(name)
  await AffiliateCache.clear()
  await DownloaderCache.clearWordColors()
  await AppSettingCache.delete('searches_of')
}

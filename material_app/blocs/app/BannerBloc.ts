import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import { localDay } from 'shared/utils/localDay.ts'
import type { MiniBanner } from '../../models/MiniBanner.ts'

/** What is told above the pages. */
export class BannerBloc extends Bloc {
  miniBanner: MiniBanner | undefined
  /** Rises each time the VPN banner is closed. */
  bannerVersion = 0

  showMiniBanner(banner: MiniBanner): void {
    this.miniBanner = banner
    this.notifyChanged()
  }

  hideMiniBanner(): void {
    this.miniBanner = undefined
    this.notifyChanged()
  }

  /** Once it has been closed, the VPN banner stays away for the rest of the day. */
  async isVpnBannerDue(): Promise<boolean> {
    const dismissed = await AppSettingCache.readVpnBannerDismissedDate()
    return !dismissed || localDay(dismissed) !== localDay()
  }

  async dismissVpnBanner(): Promise<void> {
    await AppSettingCache.putValues({ vpnBannerDismissedDateKey: new Date().toISOString() })
    this.bannerVersion++
    this.notifyChanged()
  }
}

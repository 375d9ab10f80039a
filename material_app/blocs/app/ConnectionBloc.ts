import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Boot } from 'shared/models/Boot.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import { AppVersionResolver } from 'shared/platform/AppVersionResolver.ts'
import { releases } from 'shared/platform/releases.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import { buildBootDiagnostics } from 'shared/utils/buildBootDiagnostics.ts'
import { currentEnvironment, switchApiEnvironment } from 'shared/utils/Environment.ts'
import { reportBootForceUpdate } from 'shared/utils/issueReports.ts'
import { typeNameOf } from 'shared/utils/SentryUtils.ts'
import type { AppSettingBloc } from './AppSettingBloc.ts'
import { type BootSource, checkForceUpdate } from './checkForceUpdate.ts'

/** The app's way to the backend, and what the backend says at the start. */
export class ConnectionBloc extends Bloc {
  /** The address that the backend saw lies outside the country: videos may not play. */
  vpnConnected = false
  forceUpdate = false
  /** A newer release that the user may take or leave. */
  availableVersion: string | undefined
  /** How often, in seconds, the player tells that somebody watches. */
  mediaWatchInterval: number | undefined
  /** Where a film plays that is kept on the device. */
  keptFilmPage: string | undefined
  /** Set by the app: leads to the page of the forced update and away from it. */
  onForceUpdate: (isForced: boolean) => void = () => undefined
  private readonly settings: AppSettingBloc
  private latestBoot: Promise<void> | undefined

  constructor(settings: AppSettingBloc) {
    super()
    this.settings = settings
  }

  /** Nobody needs a connection for that, or wants to hear of it. */
  get isWatchingKeptFilm(): boolean {
    return this.keptFilmPage !== undefined && this.keptFilmPage === Bloc.pageOnScreen()
  }

  /** Asks the backend which releases it still serves, and more. Who asks meanwhile waits for the same answer. */
  fetchBoot(): Promise<void> {
    if (!this.latestBoot || !this.loading) this.latestBoot = this.askForBoot()
    return this.latestBoot
  }

  /** Resolves after the first answer or failure since the app was opened; without a network at once. */
  async waitForFirstBoot(): Promise<void> {
    if (navigator.onLine) await (this.latestBoot ?? this.fetchBoot())
  }

  /** Asks again while no answer was ever kept. */
  async ensureBootData(): Promise<void> {
    if (!(await this.cachedBoot())) await this.fetchBoot()
  }

  private async askForBoot(): Promise<void> {
    this.loading = true
    this.notifyChanged()
    try {
      const known = await this.cachedBoot()
      if (known) showRewards(known)
      await this.check(known, 'pre_api_cache')
      await this.take(await Bloc.mainDataManager.getBoot())
    } catch (error) {
      await this.goOnWithout(error)
    } finally {
      this.loading = false
      this.notifyChanged()
    }
  }

  private async take({ status, message, data: boot }: ResponseEntity<Boot>): Promise<void> {
    const apiMessage = message
    if (status !== true) {
      this.report(message || 'Boot API returned status:false.', 'api_response_status_false', { apiMessage })
    }
    if (!boot) {
      this.report('Boot API response has no data payload.', 'api_response_data_null', { apiStatus: status, apiMessage })
      await this.check(undefined, 'api_response')
      return
    }
    const isInternalIp = boot.is_internal_ip ?? true
    this.mediaWatchInterval = boot.media_watch_interval
    this.vpnConnected = !isInternalIp
    this.notifyChanged()
    showRewards(boot)
    if (isInternalIp) switchApiEnvironment()
    await AppSettingCache.putValues({
      cached_boot_version_info_key: JSON.stringify(Boot.toJson(boot)),
      isInternalIpKey: String(isInternalIp),
    })
    await this.check(boot, 'api_response')
    // After a reload the page of the forced update may still be open: this closes it.
    if (!this.forceUpdate) this.onForceUpdate(false)
    await this.settings.applyBootLanguage(boot.language)
  }

  private async goOnWithout(error: unknown): Promise<void> {
    const failure = error instanceof CallFailure ? error : undefined
    // Asked for one user, it says nothing to the next, who may be waiting for it already.
    if (failure?.kind === 'cancelled') return this.askForBoot()
    const isNetworkFailure = failure?.kind === 'connection' || failure?.kind === 'timeout'
    const about = { errorType: typeNameOf(error), failureKind: failure?.kind, isNetworkFailure }
    this.report(String(error), 'api_fetch_failed', about)
    if (this.forceUpdate) return
    const boot = await this.cachedBoot()
    if (!boot) this.report('Boot API failed and no cached boot info is available.', 'post_error_cache_miss')
    await this.check(boot, 'api_error_fallback')
    // A new release may start without a connection where the old one has demanded it.
    if (isNetworkFailure && !this.forceUpdate) this.onForceUpdate(false)
  }

  private async check(boot: Boot | undefined, source: BootSource): Promise<void> {
    const { buildNumber } = AppVersionResolver.current()
    if (buildNumber === -1) return
    if (!boot) {
      if (source === 'pre_api_cache') return
      this.report('Boot data unavailable for version check.', 'version_check_no_boot_data', { source })
      return
    }
    const finding = checkForceUpdate(boot, buildNumber, source, this.forceUpdate)
    for (const { message, category, isInformational } of finding.reports) {
      this.report(message, category, { bootData: boot, source }, isInformational)
    }
    if (finding.isCurrent && source === 'api_response') releases.isStartedByUpdate = false
    this.availableVersion = finding.availableVersion
    this.notifyChanged()
    if (finding.isCurrent && this.settings.hasUpdate) {
      this.settings.update({ hasUpdate: false })
      await AppSettingCache.writeFlag('has_update_key', false)
    }
    if (finding.forceUpdate === undefined || finding.forceUpdate === this.forceUpdate) return
    this.forceUpdate = finding.forceUpdate
    this.notifyChanged()
    this.onForceUpdate(finding.forceUpdate)
  }

  /** The last good answer. */
  private async cachedBoot(): Promise<Boot | undefined> {
    const text = await AppSettingCache.readText('cached_boot_version_info_key')
    try {
      return text ? Boot.fromJson(JSON.parse(text)) : undefined
    } catch (error) {
      this.report(String(error), 'cached_boot_parse_failed')
      return undefined
    }
  }

  private report(
    message: string,
    category: string,
    about?: Parameters<typeof buildBootDiagnostics>[1],
    isInformational?: boolean,
  ): void {
    const { buildNumber } = AppVersionResolver.current()
    reportBootForceUpdate(message, category, buildBootDiagnostics(buildNumber, about), isInformational)
  }
}

function showRewards({ enable_affiliate = true }: Boot): void {
  currentEnvironment().affiliateEnabled = enable_affiliate
}

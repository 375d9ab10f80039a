import { currentEnvironment } from '../utils/Environment.ts'
import { AppVersionResolver } from './AppVersionResolver.ts'

/** Chromium tells more about the device than other browsers, when asked. */
interface NavigatorWithHints extends Navigator {
  /** Gibibytes, rounded. */
  readonly deviceMemory?: number
  readonly userAgentData?: {
    readonly platform: string
    getHighEntropyValues(names: string[]): Promise<{ model?: string; platformVersion?: string }>
  }
}

async function readBrowserInfo() {
  const browser: NavigatorWithHints = navigator
  const { userAgentData, deviceMemory } = browser
  const unknown = () => undefined
  const [hints, disk] = await Promise.all([
    userAgentData?.getHighEntropyValues(['model', 'platformVersion']).catch(unknown),
    browser.storage?.estimate?.().catch(unknown),
  ])
  const { quota, usage } = disk ?? {}
  return {
    userAgent: browser.userAgent,
    vendor: browser.vendor,
    platform: userAgentData?.platform || browser.platform,
    platformVersion: hints?.platformVersion,
    /** Empty on desktops, missing where the browser keeps it to itself. */
    model: hints?.model,
    languages: browser.languages,
    hardwareConcurrency: browser.hardwareConcurrency,
    maxTouchPoints: browser.maxTouchPoints,
    deviceMemory,
    isLowRamDevice: deviceMemory === undefined ? undefined : deviceMemory <= 1,
    freeDiskSize: quota === undefined ? undefined : quota - (usage ?? 0),
    totalDiskSize: quota,
  }
}

/** Tells kinds of devices apart, not devices: no identifier of this one is made or kept. */
export const getDeviceIdentifier = (): string => navigator.userAgent || 'unknown'

/** What a playback report says of the device and of how the app is shown on it. */
export async function readDeviceDiagnostics() {
  const { versionName, buildNumber } = AppVersionResolver.current()
  const root = document.documentElement
  const { platform, ...web } = await readBrowserInfo()
  return {
    appName: 'Tavik',
    appVersion: versionName,
    buildNumber: String(buildNumber),
    packageName: currentEnvironment().webAppHost,
    userAgent: web.userAgent,
    defaultTargetPlatform: platform,
    isWeb: true,
    isDebug: import.meta.env.DEV,
    isProfile: false,
    isRelease: import.meta.env.PROD,
    responsiveLayout: root.dataset.screen ?? 'unknown',
    locale: navigator.language,
    textScale: Number(getComputedStyle(root).getPropertyValue('--text-scale')) || 1,
    devicePixelRatio,
    physicalSizeWidth: innerWidth * devicePixelRatio,
    physicalSizeHeight: innerHeight * devicePixelRatio,
    platformBrightness: matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light',
    platform: 'web',
    web,
  }
}

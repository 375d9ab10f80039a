import { parseJsonInt } from '../models/looseFields.ts'
import { currentEnvironment } from '../utils/Environment.ts'
import { reportBootForceUpdate } from '../utils/issueReports.ts'

export interface AppVersionInfo {
  /** -1 when the build has none that can be read. */
  readonly buildNumber: number
  readonly versionName: string
}

export const AppVersionResolver = {
  /** The release that runs in this tab. */
  current(): AppVersionInfo {
    const { versionName, buildNumber } = currentEnvironment()
    return { versionName, buildNumber: parseJsonInt(buildNumber) ?? -1 }
  },

  /** Called once at the start: a release without a build number never hears that it is outdated. */
  resolve(): AppVersionInfo {
    const version = AppVersionResolver.current()
    if (version.buildNumber === -1) {
      const { versionName, buildNumber } = currentEnvironment()
      reportBootForceUpdate(
        'Local build number could not be resolved after package_info and native fallback.',
        'build_number_unresolved',
        {
          package_info_raw_build: buildNumber || 'empty',
          package_info_version: versionName || 'empty',
          package_info_failure_reason: buildNumber ? 'package_info_build_unparseable' : 'package_info_build_empty',
          native_attempted: 'false',
          platform: 'web',
        },
      )
    }
    return version
  },
}

import type { Boot } from 'shared/models/Boot.ts'

/** Where the boot data came from: only the backend's own word, or silence, can force an update. */
export type BootSource = 'pre_api_cache' | 'api_response' | 'api_error_fallback'

interface Report {
  readonly message: string
  readonly category: string
  readonly isInformational?: boolean
}

interface UpdateFinding {
  /** Undefined: it stays as it is. */
  readonly forceUpdate?: boolean
  /** A newer release that the user may take or leave. */
  readonly availableVersion?: string
  /** This is the newest release. */
  readonly isCurrent?: boolean
  readonly reports: readonly Report[]
}

/** Compares this build with what the backend says of builds. */
export function checkForceUpdate(
  boot: Boot,
  clientBuild: number,
  source: BootSource,
  isForced: boolean,
): UpdateFinding {
  const { build_number = 0, minimum_build_number_to_force_update: minimum = 0 } = boot
  const isCurrent = clientBuild >= build_number
  if (!isCurrent && clientBuild < minimum) {
    if (source === 'pre_api_cache') return { reports: [] }
    const triggered = { message: 'Force update required.', category: 'force_update_triggered', isInformational: true }
    return { forceUpdate: true, reports: [triggered] }
  }

  const reports: Report[] = []
  const isLifted = isForced && source === 'api_response'
  if (isLifted) {
    reports.push({
      message: 'Authoritative boot API response no longer requires force update.',
      category: 'force_update_cleared',
      isInformational: true,
    })
  }
  if (!isCurrent && !minimum) {
    reports.push({
      message: 'Server build exceeds client but minimum force threshold is absent or zero.',
      category: 'force_update_threshold_missing',
    })
  }
  return {
    forceUpdate: isLifted ? false : undefined,
    availableVersion: isCurrent ? undefined : boot.version,
    isCurrent,
    reports,
  }
}

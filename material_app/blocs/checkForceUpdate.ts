import type { Boot } from 'shared/models/Boot.ts'

/** Where the boot data came from: only the backend's own word, or silence, can force an update. */
export type BootSource = 'pre_api_cache' | 'api_response' | 'api_error_fallback'

export interface UpdateFinding {
  /** Undefined: it stays as it is. */
  readonly forceUpdate?: boolean
  /** A newer release that the user may take or leave. */
  readonly availableVersion?: string
  /** This is the newest release. */
  readonly isCurrent?: boolean
  readonly reports: readonly {
    readonly message: string
    readonly category: string
    readonly isInformational?: boolean
  }[]
}

/** Compares this build with what the backend says of builds. */
export function checkForceUpdate(
  boot: Boot,
  clientBuild: number,
  source: BootSource,
  isForced: boolean,
): UpdateFinding {
  const { build_number = 0, minimum_build_number_to_force_update: minimum = 0 } = boot
  const clears = source === 'api_response' && isForced
  const cleared = {
    message: 'Authoritative boot API response no longer requires force update.',
    category: 'force_update_cleared',
    isInformational: true,
  }
  const free = { forceUpdate: clears ? false : undefined, reports: clears ? [cleared] : [] }
  if (clientBuild >= build_number) return { ...free, isCurrent: true }
  if (clientBuild >= minimum) {
    const missing = {
      message: 'Server build exceeds client but minimum force threshold is absent or zero.',
      category: 'force_update_threshold_missing',
    }
    return { ...free, availableVersion: boot.version, reports: minimum ? free.reports : [...free.reports, missing] }
  }
  if (source === 'pre_api_cache') return { reports: [] }
  const triggered = { message: 'Force update required.', category: 'force_update_triggered', isInformational: true }
  return { forceUpdate: true, reports: [triggered] }
}

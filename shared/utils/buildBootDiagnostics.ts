/*
 * Turns what is known about a version check into a flat record of texts, leaving out what is not
 * known.
 */
import type { Boot } from '../models/Boot.ts'
import type { CallFailure } from '../resources/CallFailure.ts'

interface BootAnswer {
  /** The phase in which the version was checked. */
  readonly source?: string
  /**
   * Without it the three server entries are missing altogether; with it they are present, even
   * where a field is unknown.
   */
  readonly bootData?: Boot
  readonly apiStatus?: boolean
  readonly apiMessage?: string
  readonly errorType?: string
  readonly failureKind?: CallFailure['kind']
  readonly isNetworkFailure?: boolean
}

/** What a report on the version check says of both sides. */
export function buildBootDiagnostics(clientBuildNumber: number, answer: BootAnswer = {}): Record<string, string> {
  const { bootData, source, apiStatus, apiMessage, errorType, failureKind, isNetworkFailure } = answer
  // Null and undefined differ here: null is written as "null" and shows that the server gave no
  // value, while undefined removes the entry.
  const diagnostics = {
    client_build_number: clientBuildNumber,
    ...(bootData && {
      server_build_number: bootData.build_number ?? null,
      minimum_force_build: bootData.minimum_build_number_to_force_update ?? null,
      server_version: bootData.version ?? null,
    }),
    source,
    api_status: apiStatus,
    api_message: apiMessage || undefined,
    error_type: errorType,
    failure_kind: failureKind,
    is_network_failure: isNetworkFailure,
  }
  // Comparing with undefined, not by truthiness, keeps false and 0.
  const given = Object.entries(diagnostics).filter(([, value]) => value !== undefined)
  return Object.fromEntries(given.map(([key, value]) => [key, String(value)]))
}

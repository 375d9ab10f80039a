/*
 * Builds the reports for the version check at boot, for failed navigations and for the steps of
 * the push token, and hands them to sendReport with short tags and a context of details. Only the
 * routing report carries an error; the other two are plain messages. The exception for backend
 * answers is exported for use elsewhere.
 */
import { buildTags, type ReportTags, sendReport } from './SentryUtils.ts'

export class BackendApiEnvelopeException extends Error {
  override name = 'BackendApiEnvelopeException'

  constructor(message: string, status: number | undefined, reportedAt: string) {
    // Only a missing status becomes "unknown"; 0 would stay 0. The time is printed as given, so
    // the caller must pass one in UTC.
    super(
      `[TAVIK_BACKEND_ENVELOPE | HTTP status ${status ?? 'unknown'} | ${reportedAt} UTC | body.status:false | issue.category=backend_api_envelope] ${message}`,
    )
  }
}

class RoutingIssueException extends Error {
  override name = 'RoutingIssueException'

  constructor(message: string, phase: string, reportedAt: string) {
    super(`[TAVIK_ROUTING | phase=${phase} | ${reportedAt} UTC | issue.category=routing] ${message}`)
  }
}

/** `category` names what the check of the app's version found. */
export function reportBootForceUpdate(
  message: string,
  category: string,
  extras: ReportTags = {},
  isInformational = false,
): void {
  sendReport(`Boot force-update diagnostic: ${category}`, {
    level: isInformational ? 'info' : 'warning',
    tags: { 'issue.category': 'boot_force_update', 'boot.phase': category, ...buildTags() },
    contexts: { boot_force_update: { detail: message, ...extras } },
  })
}

/** The error of a navigation that failed; its own stack is kept. */
export function reportRoutingIssue(message: string, details: ReportTags, phase: string, stack?: string): void {
  // Taken once, so that the message and the tag name the same moment.
  const reportedAt = new Date().toISOString()
  const error = new RoutingIssueException(message, phase, reportedAt)
  // Without a stack, or with an empty one, the error keeps the stack made here.
  if (stack) error.stack = stack
  sendReport(error, {
    level: 'error',
    tags: {
      'issue.category': 'routing',
      'issue.owner': 'client',
      'routing.team': 'client_routing',
      'routing.phase': phase,
      'routing.reported_at_utc': reportedAt,
      ...buildTags(),
    },
    contexts: { routing: { detail: message, phase, ...details } },
  })
}

/** One step of the push token's way to the backend. The token itself is not in the map, only its fingerprint. */
export function sendFcmDiagnostic(diagnostic: ReportTags): void {
  // These defaults show in the title and the tags only: the context gets the map as it came, so a
  // gap stays visible there.
  const { event = 'unknown', token_fp = 'none' } = diagnostic
  const known = (key: string) => diagnostic[key] ?? 'unknown'
  sendReport(`FCM token diagnostic: ${event}`, {
    level: 'info',
    tags: {
      'fcm.diagnostic_category': 'fcm_token_diagnostics',
      'fcm.event': event,
      'fcm.source': known('source'),
      'fcm.token_fp': token_fp,
      'fcm.build_flavor': known('build_flavor'),
      'fcm.api_environment': known('api_environment'),
      'fcm.firebase_project_id': known('firebase_project_id'),
    },
    contexts: { fcm_token: diagnostic },
  })
}

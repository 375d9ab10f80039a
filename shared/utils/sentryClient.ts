/*
 * Sets up a Sentry client by hand on a scope of its own, with just two integrations. An event
 * passes the filter, then the masking, and only then the transport.
 */
import {
  BrowserClient,
  defaultStackParser,
  httpContextIntegration,
  linkedErrorsIntegration,
  makeFetchTransport,
  Scope,
} from '@sentry/browser'
import { AppVersionResolver } from '../platform/AppVersionResolver.ts'
import { currentUser } from './currentUser.ts'
import { currentEnvironment } from './Environment.ts'
import { maskSent } from './maskSecrets.ts'
import { filterReport } from './reportFilter.ts'

/** Reports only what the app hands over: nothing is captured, counted or remembered by itself. */
export function openSentry(): Scope {
  const { sentryDsn, environmentType } = currentEnvironment()
  const { versionName, buildNumber } = AppVersionResolver.current()
  const client = new BrowserClient({
    dsn: sentryDsn,
    environment: environmentType,
    release: `${versionName}+${buildNumber}`,
    dist: String(buildNumber),
    sampleRate: 1,
    tracesSampleRate: 1,
    sendClientReports: false,
    // With a stack, a message becomes an exception.
    attachStacktrace: false,
    dataCollection: { userInfo: false },
    normalizeDepth: 6,
    transport: makeFetchTransport,
    stackParser: defaultStackParser,
    integrations: [httpContextIntegration(), linkedErrorsIntegration()],
    // The filter's null comes through the masking unchanged and makes Sentry drop the event. The
    // user is looked up for each event, so signing in after the start counts.
    beforeSend: event => maskSent(filterReport(event, currentUser()?.id)),
  })
  const scope = new Scope()
  scope.setClient(client)
  // Sets up the integrations, so it comes after the scope has its client.
  client.init()
  return scope
}

import type { Scope } from '@sentry/browser'
import { CallFailure } from '../resources/CallFailure.ts'
import { currentUser } from './currentUser.ts'
import { currentEnvironment, StoreType } from './Environment.ts'
import { LateLibrary } from './LateLibrary.ts'
import { logger } from './logger.ts'

export type ReportTags = Readonly<Record<string, string>>

interface Report {
  readonly level: 'error' | 'warning' | 'info'
  readonly tags: ReportTags
  readonly contexts?: Readonly<Record<string, Record<string, unknown>>>
  /** Reports with the same key are one issue. */
  readonly groupedBy?: string[]
}

const sentry = new LateLibrary<Scope>('Crash reporting')
const isOn = () => currentEnvironment().sentryDsn !== ''

/** Sends an error with its stack, or a text. */
export function sendReport(subject: unknown, { level, tags, contexts = {}, groupedBy }: Report): void {
  logger[level](subject, tags)
  if (!isOn()) return
  const userId = currentUser()?.id
  sentry.use(service => {
    const scope = service.clone()
    scope.setUser(userId ? { id: userId } : null)
    scope.setTags({ ...(userId && { user_id: userId }), ...tags })
    for (const [name, context] of Object.entries(contexts)) scope.setContext(name, context)
    if (groupedBy) scope.setFingerprint(groupedBy)
    scope.setLevel(level)
    if (typeof subject === 'string') scope.captureMessage(subject, level)
    else scope.captureException(subject)
  })
}

export const SentryUtils = {
  async start(): Promise<void> {
    if (isOn()) await sentry.load(import('./sentryClient.ts').then(({ openSentry }) => openSentry()))
  },

  /** The one way to report a caught failure. `data` becomes the report's tags: see `reportData`. */
  reportException(error: unknown, data: ReportTags = {}): void {
    // What the line or the backend did is no fault of the app. An answer that it can't read may well be one.
    if ((error instanceof CallFailure && error.kind !== 'unreadable') || isLostConnection(error)) return
    sendReport(error, { level: 'error', tags: { ...data, ...buildTags() } })
  },
}

/** Where a failure was caught. `file` is the source path without its ending: lines move, these stay. */
export const reportData = (file: string, functionName: string, error: unknown, context?: string): ReportTags => ({
  file,
  function: functionName,
  exception_type: typeNameOf(error),
  exception_message: error instanceof Error ? error.message : String(error),
  ...(context && { context }),
})

export const typeNameOf = (error: unknown): string => (error instanceof Error ? error.name : typeof error)

export const buildTags = () => ({ storeType: StoreType.wireText(currentEnvironment().storeType), platform: 'Web' })

/** How browsers say that a server could not be reached. */
const isLostConnection = (error: unknown) =>
  error instanceof TypeError &&
  /^(Failed to fetch( \(.*\))?|Load failed( \(.*\))?|NetworkError when attempting to fetch resource\.)$/.test(
    error.message,
  )

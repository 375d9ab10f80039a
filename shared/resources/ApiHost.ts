import type { Environment } from '../utils/Environment.ts'
import type { CallFailure } from './CallFailure.ts'
import type { Session } from './Session.ts'
import type { WaitingCalls } from './WaitingCalls.ts'

/** What the HTTP client needs of the app around it. */
export interface ApiHost {
  environment(): Environment
  session: Session
  language(): string
  waitingCalls: WaitingCalls
  /** The backend is closed for maintenance. */
  onMaintenance(failure: CallFailure): void
  reportException(error: unknown, details?: Readonly<Record<string, string>>): void
}

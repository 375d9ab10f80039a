import type { Environment } from '../utils/Environment.ts'
import type { Session } from './Session.ts'
import type { WaitingCalls } from './WaitingCalls.ts'

/** What the HTTP client needs of the app around it. */
export interface ApiHost {
  environment(): Environment
  session: Session
  language(): string
  waitingCalls: WaitingCalls
  reportException(error: unknown, details?: Readonly<Record<string, string>>): void
}

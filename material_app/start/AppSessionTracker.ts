import { PostHogAnalyticsEventRepository } from '../repositories/PostHogAnalyticsEventRepository.ts'

interface AppSession {
  readonly id: string
  readonly startedAt: number
  /** When the app was last known to run: a crash or a sleeping device says no goodbye. */
  seenAt: number
}

const keys = ['app_session_id', 'app_session_started_at_ms', 'app_session_paused_at_ms'] as const
const pulse = 30_000

/** The time that the app is in front, in this tab, as one session after the other. */
export class AppSessionTracker {
  private session: AppSession | undefined
  private timer: ReturnType<typeof setInterval> | undefined
  private letGo: () => void = () => undefined

  /** Reports the session that a crash cut off. Called once, before the first session. */
  async recover(): Promise<void> {
    const left = readSession()
    if (!left) return
    storeSession(undefined)
    // A duplicated tab begins with a copy of what the other one, still running, has stored.
    if (!(await isRunning(left.id))) logExit(left)
  }

  startSession(): void {
    if (this.session) return
    const now = Date.now()
    this.session = { id: String(now * 1000 + Math.floor(Math.random() * 1000)), startedAt: now, seenAt: now }
    storeSession(this.session)
    this.letGo = hold(this.session.id)
    this.timer = setInterval(() => this.beat(), pulse)
    PostHogAnalyticsEventRepository.logEvent('AppEntered', { app_session_id: this.session.id })
  }

  endSession(): void {
    const { session } = this
    if (!session) return
    if (!hasSlept(session)) session.seenAt = Date.now()
    this.session = undefined
    clearInterval(this.timer)
    this.letGo()
    storeSession(undefined)
    logExit(session)
  }

  private beat(): void {
    if (!this.session) return
    if (hasSlept(this.session)) {
      this.endSession()
      this.startSession()
    } else {
      this.session.seenAt = Date.now()
      storeSession(this.session)
    }
  }
}

const hasSlept = ({ seenAt }: AppSession) => Date.now() - seenAt > 4 * pulse

const logExit = ({ id, startedAt, seenAt }: AppSession) =>
  PostHogAnalyticsEventRepository.logEvent('AppExited', {
    app_session_id: id,
    session_duration_seconds: String(Math.max(0, Math.floor((seenAt - startedAt) / 1000))),
  })

function readSession(): AppSession | undefined {
  try {
    const [id, startedAt, seenAt] = keys.map(key => sessionStorage.getItem(key))
    return id && startedAt ? { id, startedAt: Number(startedAt), seenAt: Number(seenAt ?? startedAt) } : undefined
  } catch {
    return undefined
  }
}

function storeSession(session: AppSession | undefined): void {
  try {
    const values = session && [session.id, session.startedAt, session.seenAt]
    for (const [index, key] of keys.entries()) {
      if (values) sessionStorage.setItem(key, String(values[index]))
      else sessionStorage.removeItem(key)
    }
  } catch {
    // Without storage a crash costs one event.
  }
}

const lockOf = (id: string) => `app_session_${id}`

/** Shows the other tabs that this session runs. Gives what ends that. */
function hold(id: string): () => void {
  let letGo = () => {}
  const held = new Promise<void>(resolve => {
    letGo = resolve
  })
  navigator.locks?.request(lockOf(id), () => held).catch(() => undefined)
  return letGo
}

async function isRunning(id: string): Promise<boolean> {
  try {
    return await navigator.locks.request(lockOf(id), { ifAvailable: true }, lock => lock === null)
  } catch {
    // Some browsers keep their locks from pages without a secure address.
    return false
  }
}

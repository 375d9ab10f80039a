import axios, { type AxiosError, type AxiosInstance, type AxiosRequestConfig, type AxiosResponse } from 'axios'
import type { Json } from '../models/fields.ts'
import { type DataType, nothing, type ResponseEntity } from '../models/ResponseEntity.ts'
import { pause } from '../utils/pause.ts'
import type { ApiHost } from './ApiHost.ts'
import { addressOf, type Query } from './address.ts'
import { CallFailure, isBroken, isMaintenance, isWorthWaiting } from './CallFailure.ts'
import { decode } from './decode.ts'
import { authInterceptor, bearer, localizationInterceptor } from './interceptors/headers.ts'
import { logAnswer, logFailure, logRequest } from './interceptors/logging.ts'

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

export interface CallOptions {
  readonly query?: Query
  readonly body?: Readonly<Record<string, unknown>> | FormData
  readonly headers?: Readonly<Record<string, string>>
  /** What each record of the answer must be, since it was asked for: answers may leave it out. */
  readonly known?: Json
  /** Whether a call that got no answer is tried again: by itself all but POSTs, which might do harm then. */
  readonly repeatable?: boolean
  /**
   * Whether an awaited call stays while the user is asked what to do without a connection. A POST that is not repeatable
   * does not by itself: "try again" would do it twice when only the answer was lost.
   */
  readonly waits?: boolean
  /** The call still arrives when the page hides or closes. It may carry 64 KB. */
  readonly outlivesPage?: boolean
  /**
   * False for what the app asks or sends by itself after each sign-in: where the backend refuses that call alone, its
   * user would be signed out again each time. The account is asked first.
   */
  readonly endsSession?: boolean
  /** What a repeated DELETE is answered once the first one has arrived. */
  readonly goneStatuses?: readonly number[]
  /** How long, in milliseconds, a call may go without a byte moving. */
  readonly patience?: number
  readonly onProgress?: (sent: number, total: number) => void
}

/** A running call. Cancelling it rejects it with a `CallFailure` of the kind "cancelled". */
export type Operation<T> = Promise<T> & {
  cancel(): void
  /** Whether the user waits for it. Asked when the connection is lost: by then they may have gone on. */
  isAwaited?: () => boolean
}

interface Persistence {
  readonly isRepeatable: boolean
  readonly waits: boolean | undefined
  readonly isAwaited: () => boolean
  readonly cancelled: AbortSignal
}

const attempts = 3
const done = '{"status":true}'

/** The one way to the backend: headers, token, log, time-outs, repeated attempts and decoding. */
export class ApiClientProvider {
  private readonly host: ApiHost
  private readonly http: AxiosInstance

  constructor(host: ApiHost) {
    this.host = host
    this.http = axios.create({
      headers: { Accept: 'application/json' },
      responseType: 'text',
      transformResponse: text => text,
    })
    const { request, response } = this.http.interceptors
    // The library runs request interceptors last in, first out.
    for (const each of [logRequest, authInterceptor(host), localizationInterceptor(host)]) request.use(each)
    response.use(logAnswer, logFailure(host))
  }

  /** `path` begins with the version, such as "v1/video-box/movies", or is a whole address that the backend gave. */
  send<T>(method: Method, path: string, type: DataType<T>, options: CallOptions = {}): Operation<ResponseEntity<T>> {
    const cancelling = new AbortController()
    const { goneStatuses = [404] } = options
    const { session } = this.host
    const { token } = session
    let mayHaveArrived = false
    // What one user did is neither done in the name of the next, nor are they told how it went: an answer that doesn't say
    // whose it is would change their account.
    const heedNextUser = () => {
      if (token && session.token && session.token !== token) throw new CallFailure('cancelled', 'cancelled')
    }
    // Nor is it tried again for nobody, unless it brings a token of its own: the end of an account also ends its session.
    const heedSession = () => {
      heedNextUser()
      if (token && !session.token && !options.headers?.Authorization) throw new CallFailure('cancelled', 'cancelled')
    }
    const request = async () => {
      heedSession()
      const address = addressOf(this.host.environment().apiBaseUrl, path, options.query)
      const config = { method, url: address, headers: options.headers, data: options.body }
      try {
        const answer = await this.attempt(config, options, cancelling.signal)
        // A filter on the way may call its own page a success.
        if (/^\s*</.test(answer)) throw new CallFailure('status', 'a web page came', { status: 200, text: answer })
        this.host.waitingCalls.answered()
        heedNextUser()
        return answer
      } catch (error) {
        heedSession()
        const { status } = error as CallFailure
        if (method === 'DELETE' && mayHaveArrived && status && goneStatuses.includes(status)) return done
        mayHaveArrived ||= isBroken(error as CallFailure)
        throw error
      }
    }
    const isRepeatable = options.repeatable ?? method !== 'POST'
    const isAwaited = () => operation.isAwaited?.() ?? false
    const { waits } = options
    const answered = this.persist(request, { isRepeatable, waits, isAwaited, cancelled: cancelling.signal })
    const answer = answered.then(text => read(text, type, options.known))
    const cancel = () => cancelling.abort(new CallFailure('cancelled', 'cancelled'))
    const operation: Operation<ResponseEntity<T>> = Object.assign(answer, { cancel })
    return operation
  }

  /** Tries again what a bad line broke, then lets the user decide who waits for it. */
  private async persist(
    request: () => Promise<string>,
    { isRepeatable, waits, isAwaited, cancelled }: Persistence,
  ): Promise<string> {
    for (let attempt = 1; ; attempt++) {
      try {
        return await request()
      } catch (error) {
        const failure = error as CallFailure
        failure.isAwaited = isAwaited()
        // A backend closed for maintenance has not run the call: any call may be sent again.
        const mayWait = (failure: CallFailure) =>
          isWorthWaiting(failure) && (waits ?? (isRepeatable || isMaintenance(failure)))
        const canAsk = failure.isAwaited && mayWait(failure)
        // Offline, the user is asked at once instead of after several tries.
        const isWorthTrying = isRepeatable && isBroken(failure) && !(canAsk && failure.wasOffline)
        if (isWorthTrying && attempt < attempts) await pause((attempt + 1) * 1000, cancelled)
        else if (!canAsk) throw failure
        else return this.host.waitingCalls.join(failure, { send: request, mayWait }, cancelled)
      }
    }
  }

  private async attempt(config: AxiosRequestConfig, options: CallOptions, cancelled: AbortSignal): Promise<string> {
    const { patience = 20_000, onProgress, outlivesPage, endsSession = true } = options
    const stopping = new AbortController()
    const stop = () => stopping.abort()
    if (cancelled.aborted) throw new CallFailure('cancelled', 'cancelled')
    cancelled.addEventListener('abort', stop)
    let timer = setTimeout(stop, patience)
    const moved = () => {
      clearTimeout(timer)
      timer = setTimeout(stop, patience)
    }
    try {
      const answer: AxiosResponse<string> = await this.http.request({
        ...config,
        signal: stopping.signal,
        ...(outlivesPage
          ? { adapter: 'fetch', fetchOptions: { keepalive: true } }
          : {
              onDownloadProgress: moved,
              onUploadProgress: ({ loaded, total = 0 }) => {
                moved()
                onProgress?.(loaded, total)
              },
            }),
      })
      return answer.data
    } catch (error) {
      if (cancelled.aborted) throw new CallFailure('cancelled', 'cancelled', undefined, error)
      if (stopping.signal.aborted) throw new CallFailure('timeout', 'timeout_error_text', undefined, error)
      await this.endExpiredSession(error as AxiosError, endsSession)
      throw failureOf(error as AxiosError)
    } finally {
      clearTimeout(timer)
      cancelled.removeEventListener('abort', stop)
    }
  }

  /** Only a refusal of the token that is held now ends the session: a late answer to an older one must not. */
  private async endExpiredSession({ response, config }: AxiosError, isSure: boolean): Promise<void> {
    const { session } = this.host
    if (response?.status !== 401 || !session.token) return
    if (config?.headers.get('Authorization') !== bearer(session.token)) return
    if (isSure) return session.end()
    const account = await this.send('GET', 'v1/user/profile', nothing, { repeatable: false }).catch(() => undefined)
    // Nobody knows what the refusal was about: it counts as no answer, and calls are repeated as a whole.
    if (account?.status !== true) throw new CallFailure('timeout', 'timeout_error_text')
  }
}

function failureOf(error: AxiosError): CallFailure {
  const { response, message } = error
  // An answer that broke off in the middle has a good status and still is a lost connection.
  if (response && response.status >= 300)
    return new CallFailure('status', message, { status: response.status, text: response.data }, error)
  return new CallFailure('connection', 'offline_mode_error_text', undefined, error)
}

async function read<T>(text: string, type: DataType<T>, known: Json | undefined): Promise<ResponseEntity<T>> {
  try {
    return await decode(text, type, known)
  } catch (error) {
    throw new CallFailure('unreadable', (error as Error).message, undefined, error)
  }
}

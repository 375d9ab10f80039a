/*
 * Writes a log line when a call goes out and another when it ends, and hands requests, answers and
 * errors on as they came. The start time is kept under the request's config object and found again
 * through the config of the answer or error. A failure that has an answer may also be reported to
 * the host.
 */
import type { AxiosError, AxiosResponse, InternalAxiosRequestConfig } from 'axios'
import { ErrorModel } from '../../models/ErrorModel.ts'
import { BackendApiEnvelopeException } from '../../utils/issueReports.ts'
import { logger } from '../../utils/logger.ts'
import type { ApiHost } from '../ApiHost.ts'
import { bodyOf } from '../CallFailure.ts'

/**
 * Weak keys let an entry go together with its request, so calls that never end don't pile up.
 */
const startTimes = new WeakMap<object, number>()

export function logRequest(request: InternalAxiosRequestConfig): InternalAxiosRequestConfig {
  startTimes.set(request, Date.now())
  logger.info(`${request.method}\t${request.url}`, { data: request.data, headers: request.headers.toJSON() })
  return request
}

export function logAnswer(answer: AxiosResponse): AxiosResponse {
  logSummary(answer.config, answer.status)
  return answer
}

export const logFailure = (host: ApiHost) => (error: AxiosError) => {
  if (error.response) {
    logger.error(error.message, bodyOf(error.response.data))
    reportEnvelope(host, error.response)
  }
  // Without an answer the status is undefined and logged as an empty text.
  if (error.config) logSummary(error.config, error.response?.status)
  // Rejecting again keeps the call failed for its caller; a plain return would turn it into a
  // success.
  return Promise.reject(error)
}

function logSummary(request: InternalAxiosRequestConfig, status: number | undefined): void {
  // Whole seconds, cut and not rounded: 1,999 ms gives 1. A request without a start time gives 0.
  const seconds = Math.trunc((Date.now() - (startTimes.get(request) ?? Date.now())) / 1000)
  logger.info(`${request.method}\tpath:${request.url}\tduration:${seconds}\tstatusCode:${status ?? ''}`)
}

/** The backend refused a call and said why: its owners want to hear of it. */
function reportEnvelope(host: ApiHost, { config, status, data }: AxiosResponse): void {
  const body = bodyOf(data)
  if (!body || host.environment().environmentType === 'develop') return
  const { message, status: envelopeStatus } = ErrorModel.fromJson(body)
  // A missing status is not enough: it must be false, with a message of more than blanks.
  if (envelopeStatus !== false || !message?.trim()) return
  const reportedAt = new Date().toISOString()
  // `new URL` without a base takes only absolute addresses, so the request must carry one.
  const path = new URL(config.url ?? '').pathname
  host.reportException(new BackendApiEnvelopeException(message, status, reportedAt), {
    'issue.category': 'backend_api_envelope',
    'issue.owner': 'backend',
    'routing.team': 'backend_api',
    'backend.envelope': 'status_false',
    'api.request_path': path,
    'api.http_method': String(config.method).toUpperCase(),
    'api.http_status': String(status),
    'api.response_http_status': String(status),
    'api.reported_at_utc': reportedAt,
  })
}

export type SubtitleRequestEventType = 'responseTime' | 'failure' | 'attempts'

/** What one attempt to fetch a subtitle came to. */
export interface SubtitleRequestEvent {
  readonly type: SubtitleRequestEventType
  readonly subtitleUrl: string
  readonly responseTimeMs: number
  /** Which attempt it was, from 1 to 4. */
  readonly attemptCount: number
  readonly isSuccessful: boolean
  readonly isTimeout: boolean
  /** There was an answer, but not the file. */
  readonly isServerError: boolean
  readonly statusCode: number | undefined
  readonly error: string | undefined
}

const eventNames = {
  responseTime: 'SubtitleRequestResponseTime',
  failure: 'SubtitleRequestFailure',
  attempts: 'SubtitleRequestAttempts',
} as const satisfies Record<SubtitleRequestEventType, string>

/** The event as analytics knows it; whoever sends it adds the player's session. */
export function analyticsOf(event: SubtitleRequestEvent) {
  const { type, statusCode, error } = event
  return {
    name: eventNames[type],
    parameters: {
      subtitle_url: event.subtitleUrl,
      ...(type !== 'attempts' && { response_time_ms: String(event.responseTimeMs) }),
      attempt_count: String(event.attemptCount),
      ...(type !== 'failure' && { is_successful: String(event.isSuccessful) }),
      ...(type !== 'responseTime' && {
        is_timeout: String(event.isTimeout),
        is_server_error: String(event.isServerError),
      }),
      status_code: String(statusCode ?? ''),
      error: error ?? '',
    },
  }
}

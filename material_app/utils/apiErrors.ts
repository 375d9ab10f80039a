import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { ErrorModel } from 'shared/models/ErrorModel.ts'
import type { Json } from 'shared/models/fields.ts'
import { type CallFailure, isBroken, isMaintenance } from 'shared/resources/CallFailure.ts'
import { translate } from './texts.ts'

const isUsable = (text: unknown): text is string => typeof text === 'string' && text !== '' && text !== 'null'

/** What a refusal says to the user: its first usable text, else all that it says of single fields. */
export function apiErrorMessage(body: Json | undefined): string | undefined {
  if (!body) return undefined
  const { message, error_description, hint, error, errors = {} } = ErrorModel.fromJson(body)
  const texts = [
    message,
    body.detail,
    error_description,
    hint,
    error,
    Object.values(errors).flat().filter(isUsable).join('\n'),
  ]
  return texts.find(isUsable)
}

/** The line is to blame, or a filter on it, which sends a page of its own: the backend would say why it refuses something. */
export const mayPass = (failure: CallFailure): boolean =>
  isBroken(failure) || (!failure.body && [200, 403].includes(failure.status ?? 0))

/** What the user reads about a call that did not do what they wanted. */
export function messageOf(trouble: Trouble): string {
  if (trouble.kind === 'refused')
    return trouble.message || translate(trouble.isEmpty ? 'no_results' : 'unknown_error_text')
  const { kind, status, body } = trouble.failure
  if (kind === 'connection') return translate('offline_mode_error_text')
  if (kind === 'timeout') return translate('timeout_error_text')
  if (isMaintenance(trouble.failure)) return translate('maintenance_mode_description')
  // Backends say this in English, whatever language they are asked for.
  if (status === 429) return translate('too_many_attempts')
  return (kind === 'status' && apiErrorMessage(body)) || translate('unknown_error_text')
}

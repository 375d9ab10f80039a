import { createElement } from 'react'
import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { ErrorModel } from 'shared/models/ErrorModel.ts'
import type { Json } from 'shared/models/fields.ts'
import { isBroken, isMaintenance } from 'shared/resources/CallFailure.ts'
import { pageStack } from '../router/navigation.ts'
import { ErrorDialog } from '../views/components/Dialogs/ErrorDialog.tsx'
import { showAppDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { locator } from './locator.ts'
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

let isShowing = false

/** What the user reads about a call that did not do what they wanted. */
export function messageOf(trouble: Trouble): string {
  if (trouble.kind === 'refused') return trouble.message || translate('unknown_error_text')
  const { kind, body } = trouble.failure
  if (kind === 'connection') return translate('offline_mode_error_text')
  if (kind === 'timeout') return translate('timeout_error_text')
  if (isMaintenance(trouble.failure)) return translate('maintenance_mode_description')
  return (kind === 'status' && apiErrorMessage(body)) || translate('unknown_error_text')
}

/**
 * A lost connection is no reason to interrupt somebody who does something else by now, nor is anything for those who watch
 * a film without one: they are told in passing.
 */
export async function tellUser(trouble: Trouble): Promise<void> {
  const { connection, banners } = locator()
  let isInPassing = connection.isWatchingKeptFilm
  if (trouble.kind === 'failed') {
    const { failure } = trouble
    if (failure.isKnown) return
    if (failure.status === 426) return void pageStack().restart('/forceUpdate')
    isInPassing ||= (isBroken(failure) || isMaintenance(failure)) && !failure.isAwaited
  }
  const message = messageOf(trouble)
  if (isInPassing) banners.showMiniBanner({ content: message })
  else await showErrorDialog(message)
}

/** One at a time: several calls often fail for the same reason. */
export async function showErrorDialog(message: string): Promise<void> {
  if (isShowing) return
  isShowing = true
  try {
    await showAppDialog(close => createElement(ErrorDialog, { message, onClose: close }), { label: message })
  } finally {
    isShowing = false
  }
}

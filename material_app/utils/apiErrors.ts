import { createElement } from 'react'
import { ErrorModel } from 'shared/models/ErrorModel.ts'
import type { Json } from 'shared/models/fields.ts'
import type { CallFailure } from 'shared/resources/CallFailure.ts'
import { pageStack } from '../router/navigation.ts'
import { ErrorDialog } from '../views/components/Dialogs/ErrorDialog.tsx'
import { showAppDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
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

/** Tells the user that a call failed. A lost connection has its own dialog. */
export async function showApiError(failure: CallFailure): Promise<void> {
  if (failure.kind === 'connection' || failure.kind === 'cancelled') return
  if (failure.status === 426) return void pageStack().go('/forceUpdate')
  const message = failure.kind === 'status' ? apiErrorMessage(failure.body) : undefined
  await showErrorDialog(message ?? translate(failure.kind === 'timeout' ? 'timeout_error_text' : 'unknown_error_text'))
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

import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { isBroken, isMaintenance } from 'shared/resources/CallFailure.ts'
import { pageStack } from '../router/navigation.ts'
import { messageOf } from '../utils/apiErrors.ts'
import { showErrorDialog } from '../views/components/Dialogs/showErrorDialog.tsx'
import { locator } from './locator.ts'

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

import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { type Outcome, outcomeOf } from 'shared/blocs/bloc/Outcome.ts'
import type { Media } from 'shared/models/Media.ts'
import { locator } from '../../start/locator.ts'
import { OfflineVideoProgressTracker } from '../downloads/OfflineVideoProgressTracker.ts'

/** Once the backend has taken the place of a viewer, everything that shows it follows. */
export async function followReport(
  call: ReturnType<typeof Bloc.mainDataManager.sendWatchProgress>,
  media: Media,
  seconds: number,
): Promise<Outcome<unknown>> {
  const { token } = locator().user
  const outcome = await outcomeOf(call)
  if (outcome.kind === 'done') {
    // A title that was read meanwhile may still tell the older place.
    if (token === locator().user.token) locator().marks.notePlace(media, seconds)
    locator().staleSections.add('last_activity')
    await OfflineVideoProgressTracker.markReported(media, seconds)
  }
  // Too many reports: the next one will do.
  if (outcome.kind === 'failed' && outcome.failure.status !== 429) Bloc.reportException(outcome.failure)
  return outcome
}

/*
 * Logs the last step that was shown, then leaves the tutorial.
 */
import type { LearnTutorialBloc } from 'material_app/blocs/tutorials/LearnTutorialBloc.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { leitnerTab } from 'material_app/router/entries.ts'
import { leaveTutorial } from './leaveTutorial.ts'

/** Leaves a tutorial for word boxes, and tells how far it was. */
export function closeLeitnerTutorial({ shown }: LearnTutorialBloc<string>): void {
  // Steps that end in 'fadingOut' report the one before it; with nothing shown the name is
  // 'initial'.
  const step = [...shown].findLast(step => step !== 'fadingOut') ?? 'initial'
  PostHogAnalyticsEventRepository.logEvent('UserClosedLearnLeitnerTutorial', { step_name: step })
  leaveTutorial(leitnerTab)
}

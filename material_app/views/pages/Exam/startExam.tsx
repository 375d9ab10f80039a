import { BeforeExamBloc } from 'material_app/blocs/exam/BeforeExamBloc.ts'
import { toQueryParameters } from 'material_app/blocs/exam/examQuery.ts'
import type { StartExamArguments } from 'material_app/models/Arguments/StartExamArguments.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { currentRootSegment, isBuilt, locationUpTo, pushRoute } from 'material_app/router/navigation.ts'
import { leitnerRouteSegment } from 'shared/models/routePaths.ts'
import { answerSounds } from 'shared/platform/answerSounds.ts'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { NoWordToLearnSheet } from './NoWordToLearnSheet.tsx'

const before = new BeforeExamBloc()

/** Asks whether there are words to be asked, and explains it when there are none. */
export async function checkWords(start: StartExamArguments, { leavesPage = false } = {}): Promise<boolean> {
  // A second press while the first one waits.
  if (before.loading) return false
  answerSounds.open()
  const count = await before.checkCanStart(start)
  if (!count || count.words_count) return true
  const hasMore = Boolean(count.all_words_count)
  await showAdaptiveDialog(close => (
    <NoWordToLearnSheet
      // Whoever has no word at all, asked of all boxes, has just begun.
      leitnerType={(!hasMore && start.leitnerType) || 'user'}
      // Who asked for new words knows already that there are none.
      nothingToReviewToday={hasMore && start.startPointType !== 'newLearningWords'}
      keepPage={!leavesPage}
      onClose={close}
    />
  ))
  return false
}

/** `from` is what the statistics call the button, if they count it. */
export async function startExam(start: StartExamArguments, from?: string): Promise<void> {
  if (!(await checkWords(start))) return
  if (from) PostHogAnalyticsEventRepository.logEvent('ExamSessionCreated', { ...toQueryParameters(start), from })
  await pushRoute(examAddress(start), start)
}

/** Above the page that is shown. Pages that have no exams of their own lead to that of the box, or of all boxes. */
function examAddress({ leitnerId, leitnerType }: StartExamArguments): string {
  const box = leitnerId ? `${leitnerRouteSegment(leitnerId, leitnerType)}/` : ''
  const places = [locationUpTo(), `/${currentRootSegment()}/${box}`.replace(/\/$/, ''), '/leitnerRoot']
  return `${places.find(place => isBuilt(`${place}/exam`)) ?? '/leitnerRoot'}/exam`
}

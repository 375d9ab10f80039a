import { BeforeExamBloc } from 'material_app/blocs/exam/BeforeExamBloc.ts'
import { toQueryParameters } from 'material_app/blocs/exam/examQuery.ts'
import type { StartExamArguments } from 'material_app/models/Arguments/StartExamArguments.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { currentRootSegment, hasPage, locationUpTo, pageStack, pushRoute } from 'material_app/router/navigation.ts'
import { leitnerRouteSegment } from 'shared/models/routePaths.ts'
import { answerSounds } from 'shared/platform/answerSounds.ts'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { NoWordToLearnSheet } from './NoWordToLearnSheet.tsx'

const before = new BeforeExamBloc()
let lastPress = ''

/**
 * Asks whether there are words to be asked, and explains it when there are none. The answer is for the page on which it
 * was asked: once the user has gone on, it comes to nothing, and a press elsewhere takes its place.
 */
export async function checkWords(
  start: StartExamArguments,
  pageId: string,
  { leavesPage = false, showAdminLeitner }: { leavesPage?: boolean; showAdminLeitner?: () => void } = {},
): Promise<boolean> {
  const press = JSON.stringify([pageId, start])
  // A second press while the first one waits.
  if (before.loading && press === lastPress) return false
  lastPress = press
  answerSounds.open()
  const open = pageStack().top.overlays
  const supply = await before.checkCanStart(start)
  const { id, overlays } = pageStack().top
  const hasGoneOn = id !== pageId || overlays.some(overlay => !open.includes(overlay))
  if (!supply || hasGoneOn) return false
  if (supply === 'words') return true
  const content = (close: () => void) => (
    <NoWordToLearnSheet
      // Whoever has no word at all, asked of all boxes, has just begun.
      leitnerType={(supply === 'none' && start.leitnerType) || 'user'}
      nothingToReviewToday={supply === 'newWordsElsewhere'}
      isDoneForToday={supply === 'done'}
      keepPage={!leavesPage}
      showAdminLeitner={showAdminLeitner}
      onClose={close}
    />
  )
  await showAdaptiveDialog(content, { pageId })
  return false
}

/** `from` is what the statistics call the button, if they count it. */
export async function startExam(
  start: StartExamArguments,
  pageId: string,
  from?: string,
  showAdminLeitner?: () => void,
): Promise<void> {
  if (!(await checkWords(start, pageId, { showAdminLeitner }))) return
  if (from) PostHogAnalyticsEventRepository.logEvent('ExamSessionCreated', { ...toQueryParameters(start), from })
  await pushRoute(examAddress(start), start)
}

/** Above the page that is shown. Pages that have no exams of their own lead to that of the box, or of all boxes. */
function examAddress({ leitnerId, leitnerType }: StartExamArguments): string {
  const box = leitnerId ? `${leitnerRouteSegment(leitnerId, leitnerType)}/` : ''
  const places = [locationUpTo(), `/${currentRootSegment()}/${box}`.replace(/\/$/, ''), '/leitnerRoot']
  return `${places.find(place => hasPage(`${place}/exam`)) ?? '/leitnerRoot'}/exam`
}

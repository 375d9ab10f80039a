import type { Judged } from 'material_app/blocs/exam/ExamSession.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { type translate, useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { type ExamModel, restingDays } from 'shared/models/Exam.ts'
import { overlays } from '../../components/Sheets/overlays.ts'
import { AnswerPanel } from './AnswerPanel.tsx'
import { answerLines } from './answerLines.ts'
import { ExamReportProblemButton } from './ExamReportProblemButton.tsx'
import { useSeenFor } from './useSeenFor.ts'

interface Props {
  exam: ExamModel
  judged: Judged
  /** By a press, or by itself. */
  onContinue: (isByItself?: boolean) => void
}

/** Tells whether an answer was right. After a right one the exam goes on by itself. */
export function LeitnerExamResultDialog({ exam, judged: { answer, isRight, isDone }, onContinue }: Props) {
  const text = useText()
  // Words that are known already have left the steps, and don't come again.
  const isKnown = exam.word?.knowledge_status === 'knew'
  const level = isKnown ? undefined : exam.word?.learning_level
  const days = level === undefined ? 1 : restingDays[level + 1]
  const { given, expected } = isRight ? {} : answerLines(exam, answer)
  const isCovered = useIsCovered()
  useSeenFor(3000, () => onContinue(true), isRight && !isCovered)
  return (
    <AnswerPanel
      isRight={isRight}
      title={text(!isRight ? 'wrong_answer' : level === undefined ? 'correct_answer_v1' : 'correct_answer_v2')}
      given={given === expected ? undefined : given}
      expected={expected}
      report={<ExamReportProblemButton questionId={exam.question?.id} />}
      onContinue={() => onContinue()}
    >
      {isRight && level !== undefined && days && (
        <p>{text(isDone ? 'reached_level_status' : 'correct_level_status', { level: level + 1 })}</p>
      )}
      {!isRight && level !== undefined && level > 0 && <p>{text('wrong_level_status', { level: level - 1 })}</p>}
      {isDone && !isKnown && <p>{nextReview(days, text)}</p>}
    </AnswerPanel>
  )
}

/** When the word is asked again, which is never after the last level. */
function nextReview(days: number | undefined, text: typeof translate): string {
  if (!days) return text('almost_learned')
  return days === 1 ? text('test_tomorrow') : text('test_in_days', { days })
}

/** True from the moment on when something else lay over the panel: who comes back reads on in peace. */
function useIsCovered(): boolean {
  const stack = pageStack()
  // The stack may know of the panel only after it is drawn.
  const [own] = useState(() => overlays.list.at(-1)?.id)
  const [wasCovered, setCovered] = useState(false)
  const isCovered = useBloc(stack, ({ top }) => top.overlays.includes(own ?? '') && top.overlays.at(-1) !== own)
  if (isCovered && !wasCovered) setCovered(true)
  return isCovered || wasCovered
}

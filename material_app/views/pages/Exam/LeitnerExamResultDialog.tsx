import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/utils/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useRef, useState } from 'react'
import { Heading } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { ExamModel } from 'shared/models/Exam.ts'
import { answerSounds } from 'shared/platform/answerSounds.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { answerLines } from './answerLines.ts'
import { ExamReportProblemButton } from './ExamReportProblemButton.tsx'
import styles from './LeitnerExamResultDialog.module.css'
import type { Judged } from './questions/QuestionProps.ts'
import { useSeenFor } from './useSeenFor.ts'

interface Props {
  exam: ExamModel
  judged: Judged
  onContinue: () => void
}

/** Tells whether an answer was right. After a right one the exam goes on by itself. */
export function LeitnerExamResultDialog({ exam, judged: { answer, isRight }, onContinue }: Props) {
  const text = useText()
  const level = exam.word?.learning_level
  const { given, expected } = isRight ? {} : answerLines(exam, answer)
  const isCovered = useIsCovered()
  useSeenFor(3000, onContinue, isRight && !isCovered)
  useEffect(() => {
    const { isMuted, answerFeedbackEnabled } = locator().sounds
    if (!isMuted && answerFeedbackEnabled) answerSounds.play(isRight)
  }, [isRight])
  const footer = useRef<HTMLDivElement>(null)
  useEffect(() => footer.current?.querySelector('button')?.focus(), [])

  return (
    <div className={styles.panel} data-right={isRight || undefined}>
      <div className={styles.title}>
        <CustomAssetPicture asset={isRight ? 'ic_lightbulb' : 'ic_lightbulb_wrong'} size={40} className={styles.icon} />
        <Heading slot="title">
          {text(!isRight ? 'wrong_answer' : level === undefined ? 'correct_answer_v1' : 'correct_answer_v2')}
        </Heading>
      </div>
      {given && given !== expected && <Line label={text('wrong_answer_message')} value={given} />}
      {expected && <Line label={text('correct_answer_message')} value={expected} />}
      {isRight && level !== undefined && <p>{text('correct_level_status', { level: level + 1 })}</p>}
      {!isRight && level !== undefined && level > 0 && <p>{text('wrong_level_status', { level: level - 1 })}</p>}
      {isRight && <p>{text('test_tomorrow')}</p>}
      <ExamReportProblemButton questionId={exam.question?.id} />
      <div ref={footer} className={styles.footer}>
        <FilledButtonTavikComponent
          label={text('continue')}
          size="large"
          backgroundColor="var(--button)"
          foregroundColor="#ffffff"
          onPressed={onContinue}
        />
      </div>
    </div>
  )
}

const Line = ({ label, value }: { label: string; value: string }) => (
  <p>
    {label}
    <br />
    <bdi className={styles.value}>{value}</bdi>
  </p>
)

/** True from the moment on when something else lay over the panel: who comes back reads on in peace. */
function useIsCovered(): boolean {
  const stack = pageStack()
  const [own] = useState(() => stack.top.overlays.at(-1))
  const [wasCovered, setCovered] = useState(false)
  const isCovered = useBloc(stack, ({ top }) => top.overlays.includes(own ?? '') && top.overlays.at(-1) !== own)
  if (isCovered && !wasCovered) setCovered(true)
  return isCovered || wasCovered
}

import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { questionTypes } from 'material_app/blocs/exam/questionTypes.ts'
import type { TouchEvent } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { ExamAnswer } from 'shared/models/ExamItem.ts'
import { answerSounds } from 'shared/platform/answerSounds.ts'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { ExamContentFit } from './ExamContentFit.tsx'
import { ExamExpandableFabSectionComponent } from './ExamExpandableFabSectionComponent.tsx'
import { ExamMultipleChoiceSkeleton } from './ExamMultipleChoiceSkeleton.tsx'
import { LeitnerExamResultDialog } from './LeitnerExamResultDialog.tsx'
import styles from './LeitnerQuestionSection.module.css'
import { ExamKeyboard } from './questions/ExamKeyboard.tsx'
import { QuestionView } from './questions/QuestionView.tsx'

/** The question of the moment. Once it is answered, a panel over it tells whether that was right. */
export function LeitnerQuestionSection({ exam: bloc }: { exam: ExamBloc }) {
  const { exam, judged, key, number, cannotListen, isQuestionNew } = useBloc(
    bloc,
    ({ session, cannotListen, isQuestionNew }) => ({
      exam: session.exam,
      judged: session.judged,
      key: session.number,
      // Words that were skipped don't count.
      number: session.correctCount + session.incorrectCount + (session.judged ? 0 : 1),
      cannotListen,
      isQuestionNew,
    }),
  )
  if (!exam?.question?.type) return <ExamMultipleChoiceSkeleton />

  const onAnswer = async (answer: ExamAnswer) => {
    answerSounds.open()
    const verdict = bloc.answer(answer)
    if (!verdict) return
    const goOn = () => bloc.goOn(exam)
    const panel = (close: () => void) => (
      <LeitnerExamResultDialog
        exam={exam}
        judged={verdict}
        onContinue={isByItself => {
          close()
          // The next question is there at once, and not when the browser has gone back.
          if (isByItself) bloc.goOnByItself(exam)
          else goOn()
        }}
      />
    )
    await showAdaptiveDialog(panel, { barrierDismissible: false })
    // However the panel was left.
    goOn()
  }
  // The last letter answers as soon as it is touched. The same finger is lifted over the panel.
  const lift = (event: TouchEvent) => {
    // Only now do iPhones let a page make sounds.
    answerSounds.open()
    if (judged) event.preventDefault()
  }
  const question = { exam, number, judged, onAnswer, onCannotListen: () => bloc.skipAudioQuestions(), cannotListen }
  const { type } = exam.question
  const { isTyped } = questionTypes[type]
  return (
    // The second of two quick taps would answer the next question.
    <div key={key} className={styles.section} data-resting={isQuestionNew || undefined} data-private="letters">
      {type === 'imaginationCard' ? (
        <div className={styles.scrolls}>
          <QuestionView {...question} />
        </div>
      ) : (
        <ExamContentFit scrollsSmall={type === 'fillInBlankTypeSentence'}>
          <QuestionView {...question} />
        </ExamContentFit>
      )}
      {isTyped ? (
        <footer onTouchEnd={lift} className={styles.keyboard}>
          <ExamKeyboard {...question} />
        </footer>
      ) : (
        <ExamExpandableFabSectionComponent exam={bloc} />
      )}
    </div>
  )
}

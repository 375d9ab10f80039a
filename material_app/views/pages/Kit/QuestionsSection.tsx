/*
 * Draws one live sample question for each exam type, which can be answered by hand or put straight
 * into a right or wrong state. An answer from the view, the keyboard or a button lands in the same
 * state, is judged during render and flows back down as a prop.
 */
import { judge } from 'material_app/blocs/exam/judge.ts'
import { questionTypes } from 'material_app/blocs/exam/questionTypes.ts'
import { Fragment, useState } from 'react'
import type { ExamAnswer } from 'shared/models/ExamItem.ts'
import { ExamType } from 'shared/models/ExamQuestion.ts'
import { TextButtonTavikComponent } from '../../components/Buttons/TextButtonTavikComponent.tsx'
import { ExamKeyboard } from '../Exam/questions/ExamKeyboard.tsx'
import { QuestionView } from '../Exam/questions/QuestionView.tsx'
import { KitSection, Piece } from './KitSection.tsx'
import { sampleQuestion } from './sampleQuestions.ts'

/**
 * Holds only the types for which 'boat' will not do as the wrong answer. It is read with ??, so
 * the false of matchingVisual counts as an answer; || would replace it with 'boat'.
 */
const wrongAnswers: { readonly [Type in ExamType]?: ExamAnswer } = {
  multipleChoiceAudio: 'قایق',
  multipleChoiceSentence: 'نان تازه است.',
  matchingVisual: false,
}

/** All ways to ask for a word. Each can be answered, or shown as answered right or wrong. */
export const QuestionsSection = () => (
  <KitSection title="Questions of an exam">
    {ExamType.members.map(type => (
      <Question key={type} type={type} />
    ))}
  </KitSection>
)

function Question({ type }: { type: ExamType }) {
  const [{ exam, round }, setAsked] = useState(() => ({ exam: sampleQuestion(type), round: 0 }))
  const [answer, setAnswer] = useState<ExamAnswer>()
  const { question } = exam
  // Must stay below the hooks, so that their order is the same on every render.
  if (!question) return null
  // Tested against undefined because false is a real answer.
  const judged = answer === undefined ? undefined : { answer, isRight: judge(question, answer) }
  const begin = (given?: ExamAnswer) => {
    // The new round changes the Fragment's key, so the question and its keyboard mount afresh and
    // lose their inner state. The sample itself stays the same.
    setAsked({ exam, round: round + 1 })
    setAnswer(given)
  }
  const props = { exam, judged, onAnswer: setAnswer, onCannotListen: () => undefined }
  return (
    <Piece name={type} use={judged && (judged.isRight ? 'right' : 'wrong')} isWide>
      <Fragment key={round}>
        <QuestionView {...props} />
        {questionTypes[type].isTyped && <ExamKeyboard {...props} />}
      </Fragment>
      <div style={{ display: 'flex', gap: 16 }}>
        <TextButtonTavikComponent label="Ask again" onPressed={() => begin()} />
        <TextButtonTavikComponent label="Right" onPressed={() => begin(question.answer ?? true)} />
        <TextButtonTavikComponent label="Wrong" onPressed={() => begin(wrongAnswers[type] ?? 'boat')} />
      </div>
    </Piece>
  )
}

import { judge } from 'material_app/blocs/exam/judge.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from 'material_app/views/components/Buttons/Pressable.tsx'
import { useState } from 'react'
import { type ExamAnswer, pairEquals } from 'shared/models/ExamItem.ts'
import type { QuestionProps } from './QuestionProps.ts'
import styles from './QuestionView.module.css'

/** A question as a text with its options. A typed one is answered on the `ExamKeyboard`. */
export function QuestionView({ exam: { word, question }, judged, onAnswer }: QuestionProps) {
  const text = useText()
  const [found, setFound] = useState(0)
  if (!question?.type) return null

  const asked = question.question && 'question' in question.question ? question.question.question : undefined
  const choices = question.question && 'choices' in question.question ? question.question.choices : undefined
  const pairs = question.type === 'matchingWords' ? (question.question?.question ?? []) : []
  const choose = (choice: ExamAnswer) => {
    if (judged) return
    if (question.type !== 'matchingWords') onAnswer(choice)
    else if (!pairEquals(question.answer, pairs[found], String(choice))) return
    else if (found + 1 < pairs.length) setFound(found + 1)
    else onAnswer(question.answer)
  }
  const isYesOrNo = question.type === 'matchingVisual' || question.type === 'imaginationCard'
  const options: readonly ExamAnswer[] = isYesOrNo
    ? [true, false]
    : question.type === 'fillInBlankTypeSentence'
      ? [question.answer, question.answer?.toReversed()]
      : (choices ?? [])
  const prompt = typeof asked === 'string' ? asked.replace('{{WORD}}', '…') : pairs[found]
  return (
    <section className={styles.question}>
      <h2>{isYesOrNo ? `${word?.word} = ${word?.translation}` : (prompt ?? word?.word)}</h2>
      {options.map(option => {
        const label = typeof option === 'boolean' ? text(option ? 'yes' : 'no') : [option].flat().join(' ')
        const isRight = judged && judge(question, option)
        return (
          <Pressable key={label} onPress={() => choose(option)} className={styles.option}>
            <span data-right={isRight}>{label}</span>
          </Pressable>
        )
      })}
    </section>
  )
}

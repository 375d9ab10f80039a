/*
 * Lists the options of a question as buttons and, once it is judged, marks how they did. A press
 * hands the option's text to onAnswer; the verdict comes back through judged, and the marks are
 * worked out from it on each render. No choice is stored here.
 */
import { answerLanguage } from 'material_app/blocs/exam/answerLanguage.ts'
import { judge } from 'material_app/blocs/exam/judge.ts'
import { Pressable } from 'material_app/views/components/Buttons/Pressable.tsx'
import type { Question } from 'shared/models/ExamItem.ts'
import { digits } from 'shared/utils/texts.ts'
import { CorrectStarsAnimation } from './CorrectStarsAnimation.tsx'
import styles from './ExamChoices.module.css'
import type { QuestionProps } from './QuestionProps.ts'

/**
 * Takes just the two props it needs from the question's props, so that a question can spread all
 * of its own into it.
 */
interface Props extends Pick<QuestionProps, 'judged' | 'onAnswer'> {
  question: Question
  choices: readonly string[] | undefined
  look?: 'rows' | 'smallRows' | 'tiles'
}

/** The options of a question, in the language of its answer. The first choice counts. */
export function ExamChoices({ question, judged, onAnswer, choices = [], look = 'rows' }: Props) {
  const language = answerLanguage(question)
  const outcomeOf = (choice: string) => {
    if (!judged) return undefined
    // The right option is marked even if another was chosen, so the user sees what was missed. A
    // wrong one is marked only if it was the choice; the rest stay plain.
    return judge(question, choice) ? 'right' : choice === judged.answer ? 'wrong' : undefined
  }
  return (
    <div lang={language} dir={language === 'fa' ? 'rtl' : 'ltr'} className={styles[look]}>
      {choices.map((choice, index) => {
        const outcome = outcomeOf(choice)
        // Compared by text, not by position: two options that read the same are both marked as
        // chosen.
        const isChosen = choice === judged?.answer
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: two options may read the same
          <div key={index} className={styles.place} data-outcome={outcome} data-chosen={isChosen || undefined}>
            <Pressable onPress={() => judged || onAnswer(choice)} className={styles.choice}>
              {look !== 'tiles' && (
                <span aria-hidden className={styles.number}>
                  {digits(index + 1, language)}
                </span>
              )}
              <span className={styles.text}>{choice}</span>
            </Pressable>
            {isChosen && outcome === 'right' && <CorrectStarsAnimation />}
          </div>
        )
      })}
    </div>
  )
}

import { briefRest } from 'material_app/blocs/exam/ExamBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useEffect, useId, useRef } from 'react'
import { Heading } from 'react-aria-components'
import { answerSounds } from 'shared/platform/answerSounds.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { useJustShown } from '../../components/Transitions/useJustShown.ts'
import styles from './AnswerPanel.module.css'

interface Props {
  isRight: boolean
  title: string
  /** What was answered, and what is right, where that is to be said. */
  given?: string
  expected?: string
  /** What else there is to say. */
  children?: ReactNode
  /** The way to complain about the question. */
  report?: ReactNode
  onContinue: () => void
}

/** The verdict on an answer, to be seen and heard. */
export function AnswerPanel({ isRight, title, given, expected, children, report, onContinue }: Props) {
  const text = useText()
  useEffect(() => {
    const { isMuted, answerFeedbackEnabled } = locator().sounds
    if (!isMuted && answerFeedbackEnabled) answerSounds.play(isRight)
  }, [isRight])
  // The button takes the focus: who listens hears the verdict with it.
  const verdict = useId()
  const footer = useRef<HTMLDivElement>(null)
  useEffect(() => footer.current?.querySelector('button')?.focus(), [])
  // The second of two quick taps on an answer would close the verdict unread.
  const isResting = useJustShown(briefRest)

  return (
    <div className={styles.panel} data-right={isRight || undefined} data-resting={isResting || undefined}>
      <div className={styles.title}>
        <CustomAssetPicture asset={isRight ? 'ic_lightbulb' : 'ic_lightbulb_wrong'} size={40} className={styles.icon} />
        <Heading slot="title">{title}</Heading>
      </div>
      <div id={verdict} className={styles.verdict}>
        {given && <Line label={text('wrong_answer_message')} value={given} />}
        {expected && <Line label={text('correct_answer_message')} value={expected} />}
        {children}
      </div>
      {report}
      <div ref={footer} className={styles.footer}>
        <FilledButtonTavikComponent
          label={text('continue')}
          describedBy={verdict}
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
    <bdi dir={textDirectionOfText(value)} className={styles.value} data-private>
      {/* An English word may be explained in Persian. It would draw the number of a first meaning to its side. */}
      {value.split(/(?<= = )/).map((part, i) => {
        const Part = i ? 'bdi' : 'span'
        return (
          <Part key={part} lang={languageOfText(part)} dir={i ? textDirectionOfText(part) : undefined}>
            {part}
          </Part>
        )
      })}
    </bdi>
  </p>
)

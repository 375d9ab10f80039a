/*
 * Runs a flashcard in two steps: first the word alone with a button to open it, then its meaning
 * with a cross and a tick for the user's own verdict. Opening is state kept here, while the
 * verdict goes out through onAnswer and returns as judged. Viewing and answering are each logged
 * with the ids of the word.
 */
import { briefRest } from 'material_app/blocs/exam/ExamBloc.ts'
import { PostHogAnalyticsEventRepository as events } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { useText } from 'material_app/utils/texts.ts'
import { FilledButtonTavikComponent } from 'material_app/views/components/Buttons/FilledButtonTavikComponent.tsx'
import { ClearAnimatedContainer } from 'material_app/views/components/Transitions/ClearAnimatedContainer.tsx'
import { useEffect, useRef, useState } from 'react'
import type { ExamModel } from 'shared/models/Exam.ts'
import { CrossAndTick } from './CrossAndTick.tsx'
import styles from './Imagination.module.css'
import { ImaginationWordCard } from './ImaginationWordCard.tsx'
import { QuestionFrame } from './QuestionFrame.tsx'
import type { QuestionProps } from './QuestionProps.ts'
import { WordDetailsPanel } from './WordDetailsPanel.tsx'

/** The user recalls what a word means, opens the card, and says whether the guess was right. */
export function Imagination(props: QuestionProps) {
  const { exam, judged, onAnswer } = props
  const text = useText()
  // A card that was judged before it mounted starts open, so its meaning is not hidden again.
  const [isOpen, setOpen] = useState(judged !== undefined)
  const [isResting, setResting] = useState(false)
  const card = useRef<HTMLDivElement>(null)
  // Has to stand above the return for a missing word, since React needs the same hooks in the same
  // order on each render.
  useEffect(() => sendViewed(exam), [exam])
  const { word } = exam
  if (!word) return null

  const open = () => {
    setOpen(true)
    // The second of two quick taps would judge the card unread.
    setResting(true)
    // The mark on the verdict area goes away after briefRest; the card itself stays open.
    setTimeout(() => setResting(false), briefRest)
    // What was pressed is about to go: the meaning is read out instead.
    card.current?.focus({ preventScroll: true })
  }
  const answer = (isRight: boolean) => {
    // CrossAndTick is not told what was chosen, so it reports each press. This check keeps a
    // judged card from being logged and answered again.
    if (judged) return
    events.logEvent(isRight ? 'FlashcardAnsweredCorrectly' : 'FlashcardAnsweredIncorrectly', idsOf(exam))
    // The answer is the user's own word on the guess, true or false, not a text to compare.
    onAnswer(isRight)
  }
  return (
    <QuestionFrame
      {...props}
      instruction={isOpen ? 'your_guess_was_it_true_or_false' : 'imagination_question'}
      showsNumber={!isOpen}
      prompt={
        <div ref={card} tabIndex={-1} className={styles.card}>
          <ImaginationWordCard word={word} showAnswer={isOpen} />
        </div>
      }
    >
      <ClearAnimatedContainer visible={!isOpen}>
        <div className={styles.open}>
          <FilledButtonTavikComponent label={text('view_word_detail')} onPressed={open} size="large" />
        </div>
      </ClearAnimatedContainer>
      <ClearAnimatedContainer visible={isOpen}>
        <div className={styles.verdict} data-resting={isResting || undefined}>
          <CrossAndTick onChosen={answer} isColored />
          <WordDetailsPanel word={word} />
        </div>
      </ClearAnimatedContainer>
    </QuestionFrame>
  )
}

/**
 * Ids are sent as strings, and a missing one as '0'.
 */
const idsOf = ({ word }: ExamModel) => ({ leitner_id: String(word?.leitner_id ?? 0), word_id: String(word?.id ?? 0) })

/**
 * Outside the component, so it outlives a remount. It goes by object identity: a copy of the same
 * exam would be logged again. Being weak, it does not keep old exams in memory.
 */
const viewed = new WeakSet<ExamModel>()

/** Once for each question: effects run again when a page returns to the screen. */
function sendViewed(exam: ExamModel): void {
  if (viewed.has(exam)) return
  viewed.add(exam)
  events.logEvent('FlashcardViewed', idsOf(exam))
}

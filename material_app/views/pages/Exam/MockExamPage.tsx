/*
 * Lets the user try a single question that comes from a fixed sample, without a session or a
 * backend. An answer is judged and marked at once, then the word is spoken, then a panel tells the
 * verdict, and at last the page closes with the outcome for whoever opened it. `judged` is the
 * state that ties this together: it marks the choice and shuts out further answers. `useSaid`
 * keeps the wait for the voice within bounds.
 */
import clown from 'material_app/assets/Images/img_clown_question.svg'
import { judge } from 'material_app/blocs/exam/judge.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { type ExamAnswer, Question } from 'shared/models/ExamItem.ts'
import { answerSounds } from 'shared/platform/answerSounds.ts'
import { TTSUtils } from 'shared/platform/speech.ts'
import { pause } from 'shared/utils/pause.ts'
import { SimpleHeader } from '../../components/AppBars/SimpleHeader.tsx'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { useSpeaker } from '../../components/Words/useSpeaker.ts'
import { AnswerPanel } from './AnswerPanel.tsx'
import { ExamContentFit } from './ExamContentFit.tsx'
import { TimerRow } from './ExamTimerState.tsx'
import styles from './MockExamPage.module.css'
import { CrossAndTick } from './questions/CrossAndTick.tsx'
import { ExamChoices } from './questions/ExamChoices.tsx'
import { PicturedWord } from './questions/MatchingVisual.tsx'
import type { QuestionProps } from './questions/QuestionProps.ts'

/**
 * Picks one of the samples below, and with it the way to answer: a cross and a tick for `type1`,
 * four choices for `type2`.
 */
export type MockExamType = 'type1' | 'type2'

/** Right or wrong, and one of four meanings. */
const samples = {
  type1: {
    instruction: 'True or False',
    text: 'Does the image match the word?',
    word: 'Clown',
    translation: 'دلقک',
    question: Question.fromJson({ type: 'matching_visual', answer: { answer: true } }),
  },
  type2: {
    instruction: 'Choose the correct meaning',
    text: '"To face the music"',
    word: 'To face the music',
    translation: 'با عواقب کارت مواجه شو',
    question: Question.fromJson({
      type: 'multiple_choice_sentence',
      answer: { answer: 'با عواقب کارت مواجه شو' },
      answer_language: 'fa',
    }),
  },
} as const
/**
 * The second one is the answer of `type2`, letter for letter. The two have to be changed together,
 * or no choice would be the right one.
 */
const meanings = ['با موزیک روبرو شو', 'با عواقب کارت مواجه شو', 'موزیک رو به صورتت بزن', 'صورت موزیک رو ببین']

/** One question to try what an exam is like. Whoever opened it learns whether the answer was right. */
export default function MockExamPage({ args: { type } }: { args: { type: MockExamType } }) {
  const text = useText()
  const { id, setResult, close } = usePage()
  const say = useSaid()
  const [judged, setJudged] = useState<QuestionProps['judged']>()
  const { instruction, text: asked, word, translation, question } = samples[type]

  const answer = async (given: ExamAnswer) => {
    // The first answer counts. Taps while the word is spoken or the panel is open would otherwise
    // open a second panel.
    if (judged) return
    // Done before the first await, while the press is still being handled, because browsers tie
    // the right to make sounds to a gesture of the user.
    answerSounds.open()
    const isRight = judge(question, given)
    // Set before the word is spoken, so that the choice is marked during the wait.
    setJudged({ answer: given, isRight })
    await say(word)
    // Answers to true-or-false questions are booleans and need a word from the texts; others are
    // shown as they are. A press on the cross in `type1` gives the text of `false_answer` as given
    // and that of `true_answer` as expected.
    const nameOf = (answer: ExamAnswer) =>
      typeof answer === 'boolean' ? text(answer ? 'true_answer' : 'false_answer') : String(answer)
    const lines = isRight ? {} : { given: nameOf(given), expected: nameOf(question.answer) }
    const title = text(isRight ? 'correct_answer_v1' : 'wrong_answer')
    await showAdaptiveDialog(
      closePanel => <AnswerPanel {...{ isRight, title, ...lines }} onContinue={() => closePanel()} />,
      { barrierDismissible: false, pageId: id },
    )
    // Reached however the panel was left, as the await above ends in each case. The outcome is set
    // before closing, so that it is there when the page goes.
    setResult(isRight)
    close()
  }
  return (
    <main dir="ltr" className={styles.page}>
      <SimpleHeader title={text('learning')} actions={[]} isInnerPage />
      <TimerRow remaining={330} usedShare={0.65} />
      <ExamContentFit>
        <section className={styles.question}>
          <div className={styles.asked}>
            <h2 lang="en" className={styles.instruction}>
              {instruction}
            </h2>
            <p lang="en">{asked}</p>
            {type === 'type1' && (
              <PicturedWord word={word} translation={translation}>
                <img src={clown} alt="" className={styles.picture} />
              </PicturedWord>
            )}
          </div>
          <div className={styles.answers}>
            {type === 'type1' ? (
              <CrossAndTick
                onChosen={value => void answer(value)}
                chosen={judged && judged.answer === true}
                isRight={judged?.isRight}
              />
            ) : (
              <ExamChoices question={question} judged={judged} onAnswer={answer} choices={meanings} />
            )}
          </div>
        </section>
      </ExamContentFit>
    </main>
  )
}

/** Says a word, and waits until it is heard. Without a voice there is at least time to see what was chosen. */
function useSaid() {
  const speak = useSpeaker()
  return async (word: string) => {
    const { sounds } = locator()
    const said = async () => {
      // Ends at once when nothing can be heard, which leaves the pause of one second as the whole
      // wait.
      if (!TTSUtils.hasVoice || !sounds.soundEffectsEnabled || sounds.isMuted) return
      // Does nothing until the promise below is made. Its function runs right away, so the real
      // one is in place before the race begins.
      let unfollow = () => {}
      const isOver = new Promise<void>(resolve => {
        speak(word, { onEnd: resolve })
        // Who mutes the exam in the middle of the word hears no end of it.
        unfollow = sounds.subscribe(() => sounds.isMuted && resolve())
      })
      // Some voices never report an end. After four seconds the exam goes on without it.
      await Promise.race([isOver, pause(4000)])
      // Whatever won the race, the subscription is dropped, or each spoken word would leave one
      // behind.
      unfollow()
    }
    // Both waits start together, so the longer one counts: a word of 0.4 seconds takes 1 second,
    // one of 2.5 takes 2.5, and one without an end takes 4.
    await Promise.all([pause(1000), said()])
  }
}

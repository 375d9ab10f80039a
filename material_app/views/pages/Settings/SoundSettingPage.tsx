/*
 * Shows three switches whose values come from the sounds bloc. A switch that is turned calls a
 * setter of that bloc, and the page draws the new position when the bloc reports it, since it
 * keeps no state of its own.
 */
import { locator } from 'material_app/start/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { SwitchItemTile } from '../../components/Selection/SwitchItemTile.tsx'
import { RowFrame } from '../../components/Tiles/RowFrame.tsx'
import styles from './choices.module.css'

/** The sounds of exams: all of them, or each kind by itself. */
export default function SoundSettingPage() {
  const { sounds } = locator()
  // The order here must match the names on the left: all three are booleans to the switches, so a
  // swap could go unnoticed.
  const [all, answers, sentences] = useBloc(
    sounds,
    bloc => [bloc.soundEffectsEnabled, bloc.answerFeedbackEnabled, bloc.autoPlaySentenceEnabled] as const,
  )
  // The two smaller switches are not told how the first one stands, so this page does not disable
  // them while it is off.
  return (
    <ColumnPage title="sound">
      <RowFrame>
        <div className={styles.switches}>
          <SwitchItemTile title="sound_effects" value={all} onChanged={isOn => sounds.setSoundEffects(isOn)} />
          <div className={styles.parts}>
            <SwitchItemTile
              title="answer_feedback_sound"
              subtitle="answer_feedback_sound_desc"
              value={answers}
              onChanged={isOn => sounds.setAnswerFeedback(isOn)}
              scale={0.9}
            />
            <SwitchItemTile
              title="auto_play_sentence_in_tests"
              subtitle="auto_play_sentence_in_tests_desc"
              value={sentences}
              onChanged={isOn => sounds.setAutoPlaySentence(isOn)}
              scale={0.9}
            />
          </div>
        </div>
      </RowFrame>
    </ColumnPage>
  )
}

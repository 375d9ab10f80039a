/*
 * Asks for the English level as a group of radio rows, one for each member of "EnglishLevel". The
 * component keeps no state: the chosen level and the missing-answer flag are read from the bloc,
 * and a choice goes back to it through "answer".
 */
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { EnglishLevel } from 'shared/models/Leitner.ts'
import type { AdditionalInformationBloc } from '../../../blocs/AdditionalInformationBloc.ts'
import { useText } from '../../../utils/texts.ts'
import { ErrorTail } from '../../components/Fields/ErrorTail.tsx'
import { RadioDot, RadioRow } from '../../components/Selection/RadioRow.tsx'
import { RadioTileGroup } from '../../components/Selection/RadioTileGroup.tsx'
import styles from './forms.module.css'
import { QuestionTitle } from './QuestionTitle.tsx'

/** How much English the user knows already. */
export function LevelForm({ information }: { information: AdditionalInformationBloc }) {
  const text = useText()
  // Both values are read together in one selector, so the choice and the complaint come from the
  // same state of the bloc.
  const [level, lacksAnswer] = useBloc(information, bloc => [bloc.selectedLevel, bloc.lacksAnswer] as const)
  // Each member is also the key of its texts: "beginner" is titled by "beginner" and explained by
  // "beginner_description". A new member therefore needs both texts.
  return (
    <div>
      <QuestionTitle>{text('level')}</QuestionTitle>
      <RadioTileGroup<EnglishLevel>
        label={text('level')}
        groupValue={level}
        onChanged={selectedLevel => information.answer({ selectedLevel })}
        className={styles.levels}
      >
        {EnglishLevel.members.map(member => (
          <RadioRow key={member} value={member} className={styles.level}>
            <RadioDot />
            <span>
              <b>{text(member)}</b>
              <br />
              {text(`${member}_description`)}
            </span>
          </RadioRow>
        ))}
      </RadioTileGroup>
      {lacksAnswer && <ErrorTail message={text('select_level_error')} />}
    </div>
  )
}

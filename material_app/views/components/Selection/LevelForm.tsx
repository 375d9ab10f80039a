import { useText } from 'material_app/utils/texts.ts'
import type { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { EnglishLevel } from 'shared/models/Leitner.ts'
import { ErrorTail } from '../Fields/ErrorTail.tsx'
import styles from './LevelForm.module.css'
import { RadioDot, RadioRow } from './RadioRow.tsx'
import { RadioTileGroup } from './RadioTileGroup.tsx'

export interface LevelAnswer extends Bloc {
  readonly selectedLevel: EnglishLevel | undefined
  /** The user wanted to go on without an answer. */
  readonly lacksAnswer: boolean
  answer(answer: { selectedLevel: EnglishLevel }): void
}

/** How much English the user knows already. */
export function LevelForm({ information }: { information: LevelAnswer }) {
  const text = useText()
  const [level, lacksAnswer] = useBloc(information, bloc => [bloc.selectedLevel, bloc.lacksAnswer] as const)
  return (
    <>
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
    </>
  )
}

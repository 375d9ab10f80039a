/*
 * Offers one radio row for each member of `EnglishLevel`, with a name and a description, and
 * passes a pick to the owner, who holds the level. The member itself is the key of both texts, so
 * a new member needs its own text and another one ending in `_description`.
 */
import { useText } from 'material_app/utils/texts.ts'
import { EnglishLevel } from 'shared/models/Leitner.ts'
import styles from './LevelForm.module.css'
import { RadioDot, RadioRow } from './RadioRow.tsx'
import { RadioTileGroup } from './RadioTileGroup.tsx'

interface Props {
  level: EnglishLevel | undefined
  onChanged(level: EnglishLevel): void
}

/** How much English the user knows already. */
export function LevelForm({ level, onChanged }: Props) {
  const text = useText()
  return (
    <RadioTileGroup<EnglishLevel>
      label={text('level')}
      groupValue={level}
      onChanged={onChanged}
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
  )
}

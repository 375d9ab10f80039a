/*
 * Offers one radio row for each member of `Gender` and passes a pick to its owner. It keeps no
 * choice itself: the `gender` handed in decides which row is selected, and undefined leaves them
 * all unselected.
 */
import { Gender, genderLabels } from 'material_app/models/ProfileAnswers.ts'
import { useText } from 'material_app/utils/texts.ts'
import { RadioListTileComponent } from './RadioListTileComponent.tsx'
import { RadioTileGroup } from './RadioTileGroup.tsx'

interface Props {
  gender: Gender | undefined
  onChanged(gender: Gender): void
  /** Places the choices. */
  className?: string
}

export function GenderForm({ gender, onChanged, className }: Props) {
  const text = useText()
  return (
    <RadioTileGroup<Gender> label={text('gender')} groupValue={gender} onChanged={onChanged} className={className}>
      {Gender.members.map(member => (
        <RadioListTileComponent key={member} value={member} label={text(genderLabels[member])} />
      ))}
    </RadioTileGroup>
  )
}

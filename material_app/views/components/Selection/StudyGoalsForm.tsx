/*
 * Offers one check box for each member of `StudyGoal`, so several can be ticked at once. The boxes
 * keep the order of the members, whatever the order in `goals`.
 */
import { StudyGoal, studyGoalLabels } from 'material_app/models/ProfileAnswers.ts'
import { useText } from 'material_app/utils/texts.ts'
import { CheckBoxComponent } from './CheckBoxComponent.tsx'

interface Props {
  /** In the order of choosing. */
  goals: readonly StudyGoal[]
  /**
   * Called for ticking and unticking alike, without the new state: the owner has to compare with
   * `goals`.
   */
  onToggled(goal: StudyGoal): void
  /** Places the choices. */
  className?: string
}

/** What the user learns English for. */
export function StudyGoalsForm({ goals, onToggled, className }: Props) {
  const text = useText()
  return (
    <div className={className}>
      {StudyGoal.members.map(goal => (
        <CheckBoxComponent key={goal} isChecked={goals.includes(goal)} onChanged={() => onToggled(goal)}>
          {text(studyGoalLabels[goal])}
        </CheckBoxComponent>
      ))}
    </div>
  )
}

/*
 * Edits the study goals of the account. The stored goals are read once on opening, changed in
 * local state by the form's toggles, and sent by the save function that the edit frame gets. An
 * empty choice is refused there, with an error below the form that goes as soon as one goal is
 * chosen.
 */
import { AccountBloc } from 'material_app/blocs/account/AccountBloc.ts'
import { StudyGoal } from 'material_app/models/ProfileAnswers.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { ErrorTail } from '../../components/Fields/ErrorTail.tsx'
import { useSave } from '../../components/Pages/useSave.ts'
import { StudyGoalsForm } from '../../components/Selection/StudyGoalsForm.tsx'
import styles from './choices.module.css'
import { EditPage } from './EditPage.tsx'

/**
 * Names that "StudyGoal" doesn't know are dropped, and a user without goals gives an empty list,
 * never undefined.
 */
const knownGoals = (names: readonly string[] = []): readonly StudyGoal[] =>
  names.map(StudyGoal.fromText).filter(goal => goal !== undefined)

export default function UpdateGoalPage() {
  const text = useText()
  const account = usePageBloc(() => new AccountBloc())
  // Held in state so that it stays the same array in each render: saving compares by identity.
  const [before] = useState(() => knownGoals(locator().user.user?.goal))
  // Without a known goal the form starts with "other". That is a new array, so saving it untouched
  // still sends it.
  const [goals, setGoals] = useState<readonly StudyGoal[]>(before.length ? before : ['other'])
  const [showGoalError, setShowGoalError] = useState(false)
  const saving = useSave(async () => {
    setShowGoalError(!goals.length)
    if (!goals.length) return false
    // Any toggle makes a new array. Taking a goal away and adding it again therefore counts as a
    // change and is sent.
    return goals === before || account.updateAdditional({ goal: goals })
  })
  const toggle = (goal: StudyGoal) =>
    setGoals(goals.includes(goal) ? goals.filter(each => each !== goal) : [...goals, goal])
  return (
    <EditPage title="goal" saving={saving}>
      <div>
        <StudyGoalsForm goals={goals} onToggled={toggle} className={styles.choices} />
        {showGoalError && !goals.length && <ErrorTail message={text('select_main_goal_error')} />}
      </div>
    </EditPage>
  )
}

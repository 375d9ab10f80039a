/*
 * Shows the questions of the first stage one at a time, and holds the level question of the
 * second. The bloc names the current step, a table turns that name into a component, and each
 * component reads its answer and the missing-answer flag from the bloc and writes changes back.
 * None of them keeps an answer itself, so one can leave a question and find it filled in later.
 */
import { type AdditionalInformationBloc, shortestName } from 'material_app/blocs/account/AdditionalInformationBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ErrorTail } from '../../components/Fields/ErrorTail.tsx'
import { FullNameField } from '../../components/Fields/FullNameField.tsx'
import { GenderForm } from '../../components/Selection/GenderForm.tsx'
import { LevelForm } from '../../components/Selection/LevelForm.tsx'
import { StudyGoalsForm } from '../../components/Selection/StudyGoalsForm.tsx'
import styles from './forms.module.css'
import { QuestionTitle } from './QuestionTitle.tsx'

interface Props {
  information: AdditionalInformationBloc
}

/**
 * The keys must match the names that "necessaryStep" can take. The components are function
 * declarations further down, which are hoisted; as constants they could not be used here yet.
 */
const steps = { fullName: FullNameStep, gender: GenderStep, studyGoals: StudyGoalsStep }

/** The questions that the app can't do without, one after the other. */
export function NecessaryForm({ information }: Props) {
  const name = useBloc(information, bloc => bloc.necessaryStep)
  // A name without an entry in the table would give undefined, which React can't render.
  const Step = steps[name]
  // The key gives each question a new element rather than new content in the old one. Its title is
  // mounted anew as well, and takes the focus on mounting.
  return (
    <div key={name} className={styles.step}>
      <Step information={information} />
    </div>
  )
}

/**
 * The complaint stands in the field itself, with the shortest length filled into its text.
 * Finishing the field by keyboard does the same as the button below the form.
 */
function FullNameStep({ information }: Props) {
  const text = useText()
  const [fullName, lacksAnswer] = useBloc(information, bloc => [bloc.fullName, bloc.lacksAnswer] as const)
  return (
    <>
      {/* The field says the same to everybody else. */}
      <VisuallyHidden>
        <QuestionTitle>{text('full_name')}</QuestionTitle>
      </VisuallyHidden>
      <FullNameField
        fullName={fullName}
        onChanged={fullName => information.answer({ fullName })}
        errorText={lacksAnswer ? text('short_input', { count: shortestName }) : undefined}
        onEditingComplete={() => information.goOn()}
      />
    </>
  )
}

function GenderStep({ information }: Props) {
  const text = useText()
  // The flag is shared by all steps; here it means that no gender was chosen when the user tried
  // to go on.
  const [gender, lacksAnswer] = useBloc(information, bloc => [bloc.selectedGender, bloc.lacksAnswer] as const)
  return (
    <>
      <QuestionTitle>{text('gender')}</QuestionTitle>
      <GenderForm
        gender={gender}
        onChanged={selectedGender => information.answer({ selectedGender })}
        className={styles.genders}
      />
      {lacksAnswer && <ErrorTail message={text('select_gender_error')} />}
    </>
  )
}

function StudyGoalsStep({ information }: Props) {
  const text = useText()
  // Goals are several, so a press is passed on as a toggle and the bloc works out the new list.
  // The single answers of the other steps are simply replaced.
  const [goals, lacksAnswer] = useBloc(information, bloc => [bloc.studyGoals, bloc.lacksAnswer] as const)
  return (
    <>
      <QuestionTitle>{text('your_main_goal_to_study_english')}</QuestionTitle>
      <StudyGoalsForm goals={goals} onToggled={goal => information.toggleStudyGoal(goal)} className={styles.goals} />
      {lacksAnswer && <ErrorTail message={text('select_main_goal_error')} />}
    </>
  )
}

/** The question of the second stage. */
export function LevelStep({ information }: Props) {
  const text = useText()
  const [level, lacksAnswer] = useBloc(information, bloc => [bloc.selectedLevel, bloc.lacksAnswer] as const)
  return (
    <div>
      <QuestionTitle>{text('level')}</QuestionTitle>
      <LevelForm level={level} onChanged={selectedLevel => information.answer({ selectedLevel })} />
      {lacksAnswer && <ErrorTail message={text('select_level_error')} />}
    </div>
  )
}

import { type AdditionalInformationBloc, shortestName } from 'material_app/blocs/AdditionalInformationBloc.ts'
import { Gender, genderLabels, StudyGoal, studyGoalLabels } from 'material_app/models/ProfileAnswers.ts'
import { useText } from 'material_app/utils/texts.ts'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ErrorTail } from '../../components/Fields/ErrorTail.tsx'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import { CheckBoxComponent } from '../../components/Selection/CheckBoxComponent.tsx'
import { RadioListTileComponent } from '../../components/Selection/RadioListTileComponent.tsx'
import { RadioTileGroup } from '../../components/Selection/RadioTileGroup.tsx'
import styles from './forms.module.css'
import { QuestionTitle } from './QuestionTitle.tsx'

interface Props {
  information: AdditionalInformationBloc
}

const steps = { fullName: FullNameStep, gender: GenderStep, studyGoals: StudyGoalsStep }

/** The questions that the app can't do without, one after the other. */
export function NecessaryForm({ information }: Props) {
  const name = useBloc(information, bloc => bloc.necessaryStep)
  const Step = steps[name]
  return (
    <div key={name} className={styles.step}>
      <Step information={information} />
    </div>
  )
}

function FullNameStep({ information }: Props) {
  const text = useText()
  const [fullName, lacksAnswer] = useBloc(information, bloc => [bloc.fullName, bloc.lacksAnswer] as const)
  return (
    <>
      {/* The field says the same to everybody else. */}
      <VisuallyHidden>
        <QuestionTitle>{text('full_name')}</QuestionTitle>
      </VisuallyHidden>
      <TextFieldComponent
        label={text('full_name')}
        keyboardType="name"
        textInputAction="next"
        autofillHints="name"
        prefixIconAsset="ic_profile"
        value={fullName}
        onChanged={fullName => information.answer({ fullName })}
        errorText={lacksAnswer ? text('short_input', { count: shortestName }) : undefined}
        onEditingComplete={() => information.goOn()}
      />
    </>
  )
}

function GenderStep({ information }: Props) {
  const text = useText()
  const [gender, lacksAnswer] = useBloc(information, bloc => [bloc.selectedGender, bloc.lacksAnswer] as const)
  return (
    <>
      <QuestionTitle>{text('gender')}</QuestionTitle>
      <RadioTileGroup<Gender>
        label={text('gender')}
        groupValue={gender}
        onChanged={selectedGender => information.answer({ selectedGender })}
        className={styles.genders}
      >
        {Gender.members.map(member => (
          <RadioListTileComponent key={member} value={member} label={text(genderLabels[member])} />
        ))}
      </RadioTileGroup>
      {lacksAnswer && <ErrorTail message={text('select_gender_error')} />}
    </>
  )
}

function StudyGoalsStep({ information }: Props) {
  const text = useText()
  const [goals, lacksAnswer] = useBloc(information, bloc => [bloc.studyGoals, bloc.lacksAnswer] as const)
  return (
    <>
      <QuestionTitle>{text('your_main_goal_to_study_english')}</QuestionTitle>
      <div className={styles.goals}>
        {StudyGoal.members.map(goal => (
          <CheckBoxComponent
            key={goal}
            isChecked={goals.includes(goal)}
            onChanged={() => information.toggleStudyGoal(goal)}
          >
            {text(studyGoalLabels[goal])}
          </CheckBoxComponent>
        ))}
      </div>
      {lacksAnswer && <ErrorTail message={text('select_main_goal_error')} />}
    </>
  )
}

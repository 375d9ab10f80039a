import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import {
  type AdditionalInformationBloc,
  necessarySteps,
  shortestName,
} from '../../../blocs/AdditionalInformationBloc.ts'
import { Gender, genderLabels, StudyGoal, studyGoalLabels } from '../../../models/ProfileAnswers.ts'
import { useText } from '../../../utils/texts.ts'
import { ErrorTail } from '../../components/Fields/ErrorTail.tsx'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import { CheckBoxComponent } from '../../components/Selection/CheckBoxComponent.tsx'
import { RadioListTileComponent } from '../../components/Selection/RadioListTileComponent.tsx'
import { RadioTileGroup } from '../../components/Selection/RadioTileGroup.tsx'
import styles from './forms.module.css'

interface Props {
  information: AdditionalInformationBloc
}

const steps = { fullName: FullNameStep, gender: GenderStep, studyGoals: StudyGoalsStep }

/** The questions that the app can't do without, one after the other. */
export function NecessaryForm({ information }: Props) {
  const name = useBloc(information, bloc => necessarySteps[bloc.additionalInfoStep]) ?? 'fullName'
  const Step = steps[name]
  return (
    <div key={name} className={styles.step}>
      <Step information={information} />
    </div>
  )
}

function FullNameStep({ information }: Props) {
  const text = useText()
  const [fullName, showErrors] = useBloc(information, bloc => [bloc.fullName, bloc.showValidationErrors] as const)
  const isShort = fullName.trim().length < shortestName
  return (
    <TextFieldComponent
      label={text('full_name')}
      keyboardType="name"
      textInputAction="next"
      autofillHints="name"
      prefixIconAsset="ic_profile"
      value={fullName}
      onChanged={fullName => information.answer({ fullName })}
      errorText={showErrors && isShort ? text('short_input', { count: shortestName }) : undefined}
      onEditingComplete={() => information.goOn()}
    />
  )
}

function GenderStep({ information }: Props) {
  const text = useText()
  const [gender, showErrors] = useBloc(information, bloc => [bloc.selectedGender, bloc.showValidationErrors] as const)
  return (
    <>
      <h1 className={styles.title}>{text('gender')}</h1>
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
      {showErrors && !gender && <ErrorTail message={text('select_gender_error')} />}
    </>
  )
}

function StudyGoalsStep({ information }: Props) {
  const text = useText()
  const [goals, showErrors] = useBloc(information, bloc => [bloc.studyGoals, bloc.showValidationErrors] as const)
  return (
    <>
      <h1 className={styles.title}>{text('your_main_goal_to_study_english')}</h1>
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
      {showErrors && !goals.length && <ErrorTail message={text('select_main_goal_error')} />}
    </>
  )
}

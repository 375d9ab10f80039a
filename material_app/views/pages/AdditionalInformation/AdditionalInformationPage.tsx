/*
 * Lays out the first questions to a new user. One bloc holds the stage, the step, the answers and
 * the loading state; this page reads the first two to choose what is shown, and the forms inside
 * write their answers to the same bloc. Going on and going back are calls to it as well, so no
 * question has to know its neighbours.
 */
import picture from 'material_app/assets/Images/img_complete_signup.svg'
import { AdditionalInformationBloc, necessarySteps } from 'material_app/blocs/account/AdditionalInformationBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { AnimatedSize } from '../../components/Transitions/AnimatedSize.tsx'
import { CrossFade } from '../../components/Transitions/CrossFade.tsx'
import { AuthenticationFrame } from '../Authentication/AuthenticationFrame.tsx'
import styles from './AdditionalInformationPage.module.css'
import { LevelStep, NecessaryForm } from './NecessaryForm.tsx'
import { StepDots } from './StepDots.tsx'

/** The first questions to a new user. Its panel is dark in both themes. */
export default function AdditionalInformationPage() {
  const text = useText()
  // Handed down to each form. A form with a bloc of its own would collect answers that the button
  // below never sees.
  const information = usePageBloc(() => new AdditionalInformationBloc())
  const [type, step, loading] = useBloc(
    information,
    bloc => [bloc.additionalInfoType, bloc.additionalInfoStep, bloc.loading] as const,
  )

  // The button stays outside the cross-fade, so one button serves all questions and the level. The
  // dots belong to the first stage alone: once the level is asked, none is left to lead back. They
  // count from 0, as does "goBackTo".
  return (
    <div data-theme="dark" className={styles.page}>
      <AuthenticationFrame picture={picture} color="var(--primary)">
        <div className={styles.panel}>
          <AnimatedSize duration={300}>
            <CrossFade
              value={type}
              scale={1}
              builder={type =>
                type === 'level' ? <LevelStep information={information} /> : <NecessaryForm information={information} />
              }
            />
          </AnimatedSize>
          <ElevatedButtonTavikComponent
            label={text('continue')}
            isLoading={loading}
            onPressed={() => information.goOn()}
          />
          {type === 'necessary' && (
            <StepDots step={step} count={necessarySteps.length} onBack={step => information.goBackTo(step)} />
          )}
        </div>
      </AuthenticationFrame>
    </div>
  )
}

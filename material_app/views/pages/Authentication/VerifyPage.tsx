import type { AuthBloc } from 'material_app/blocs/AuthBloc.ts'
import type { CounterBloc } from 'material_app/blocs/CounterBloc.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import type { PageProps } from 'material_app/router/PageRoute.ts'
import { formatPhoneForDisplay } from 'material_app/utils/formatters.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { AppIconButton } from '../../components/Buttons/AppIconButton.tsx'
import { ElevatedButtonTavikCompoent } from '../../components/Buttons/ElevatedButtonTavikCompoent.tsx'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CodeTextField } from '../../components/CodeTextField/CodeTextField.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { AnimatedCounter } from '../../components/Texts/AnimatedCounter.tsx'
import { AuthenticationFrame } from './AuthenticationFrame.tsx'
import styles from './VerifyPage.module.css'
import { deadlineIn, type VerifyPageArgument } from './verifyArgument.ts'

type Props = PageProps<VerifyPageArgument, { auth: AuthBloc; counter: CounterBloc }>

/** Takes the code that was sent. */
export default function VerifyPage({ args, blocs: { auth, counter } }: Props) {
  const text = useText()
  const { id } = usePage()
  const { type, phoneNumber } = args
  const [code, setCode] = useState('')
  const [timesResent, setTimesResent] = useState(0)
  const [isVerifying, isResending] = useBloc(auth, bloc => [bloc.isVerifying, bloc.isResending])
  const isFinished = useBloc(counter, bloc => bloc.isFinished)
  const verify = (typed: string) => auth.verifyOtp(typed, type, phoneNumber)

  const resend = async () => {
    const seconds = await auth.resendOtp(type, phoneNumber)
    if (seconds === undefined) return
    const deadline = deadlineIn(seconds)
    counter.start(deadline)
    setTimesResent(times => times + 1)
    pageStack().keepExtra(id, { ...args, deadline })
  }

  return (
    <AuthenticationFrame title={text('verification_code')}>
      <div className={styles.about}>
        <p className={styles.description}>
          {text(type === 'mobile' ? 'verify_description_mobile' : 'verify_description_email')}
        </p>
        <div className={styles.number}>
          <bdi dir="ltr">{formatPhoneForDisplay(phoneNumber)}</bdi>
          <AppIconButton
            icon={<CustomAssetPicture asset="ic_edit" size={17} />}
            semanticLabel={text('edit_number')}
            onPressed={() => pageStack().back()}
          />
        </div>
        <AnimatedCounter counter={counter} className={styles.counter} />
      </div>
      {/* Made anew, the field also waits for the new message. */}
      <CodeTextField key={timesResent} length={5} value={code} onChanged={setCode} onCompleted={verify} autoFocus />
      {isFinished && (
        <div className={styles.resend}>
          <span>{text('didnt_get_the_code')}</span>
          <TapTavikComponent onTap={resend} isLoading={isResending} color="var(--brand)" padding="0 8px">
            {text('resend')}
          </TapTavikComponent>
        </div>
      )}
      <ElevatedButtonTavikCompoent label={text('enter')} isLoading={isVerifying} onPressed={() => verify(code)} />
    </AuthenticationFrame>
  )
}

/*
 * Shows a field for a code that was sent, with its receiver, the time left and a way to get
 * another. The digits are kept here, while the field reports each change and calls `onVerify` by
 * itself once the code is whole; the button is a second way there. When the counter has finished,
 * the offer to resend appears, and a code sent anew restarts the counter and replaces the field.
 */
import type { CounterBloc } from 'material_app/blocs/account/CounterBloc.ts'
import { codeGoodFor } from 'material_app/models/SentCode.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useRef, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { AppIconButton } from '../Buttons/AppIconButton.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { leadBackInto } from '../Fields/cursor.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { AnimatedCounter } from '../Texts/AnimatedCounter.tsx'
import styles from './CodeForm.module.css'
import { CodeTextField } from './CodeTextField.tsx'

interface Props {
  description: string
  /** The number or address to which the code went. */
  receiver: string
  /**
   * Only restarted here, after a resend. Its first start is up to the caller.
   */
  counter: CounterBloc
  /**
   * Shown on the form's own button only. One given through `button` has to show it by itself.
   */
  isVerifying: boolean
  onVerify(code: string): void
  /** Sends another code. Gives how many seconds it is good for, or nothing when none was sent. */
  onResend(): Promise<number | undefined>
  /** Takes the place of "enter". */
  button?: (verify: () => void) => ReactNode
}

/** In pixels. Bars of the browser are lower. */
const lowestKeyboard = 120
const codeLength = 5

/** Takes a code that was sent. */
export function CodeForm({ description, receiver, counter, isVerifying, onVerify, onResend, button }: Props) {
  const text = useText()
  const { close } = usePage()
  const field = useRef<HTMLInputElement>(null)
  const [code, setCode] = useState('')
  const [timesResent, setTimesResent] = useState(0)
  const [isResending, setResending] = useState(false)
  const isFinished = useBloc(counter, bloc => bloc.isFinished)
  const { height, fullHeight } = useScreen()
  // With a full height of 800 and 500 left, the 300 between them count as a keyboard; a browser
  // bar of 60 doesn't. The description and the counter then make room.
  const hasKeyboard = fullHeight - height > lowestKeyboard
  const resend = async () => {
    setResending(true)
    const seconds = await onResend()
    setResending(false)
    // Compared with `undefined`, so that 0 seconds still counts as a code sent. When none was
    // sent, the counter stays finished and the offer to resend remains.
    if (seconds === undefined) return
    counter.start(codeGoodFor(seconds))
    // The number is the key of the field, so raising it mounts a new one, which starts listening
    // for a message again. The digits are kept in this component and outlast the change.
    setTimesResent(times => times + 1)
  }
  // A code that is too short, such as "123", isn't sent; the user is led back into the field
  // instead.
  const verify = () => (code.length < codeLength ? leadBackInto(field.current) : onVerify(code))
  return (
    <>
      {/* A phone on its side has room for the code only. */}
      {fullHeight > 400 && (
        <div className={styles.about}>
          {!hasKeyboard && <p className={styles.description}>{description}</p>}
          <div className={styles.number}>
            <bdi dir="ltr">{receiver}</bdi>
            <AppIconButton
              icon={<CustomAssetPicture asset="ic_edit" size={17} />}
              semanticLabel={text('edit_number')}
              onPressed={close}
            />
          </div>
          {!hasKeyboard && <AnimatedCounter counter={counter} className={styles.counter} />}
        </div>
      )}
      {/* Made anew, the field also waits for the new message. */}
      <CodeTextField
        key={timesResent}
        ref={field}
        length={codeLength}
        value={code}
        onChanged={setCode}
        onCompleted={onVerify}
        autoFocus
      />
      {isFinished && (
        <div className={styles.resend}>
          <span>{text('didnt_get_the_code')}</span>
          <TapTavikComponent onTap={resend} isLoading={isResending} color="var(--brand)" padding="0 8px">
            {text('resend')}
          </TapTavikComponent>
        </div>
      )}
      {button?.(verify) ?? (
        <ElevatedButtonTavikComponent label={text('enter')} isLoading={isVerifying} onPressed={verify} />
      )}
    </>
  )
}

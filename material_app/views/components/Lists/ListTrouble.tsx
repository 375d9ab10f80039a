import { backendAnswers, tellOfMaintenanceAgain } from 'material_app/start/askAboutWaitingCalls.tsx'
import { keepAsking } from 'material_app/start/keepAsking.ts'
import { mayPass, messageOf } from 'material_app/utils/apiErrors.ts'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useEffectEvent, useState } from 'react'
import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import styles from './ListTrouble.module.css'

/** In milliseconds: so long a lost call is left alone. Others that were sent along with it may still be answered. */
const rest = 5000

interface Props {
  trouble: Trouble
  /** Missing where it would change nothing. */
  onRetry?: () => void
  /** Nothing else shows: the message stands in the middle. */
  isWholeList?: boolean
}

/** Why a list, or its next page, did not come. */
export function ListTrouble({ trouble, onRetry, isWholeList }: Props) {
  const text = useText()
  const message = messageOf(trouble)
  const retry = () => {
    tellOfMaintenanceAgain()
    onRetry?.()
  }
  // Whoever had no connection need not press once it is back, or when they come back to the page later.
  const [beganOffline] = useState(() => !navigator.onLine)
  const failure = trouble.kind === 'failed' ? trouble.failure : undefined
  const wasOffline = failure ? failure.wasOffline : beganOffline
  const tryAgain = useEffectEvent(() => onRetry?.())
  // biome-ignore lint/correctness/useExhaustiveDependencies: each failure begins anew
  useEffect(() => {
    if (!wasOffline) return
    const hear = () => tryAgain()
    addEventListener('online', hear)
    if (navigator.onLine) hear()
    return () => removeEventListener('online', hear)
  }, [wasOffline, failure])
  // Once another call goes through, the line is well again.
  const wasLost = !!onRetry && !!failure && mayPass(failure)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each failure begins anew
  useEffect(() => {
    if (!wasLost) return
    const hear = () => tryAgain()
    const stopAsking = keepAsking()
    const timer = setTimeout(() => backendAnswers.addEventListener('answer', hear, { once: true }), rest)
    return () => {
      stopAsking()
      clearTimeout(timer)
      backendAnswers.removeEventListener('answer', hear)
    }
  }, [wasLost, failure])
  return (
    <div role="alert" className={styles.trouble} data-whole={isWholeList || undefined}>
      <p dir={textDirectionOfText(message)} className={styles.message}>
        {message}
      </p>
      {onRetry && <OutlineButtonTavikComponent label={text('try_again')} onPressed={retry} />}
    </div>
  )
}

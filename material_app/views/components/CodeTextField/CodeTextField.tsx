import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type Ref, useEffect, useEffectEvent, useState } from 'react'
import { receiveOneTimeCode } from 'shared/platform/oneTimeCode.ts'
import { persianToLatinDigits } from 'shared/utils/mobileNumber.ts'
import styles from './CodeTextField.module.css'

interface Props {
  length: number
  value: string
  onChanged: (code: string) => void
  /** Called with the whole code, whether it was typed, pasted or read from the message. */
  onCompleted: (code: string) => void
  autoFocus?: boolean
  ref?: Ref<HTMLInputElement>
}

/** One box for each digit of a code that was sent. It stays left to right in Persian. */
export function CodeTextField({ length, value, onChanged, onCompleted, autoFocus = false, ref }: Props) {
  const text = useText()
  const [isFocused, setFocused] = useState(false)
  const take = (digits: string): string => {
    const code = digits.slice(0, length)
    onChanged(code)
    if (code.length === length && code !== value) onCompleted(code)
    return code
  }
  const type = (typed: string) => {
    const text = persianToLatinDigits(typed)
    const added = text.startsWith(value) ? codeIn(text.slice(value.length), length) : ''
    // Behind a whole code, such as a wrong one, each digit begins a new one. So does a whole code behind a few digits.
    const isNew = added.length >= (value.length === length ? 1 : length)
    take(isNew ? added : codeIn(text, length))
  }
  const takeFromMessage = useEffectEvent((received: string) => {
    if (take(codeIn(persianToLatinDigits(received), length)).length === length)
      PostHogAnalyticsEventRepository.logEvent('LoginOtpAutoFilled')
  })

  useEffect(() => {
    const leaving = new AbortController()
    receiveOneTimeCode(leaving.signal).then(code => code && takeFromMessage(code))
    return () => leaving.abort()
  }, [])

  // A keyboard that composes goes on from its own text, in its own digits: it must find that as it was.
  const [composed, setComposed] = useState<string>()
  const isComposing = composed !== undefined && digitsOf(composed) === value
  const active = Math.min(value.length, length - 1)
  return (
    <div className={styles.field} dir="ltr" lang="en" data-private>
      {Array.from({ length }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the boxes are their places
        <span key={index} className={styles.box} data-active={(isFocused && index === active) || undefined} aria-hidden>
          {value[index]}
        </span>
      ))}
      <input
        ref={ref}
        className={styles.input}
        value={isComposing ? composed : value}
        onChange={({ target, nativeEvent }) => {
          setComposed((nativeEvent as InputEvent).isComposing ? target.value : undefined)
          type(target.value)
        }}
        onCompositionEnd={() => setComposed(undefined)}
        // The digits lie elsewhere than the boxes, so a tap on a box would put the cursor between them.
        onClick={({ currentTarget }) => currentTarget.setSelectionRange(length, length)}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        aria-label={text('verification_code')}
        inputMode="numeric"
        autoComplete="one-time-code"
        // biome-ignore lint/a11y/noAutofocus: the page asks for nothing else
        autoFocus={autoFocus}
      />
    </div>
  )
}

/** People also paste the whole message, which may tell how many minutes the code is good for. */
const codeIn = (text: string, length: number): string =>
  text.match(/\d+/g)?.find(digits => digits.length === length) ?? digitsOf(text)

const digitsOf = (text: string) => persianToLatinDigits(text).replace(/\D/g, '')

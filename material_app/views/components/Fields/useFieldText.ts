import { type FormEvent, type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { type TextFormat, useFormattedEdits } from './useFormattedEdits.ts'
import { runValidators, type Validator } from './validators.ts'

export type FieldElement = HTMLInputElement | HTMLTextAreaElement

export interface FieldTextOptions {
  /**
   * Given, the owner keeps the text and takes every change from `onChanged`. Owners may answer after the event: until then
   * the field shows what was typed, or the keyboard would go on from the old text.
   */
  value?: string
  defaultValue?: string
  validators?: readonly Validator[]
  selectAllOnFocus?: boolean
  onChanged?(text: string): void
  /** Called 500 ms after the last edit, on leaving the field and on its keyboard's action. */
  onDebouncedChanged?(text: string): void
  onFocusChanged?(isFocused: boolean): void
}

const pause = 500
/** In milliseconds: a press that takes the focus from the field is over by then. */
export const pressTime = 300

/** What a field holds, and when it speaks about it. */
export function useFieldText(input: RefObject<FieldElement | null>, options: FieldTextOptions, format?: TextFormat) {
  const { value, defaultValue = '', validators = [] } = options
  const shownAs = (text: string) => (format && text ? format.format(text) : text)
  const [own, setOwn] = useState(() => shownAs(value ?? defaultValue))
  const [given, setGiven] = useState(value)
  if (value !== given) {
    setGiven(value)
    if (value !== undefined && value !== own) setOwn(shownAs(value))
  }
  const [isFocused, setFocused] = useState(false)
  const [validationError, setValidationError] = useState<string>()
  const text = own || (format && isFocused ? format.beginning : '')

  const hasCursor = useRef(false)
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined)
  const complaining = useRef<ReturnType<typeof setTimeout>>(undefined)
  const latest = useRef({ text, options })
  useLayoutEffect(() => {
    latest.current = { text, options }
    // An enclosing form asks the element itself before it is sent.
    input.current?.setCustomValidity(runValidators(validators, text) ?? '')
  })
  useEffect(() => () => clearTimeout(waiting.current), [])
  const report = () => {
    const { text, options } = latest.current
    options.onDebouncedChanged?.(format ? format.normalize(text) : text)
  }

  function change(next: string): void {
    setOwn(next)
    setValidationError(undefined)
    options.onChanged?.(next)
    clearTimeout(waiting.current)
    waiting.current = setTimeout(report, pause)
  }

  const edits = useFormattedEdits(input, format, text, change)

  function moveBehind(beginning: string): void {
    // On a busy device the first digits may have come already: then the cursor stays behind them.
    if (input.current?.value === beginning) input.current.setSelectionRange(beginning.length, beginning.length)
  }

  const complain = () => setValidationError(runValidators(validators, latest.current.text))

  function changeFocus(isFocused: boolean): void {
    setFocused(isFocused)
    const area = input.current
    // Browsers would begin in front of lines that were there before. A press sets its own cursor after this.
    if (!hasCursor.current && area instanceof HTMLTextAreaElement && area.selectionEnd === 0) {
      area.setSelectionRange(text.length, text.length)
    }
    hasCursor.current = true
    // The press that brings the focus sets its cursor only after this.
    if (isFocused && options.selectAllOnFocus) setTimeout(() => input.current?.select())
    else if (isFocused && format && !own) setTimeout(moveBehind, 0, format.beginning)
    clearTimeout(complaining.current)
    if (!isFocused) {
      // The complaint needs room: what is pressed outside must not move away under the finger.
      complaining.current = setTimeout(complain, pressTime)
      report()
    }
    options.onFocusChanged?.(isFocused)
  }

  /** An enclosing form can't be sent like this. Says so itself, in place of the browser's bubble. */
  function refuse(event: FormEvent<FieldElement>): void {
    event.preventDefault()
    setValidationError(runValidators(validators, text))
    const field = event.currentTarget
    if (field.form?.querySelector(':is(input, textarea, select):invalid') === field) field.focus()
  }

  return {
    text,
    isFocused,
    validationError,
    ...edits,
    changeFocus,
    report,
    complain,
    refuse,
  }
}

import type { IconName } from 'material_app/assets/icons.ts'
import { ibanFormat } from 'material_app/models/iban.ts'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import {
  type CSSProperties,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { useInteractOutside } from 'react-aria/useInteractOutside'
import { useObjectRef } from 'react-aria/useObjectRef'
import { Button, Group, Input, Label, TextArea, TextField } from 'react-aria-components'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { passEmptyPlace } from './cursor.ts'
import { ErrorTail } from './ErrorTail.tsx'
import { type FieldLooks, looksOf } from './fieldLooks.ts'
import { finishEditing, type KeyboardType, keyboards, leftToRight, type TextInputAction } from './keyboards.ts'
import styles from './TextFieldComponent.module.css'
import { type FieldElement, type FieldTextOptions, useFieldText } from './useFieldText.ts'

interface Props extends FieldTextOptions, FieldLooks {
  label?: string
  hint?: string
  /** A complaint from elsewhere, such as the backend's answer. */
  errorText?: string
  /** `Infinity` lets the field grow with its text. */
  maxLines?: number
  maxLength?: number
  keyboardType?: KeyboardType
  textInputAction?: TextInputAction
  /** Keeps an Iranian IBAN in groups of four. */
  isIban?: boolean
  /** The browser's own names: "name", "tel", … */
  autofillHints?: string
  autofocus?: boolean
  readOnly?: boolean
  enabled?: boolean
  isLoading?: boolean
  prefixIcon?: ReactNode
  prefixIconAsset?: IconName
  suffixIconAsset?: IconName
  /** Stands behind the text: a button that clears it, for example. */
  trailing?: ReactNode
  /** The style of the text. */
  className?: string
  ref?: Ref<FieldElement>
  /** The keyboard's action, or Enter. */
  onEditingComplete?(): void
  /** A press on the text; on a disabled field, anywhere on it. */
  onTap?(): void
  /** Makes the whole field one button, which opens a picker for example. */
  onOverlayTap?(): void
}

/** The app's one text field. */
export function TextFieldComponent(props: Props) {
  const { label, hint, maxLines = 1, isIban, isLoading, enabled = true, suffixIconAsset } = props
  const { keyboardType = isIban ? 'number' : 'text', textInputAction = maxLines === 1 ? 'done' : 'newline' } = props
  const input = useObjectRef(props.ref)
  const box = useRef<HTMLDivElement>(null)
  const field = useFieldText(input, props, isIban ? ibanFormat : undefined)
  const message = field.validationError ?? props.errorText
  const onOverlayTap = props.onOverlayTap ?? (enabled ? undefined : props.onTap)
  // Enter may have taken the focus away. With a complaint there is something to mend, so it comes back.
  const [isFinished, setFinished] = useState(false)
  const isRefused = isFinished && Boolean(message)
  useEffect(() => {
    if (isRefused && document.activeElement?.contains(input.current)) input.current?.focus()
  }, [isRefused, input])
  // An alert tells what is wrong as it comes. Whoever is in the field then would hear it twice.
  const errorId = useId()
  const [told, setTold] = useState({ message, isHeard: false })
  if (told.message !== message) setTold({ message, isHeard: field.isFocused || isFinished })
  const changeFocus = (isFocused: boolean) => {
    setFinished(false)
    if (!isFocused) setTold({ message, isHeard: false })
    field.changeFocus(isFocused)
  }
  useInteractOutside({ ref: box, isDisabled: !field.isFocused, onInteractOutside: () => input.current?.blur() })

  function onKeyDown(event: KeyboardEvent<FieldElement>): void {
    if (event.key !== 'Enter' || event.nativeEvent.isComposing || textInputAction === 'newline' || event.shiftKey)
      return
    event.preventDefault()
    field.report()
    field.complain()
    props.onEditingComplete?.()
    finishEditing(event.currentTarget, textInputAction)
    setFinished(true)
  }

  const typed = {
    className: [styles.input, props.className].filter(Boolean).join(' '),
    placeholder: hint,
    // A hint runs as the page does.
    dir:
      isIban || leftToRight.includes(keyboardType) ? 'ltr' : field.text ? textDirectionOfText(field.text) : undefined,
    onKeyDown,
    onClick: (event: MouseEvent<FieldElement>) => {
      passEmptyPlace(event)
      if (enabled) props.onTap?.()
    },
    onInvalid: field.refuse,
    // Else the browser calls a field wrong as soon as it may not stay empty.
    'aria-invalid': Boolean(message),
    ...field.handlers,
  }
  const prefix = props.prefixIcon ?? (props.prefixIconAsset && <CustomAssetPicture asset={props.prefixIconAsset} />)
  // Where the browser doesn't fit a field to its text.
  useLayoutEffect(() => {
    const area = input.current
    if (maxLines === 1 || !area || CSS.supports('field-sizing', 'content')) return
    const { style } = area.parentElement as HTMLElement
    // The sheet around it would jump while it is measured.
    style.minHeight = `${area.offsetHeight}px`
    // Not "auto": it would fill the height that is held for it, and never become smaller.
    area.style.height = '0'
    area.style.height = `${area.scrollHeight}px`
    style.minHeight = ''
  })
  return (
    <TextField
      {...keyboards[keyboardType]}
      className={styles.field}
      style={looksOf(props)}
      aria-label={label ? undefined : hint}
      aria-describedby={message && !told.isHeard ? errorId : undefined}
      value={field.text}
      onChange={field.change}
      onFocusChange={changeFocus}
      maxLength={props.maxLength}
      enterKeyHint={textInputAction === 'newline' ? 'enter' : textInputAction}
      autoComplete={props.autofillHints}
      autoFocus={props.autofocus}
      isReadOnly={props.readOnly}
      isDisabled={!enabled}
      isInvalid={Boolean(message)}
      validationBehavior="aria"
      excludeFromTabOrder={Boolean(onOverlayTap)}
    >
      <Group
        ref={box}
        className={styles.box}
        data-state={field.isFocused ? 'focused' : field.validationError ? 'refused' : undefined}
        onMouseDownCapture={onOverlayTap ? undefined : event => keepFocus(event, input.current)}
      >
        {onOverlayTap && (
          <Button
            className={styles.overlay}
            data-private
            aria-label={[label ?? hint, field.text].join(' ')}
            onPress={onOverlayTap}
          />
        )}
        {prefix && <span className={styles.prefix}>{prefix}</span>}
        <span
          className={styles.text}
          // The button says all of it.
          aria-hidden={onOverlayTap !== undefined}
          data-labelled={Boolean(label) || undefined}
          data-filled={field.isFocused || field.text !== '' || undefined}
        >
          {label && <Label className={styles.label}>{label}</Label>}
          {maxLines === 1 ? (
            <Input ref={input as Ref<HTMLInputElement>} {...typed} />
          ) : (
            <TextArea
              ref={input as Ref<HTMLTextAreaElement>}
              {...typed}
              rows={1}
              data-paragraphs={field.text.includes('\n') || undefined}
              style={{ '--lines': maxLines } as CSSProperties}
            />
          )}
        </span>
        {props.trailing}
        {isLoading ? (
          <span className={styles.suffix}>
            <LoadingWidget radius={14} strokeWidth={4} />
          </span>
        ) : (
          suffixIconAsset && <CustomAssetPicture asset={suffixIconAsset} size={23} className={styles.suffix} />
        )}
      </Group>
      {message && (
        <span id={errorId}>
          <ErrorTail message={message} />
        </span>
      )}
    </TextField>
  )
}

/**
 * A press beside the text, on an icon or on the button that clears it, leads into the text. To be called on the way down
 * to what is pressed: buttons tell nobody above them.
 */
function keepFocus(event: MouseEvent, input: FieldElement | null): void {
  if ((event.target as Element).closest('input, textarea')) return
  event.preventDefault()
  input?.focus()
}

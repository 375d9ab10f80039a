/*
 * Lets the user type an IBAN and the name of its holder, and submit both. The parent owns the
 * typed values: each keystroke goes up through `onTyped` and comes back in `typed`. The form
 * itself holds only `seen`, a delayed copy that decides which errors are shown, while the button
 * judges the current values.
 */
import { holderError, ibanError } from 'material_app/models/bankCard.ts'
import { type ReactNode, useState } from 'react'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import styles from './AffiliateSettingPage.module.css'

export interface TypedCard {
  readonly iban: string
  readonly name: string
}

interface Props {
  typed: TypedCard
  /**
   * Gets the whole card each time, with the field that was not edited carried over.
   */
  onTyped: (typed: TypedCard) => void
  /**
   * Only one of the conditions for the button: both fields must pass their checks too.
   */
  enabled: boolean
  isWaiting: boolean
  /** Why the last attempt has failed. */
  trouble: ReactNode
  onSubmit: () => void
}

export function BankCardForm({ typed, onTyped, enabled, isWaiting, trouble, onSubmit }: Props) {
  const text = useRewardText()
  const { iban, name } = typed
  // What is still being typed, or still empty, is not complained about.
  const [seen, setSeen] = useState<Partial<TypedCard>>({ ...(iban && { iban }), ...(name && { name }) })
  // Undefined in `seen` means not judged yet. A field that was filled and then cleared holds an
  // empty string, which is judged.
  const errors = {
    iban: seen.iban === undefined ? undefined : ibanError(seen.iban),
    name: seen.name === undefined ? undefined : holderError(seen.name),
  }
  // Copies both fields into `seen` first, so errors that still wait for the delay, or belong to an
  // untouched field, show at once.
  const submit = () => {
    setSeen(typed)
    onSubmit()
  }
  return (
    <div className={styles.form} data-private>
      <TextFieldComponent
        isIban
        label={text('affiliate_select_bank')}
        hint="IR00 0000 0000 0000 0000 0000 00"
        textInputAction="next"
        value={iban}
        onChanged={iban => onTyped({ ...typed, iban })}
        onDebouncedChanged={iban => setSeen(seen => ({ ...seen, iban }))}
        errorText={errors.iban && text(errors.iban)}
      />
      <TextFieldComponent
        label={text('affiliate_full_name')}
        keyboardType="name"
        autofillHints="name"
        value={name}
        onChanged={name => onTyped({ ...typed, name })}
        onDebouncedChanged={name => setSeen(seen => ({ ...seen, name }))}
        errorText={errors.name && text(errors.name)}
        onEditingComplete={submit}
      />
      {trouble}
      <FilledButtonTavikComponent
        label={text('affiliate_confirmation')}
        size="large"
        width={176}
        enabled={enabled && !ibanError(iban) && !holderError(name)}
        isLoading={isWaiting}
        onPressed={submit}
      />
    </div>
  )
}

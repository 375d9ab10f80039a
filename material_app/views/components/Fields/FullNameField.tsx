/*
 * The text field for a full name, with its label, icon, keyboard and autofill set. The props of
 * the caller are spread first, so these settings win over them; the owner keeps the value.
 */
import { useText } from 'material_app/utils/texts.ts'
import { TextFieldComponent } from './TextFieldComponent.tsx'

interface Props {
  fullName: string
  onChanged(fullName: string): void
  errorText?: string
  onEditingComplete(): void
}

export function FullNameField({ fullName, ...rest }: Props) {
  const text = useText()
  return (
    <TextFieldComponent
      {...rest}
      label={text('full_name')}
      keyboardType="name"
      autofillHints="name"
      prefixIconAsset="ic_profile"
      value={fullName}
    />
  )
}

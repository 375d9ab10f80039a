import { editIban } from 'material_app/models/iban.ts'
import { type CompositionEvent, type InputEvent, type RefObject, useRef } from 'react'
import type { FieldElement } from './useFieldText.ts'

/** Groups an IBAN while it is typed, but never under a keyboard that composes: it would go on from its own text. */
export function useIbanEdits(input: RefObject<FieldElement | null>, shown: string, take: (text: string) => void) {
  const lastEdit = useRef('')
  const beforeComposing = useRef<string>(undefined)

  /** Sets text and cursor in one go: the cursor would jump if the text came later, with the next render. */
  function rewrite(before: string, typed: string): string {
    const field = input.current
    const isForward = lastEdit.current === 'deleteContentForward'
    const { text, cursor } = editIban(before, typed, field?.selectionStart ?? typed.length, isForward)
    if (field && text !== typed) {
      field.value = text
      field.setSelectionRange(cursor, cursor)
    }
    return text
  }

  return {
    change: (typed: string) => take(beforeComposing.current === undefined ? rewrite(shown, typed) : typed),
    /** For the element. */
    handlers: {
      onInput: ({ nativeEvent }: InputEvent<FieldElement>) => {
        lastEdit.current = nativeEvent.inputType
      },
      onCompositionStart: () => {
        beforeComposing.current = shown
      },
      onCompositionEnd: ({ currentTarget }: CompositionEvent<FieldElement>) => {
        const before = beforeComposing.current ?? shown
        beforeComposing.current = undefined
        take(rewrite(before, currentTarget.value))
      },
    },
  }
}

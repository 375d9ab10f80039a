import { type CompositionEvent, type InputEvent, type RefObject, useRef } from 'react'
import type { FieldElement } from './useFieldText.ts'

/** How a text is written in its field, such as digits in groups. */
export interface TextFormat {
  /** Stands in the empty field as soon as one types there. */
  readonly beginning: string
  format(text: string): string
  /** The text without what the format adds. */
  normalize(text: string): string
  /** What stands in the field after an edit, and where the cursor goes. */
  edit(before: string, edited: string, cursor: number, isForward: boolean): { text: string; cursor: number }
}

/** Formats a text while it is typed, but never under a keyboard that composes: it would go on from its own text. */
export function useFormattedEdits(
  input: RefObject<FieldElement | null>,
  format: TextFormat | undefined,
  shown: string,
  take: (text: string) => void,
) {
  const lastEdit = useRef('')
  const beforeComposing = useRef<string>(undefined)
  if (!format) return { change: take }

  /** Sets text and cursor in one go: the cursor would jump if the text came later, with the next render. */
  const rewrite = (before: string, typed: string): string => {
    const field = input.current
    const isForward = lastEdit.current === 'deleteContentForward'
    const { text, cursor } = format.edit(before, typed, field?.selectionStart ?? typed.length, isForward)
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

import { useText } from 'material_app/utils/texts.ts'
import type { ComponentProps } from 'react'
import { mergeRefs } from 'react-aria/mergeRefs'
import { Popover } from 'react-aria-components'

/** Hides in the library's popover, before and after its content. */
const dismissButtons = ':scope > div > button'

/** What opens beside its button. The buttons with which screen readers close it would speak English only. */
export function AppPopover({ ref, ...props }: ComponentProps<typeof Popover>) {
  const text = useText()
  const nameButtons = (popover: HTMLElement | null) => {
    for (const button of popover?.querySelectorAll(dismissButtons) ?? []) button.ariaLabel = text('close')
  }
  return <Popover {...props} ref={mergeRefs(ref, nameButtons)} />
}

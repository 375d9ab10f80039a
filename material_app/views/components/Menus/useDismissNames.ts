import { useText } from 'material_app/utils/texts.ts'
import { useCallback } from 'react'

/** The library hides them in what can be dismissed, before and after its content. */
const dismissButtons = ':scope > div > button[tabindex="-1"]'

/** For the `ref` of a popover or sheet. The buttons with which screen readers close it would speak English only. */
export function useDismissNames() {
  const name = useText()('leave_sheet')
  return useCallback(
    (overlay: HTMLElement | null) => {
      for (const button of overlay?.querySelectorAll(dismissButtons) ?? []) button.ariaLabel = name
    },
    [name],
  )
}

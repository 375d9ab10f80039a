import type { ComponentProps } from 'react'
import { mergeRefs } from 'react-aria/mergeRefs'
import { Popover } from 'react-aria-components'
import { useDismissNames } from './useDismissNames.ts'

/** What opens beside its button. */
export function AppPopover({ ref, ...props }: ComponentProps<typeof Popover>) {
  return <Popover {...props} ref={mergeRefs(ref, useDismissNames())} />
}

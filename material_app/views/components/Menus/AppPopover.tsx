/*
 * Wraps the library's popover so that one element reaches three refs: the caller's, the frame
 * handed to useReturn, and the one from useDismissNames.
 */
import { type ComponentProps, useRef } from 'react'
import { mergeRefs } from 'react-aria/mergeRefs'
import { Popover } from 'react-aria-components'
import { useReturn } from '../Sheets/useReturn.ts'
import { useDismissNames } from './useDismissNames.ts'

/** What opens beside its button. */
export function AppPopover({ ref, ...props }: ComponentProps<typeof Popover>) {
  const frame = useRef<HTMLElement>(null)
  useReturn(frame)
  return <Popover {...props} ref={mergeRefs(ref, frame, useDismissNames())} />
}

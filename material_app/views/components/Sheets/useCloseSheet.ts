import { use } from 'react'
import { OverlayTriggerStateContext } from 'react-aria-components'

/** Closes the sheet or dialog that a view stands in, without a result. */
export function useCloseSheet(): () => void {
  const overlay = use(OverlayTriggerStateContext)
  return () => overlay?.close()
}

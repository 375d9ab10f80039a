import type { ReactNode } from 'react'

/** A short notice above the pages. */
export interface MiniBanner {
  readonly content: ReactNode
  readonly leading?: ReactNode
  readonly actions?: ReactNode
  /** What stands on the button at the end, such as "undo". Pressed, it closes the banner and runs `onClose`. */
  readonly closeIcon?: ReactNode
  readonly onClose?: () => void
  /** In milliseconds. */
  readonly duration?: number
  /** It goes when another page opens. */
  readonly isOfPage?: boolean
  /** Puts the actions on a line of their own, for long messages. */
  readonly stacked?: boolean
}

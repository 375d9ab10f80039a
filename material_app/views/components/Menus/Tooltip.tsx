import type { ReactNode } from 'react'
import { Tooltip as AriaTooltip, TooltipTrigger } from 'react-aria-components'
import styles from './Tooltip.module.css'

interface Props {
  /** Empty: none is shown. */
  message: string
  /** A button. */
  children: ReactNode
}

/** Says what a button does, to a mouse that rests on it and to the keyboard. */
export const Tooltip = ({ message, children }: Props) => (
  <TooltipTrigger isDisabled={message === ''} delay={500}>
    {children}
    <AriaTooltip className={styles.tooltip} offset={6}>
      {message}
    </AriaTooltip>
  </TooltipTrigger>
)

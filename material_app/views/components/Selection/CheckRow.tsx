import type { ReactNode } from 'react'
import { CheckboxButton, CheckboxField } from 'react-aria-components'
import styles from './row.module.css'

export interface CheckProps {
  isChecked: boolean
  onChanged(isChecked: boolean): void
  enabled?: boolean
  /** The colour of the tick. */
  fillColor?: string
  className?: string
  children: ReactNode
}

/** A row that is ticked as a whole. The box is placed by who uses it. */
export function CheckRow({ isChecked, onChanged, enabled = true, className = '', children }: CheckProps) {
  return (
    <CheckboxField isSelected={isChecked} onChange={onChanged} isDisabled={!enabled}>
      <CheckboxButton className={`${styles.row} ${className}`}>{children}</CheckboxButton>
    </CheckboxField>
  )
}

import type { ReactNode } from 'react'
import { RadioButton, RadioField } from 'react-aria-components'
import styles from './RadioRow.module.css'

interface Props {
  value: string
  isDisabled?: boolean
  className?: string
  children: ReactNode
}

/** What the radio rows have in common. The dot is placed by each of them. */
export function RadioRow({ value, isDisabled, className = '', children }: Props) {
  return (
    <RadioField value={value} isDisabled={isDisabled} className={styles.field}>
      <RadioButton className={`${styles.row} ${className}`}>{children}</RadioButton>
    </RadioField>
  )
}

export const RadioDot = () => <span className={styles.dot} />

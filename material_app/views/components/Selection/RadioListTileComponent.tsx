import { isMixed } from 'material_app/utils/textDirection.ts'
import styles from './RadioListTileComponent.module.css'
import { RadioDot, RadioRow } from './RadioRow.tsx'

interface Props {
  value: string
  label: string
  /** The style of the label. */
  className?: string
}

/** A choice with its dot in front. */
export function RadioListTileComponent({ value, label, className = '' }: Props) {
  return (
    <RadioRow value={value} className={styles.row}>
      <RadioDot />
      <span data-mixed={isMixed(label)} className={`${styles.label} ${className}`}>
        {label}
      </span>
    </RadioRow>
  )
}

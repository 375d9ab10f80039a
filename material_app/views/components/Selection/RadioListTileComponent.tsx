import styles from './RadioListTileComponent.module.css'
import { RadioDot, RadioRow } from './RadioRow.tsx'

/** A choice with its dot in front. `className` styles the label. */
export function RadioListTileComponent({
  value,
  label,
  className = '',
}: {
  value: string
  label: string
  className?: string
}) {
  return (
    <RadioRow value={value} className={styles.row}>
      <RadioDot />
      <span className={`${styles.label} ${className}`}>{label}</span>
    </RadioRow>
  )
}

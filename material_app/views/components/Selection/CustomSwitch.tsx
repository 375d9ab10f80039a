import { useText } from 'material_app/utils/texts.ts'
import { SwitchButton, SwitchField } from 'react-aria-components'
import styles from './CustomSwitch.module.css'

interface Props {
  value: boolean
  onToggle(value: boolean): void
  enabled?: boolean
  /** Its name, or the id of the element that holds it. */
  semanticLabel?: string
  labelledBy?: string
}

/** The app's on/off switch. It reports a tap and waits for its new value. */
export function CustomSwitch({ value, onToggle, enabled = true, semanticLabel, labelledBy }: Props) {
  const text = useText()
  return (
    <SwitchField
      isSelected={value}
      onChange={onToggle}
      isDisabled={!enabled}
      aria-label={semanticLabel}
      aria-labelledby={labelledBy}
    >
      <SwitchButton className={styles.switch}>
        <span className={styles.track} aria-hidden="true">
          <span className={styles.on}>{text('on')}</span>
          <span className={styles.off}>{text('off')}</span>
          <span className={styles.thumb} />
        </span>
      </SwitchButton>
    </SwitchField>
  )
}

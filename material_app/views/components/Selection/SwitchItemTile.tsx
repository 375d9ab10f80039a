import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { useId } from 'react'
import { CustomSwitch } from './CustomSwitch.tsx'
import styles from './SwitchItemTile.module.css'

interface Props {
  title: TextKey
  subtitle?: TextKey
  value: boolean
  onChanged(value: boolean): void
  enabled?: boolean
  /** The size of the switch. */
  scale?: number
  /** One line with space at its sides. */
  compact?: boolean
  /** The style of the title. */
  className?: string
}

/** A row of the settings with a switch at its end. */
export function SwitchItemTile({ title, subtitle, value, onChanged, enabled = true, scale = 1, ...looks }: Props) {
  const text = useText()
  const id = useId()
  return (
    <div className={styles.row} data-compact={looks.compact || undefined} data-disabled={!enabled || undefined}>
      <div className={styles.texts}>
        <p id={id} className={`${styles.title} ${looks.className ?? ''}`}>
          {text(title)}
        </p>
        {subtitle && !looks.compact && <p className={styles.subtitle}>{text(subtitle)}</p>}
      </div>
      <div style={{ scale }}>
        <CustomSwitch value={value} onToggle={onChanged} enabled={enabled} labelledBy={id} />
      </div>
    </div>
  )
}

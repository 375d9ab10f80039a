import { useText } from 'material_app/utils/texts.ts'
import type { CSSProperties } from 'react'
import styles from '../../components/Buttons/smallButtons.module.css'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'

interface Props {
  /** 0 before it starts, 1 when it is done. */
  progress: number
  label: string
  onTap: () => void
}

/** A wide button that turns into the progress bar of what it has started. */
export function ProgressableTapTavikComponent({ progress, label, onTap }: Props) {
  const text = useText()
  const isStarted = progress > 0
  const state = progress === 1 ? text('download_completed') : text('percent', { percent: Math.round(progress * 100) })
  const rest = { '--rest': `${(1 - progress) * 100}%` } as CSSProperties
  return (
    <TapTavikComponent onTap={onTap} borderRadius={8}>
      <span className={styles.progress} data-started={isStarted || undefined}>
        {isStarted ? state : label}
        {isStarted && (
          <span aria-hidden className={styles.bar} style={rest}>
            {state}
          </span>
        )}
      </span>
    </TapTavikComponent>
  )
}

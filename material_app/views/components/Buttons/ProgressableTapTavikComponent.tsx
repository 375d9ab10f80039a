import { useText } from '../../../utils/texts.ts'
import styles from './smallButtons.module.css'
import { TapTavikComponent } from './TapTavikComponent.tsx'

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
  return (
    <TapTavikComponent onTap={onTap} borderRadius={8}>
      <span className={styles.progress} data-started={isStarted || undefined}>
        {isStarted && <span className={styles.bar} style={{ width: `${progress * 100}%` }} />}
        <span className={styles.progressText}>{isStarted ? state : label}</span>
      </span>
    </TapTavikComponent>
  )
}

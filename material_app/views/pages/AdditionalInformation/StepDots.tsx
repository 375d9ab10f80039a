import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import styles from './StepDots.module.css'

interface Props {
  step: number
  count: number
  onBack(step: number): void
}

/** How far one has come. The dots of earlier steps lead back to them. */
export function StepDots({ step, count, onBack }: Props) {
  return (
    <div className={styles.dots}>
      {Array.from({ length: count }, (_, index) => (
        <TapTavikComponent
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
          key={index}
          onTap={() => onBack(index)}
          enabled={index < step}
          isCurrent={index === step}
          semanticLabel={`${index + 1} / ${count}`}
          className={styles.dot}
        >
          <span />
        </TapTavikComponent>
      ))}
    </div>
  )
}

import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from 'material_app/views/components/Buttons/Pressable.tsx'
import { CustomAssetPicture } from 'material_app/views/components/Pictures/CustomAssetPicture.tsx'
import styles from './CrossAndTick.module.css'

interface Props {
  onChosen: (value: boolean) => void
  chosen?: boolean
  /** Whether the chosen one is right. */
  isRight?: boolean
  /** The cross in red and the tick in green, also before one is chosen. */
  isColored?: boolean
}

/** Answers a question with no or yes. The first choice counts. */
export function CrossAndTick({ onChosen, chosen, isRight, isColored }: Props) {
  const text = useText()
  const buttonOf = (value: boolean) => {
    const isChosen = chosen === value
    const outcome = isChosen && isRight !== undefined ? (isRight ? 'right' : 'wrong') : undefined
    return (
      <span className={styles.place} data-outcome={outcome}>
        <Pressable
          onPress={() => chosen === undefined && onChosen(value)}
          semanticLabel={text(value ? 'true_answer' : 'false_answer')}
          className={`${styles.button} ${isColored ? styles[value ? 'tick' : 'cross'] : ''}`}
        >
          <CustomAssetPicture asset={value ? 'ic_single_accept' : 'ic_remove'} className={styles.icon} />
        </Pressable>
        {outcome === 'right' && <CustomAssetPicture asset="ic_idioms" size={20} className={styles.sparkles} />}
      </span>
    )
  }
  return (
    <div className={styles.pair}>
      {buttonOf(false)}
      {text('or')}
      {buttonOf(true)}
    </div>
  )
}

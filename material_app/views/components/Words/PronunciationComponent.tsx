import { useText } from 'material_app/utils/texts.ts'
import { TTSUtils } from 'shared/platform/speech.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './PronunciationComponent.module.css'
import { useHasVoice } from './useHasVoice.ts'

interface Props {
  word: string
  /** In phonetic letters. Empty where the dictionary has none. */
  pronunciation: string
}

/** How a word sounds: to read and, on devices that speak English, to hear. */
export function PronunciationComponent({ word, pronunciation }: Props) {
  const text = useText()
  const hasVoice = useHasVoice()
  const phonetic = pronunciation && (
    <span lang="en" dir="ltr" className={styles.phonetic}>
      {pronunciation}
    </span>
  )
  if (!hasVoice || !word) return phonetic
  return (
    <TapTavikComponent
      onTap={() => TTSUtils.speakWithRate(word)}
      semanticLabel={text('hear_x', { x: word })}
      borderRadius={24}
      className={styles.pill}
    >
      {phonetic}
      <CustomAssetPicture asset="ic_volume" />
    </TapTavikComponent>
  )
}

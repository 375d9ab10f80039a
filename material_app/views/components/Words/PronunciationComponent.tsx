import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './PronunciationComponent.module.css'
import { useCanSay } from './useCanSay.ts'
import { useSpeaker } from './useSpeaker.ts'

interface Props {
  word: string
  /** In phonetic letters. Empty where the dictionary has none. */
  pronunciation: string
}

/** How a word sounds: to read and, on devices that speak English, to hear. */
export function PronunciationComponent({ word, pronunciation }: Props) {
  const text = useText()
  const isHeard = useCanSay(word)
  const speak = useSpeaker()
  const phonetic = pronunciation && (
    <span lang="en" dir="ltr" className={styles.phonetic}>
      {pronunciation}
    </span>
  )
  if (!isHeard) return phonetic
  return (
    <TapTavikComponent
      onTap={() => speak(word)}
      semanticLabel={text('hear_x', { x: word })}
      borderRadius={24}
      className={styles.pill}
    >
      {phonetic}
      <CustomAssetPicture asset="ic_volume" />
    </TapTavikComponent>
  )
}

import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from 'material_app/views/components/Buttons/Pressable.tsx'
import { CustomAssetPicture } from 'material_app/views/components/Pictures/CustomAssetPicture.tsx'
import { useCanSay } from 'material_app/views/components/Words/useCanSay.ts'
import { useSpeaker } from 'material_app/views/components/Words/useSpeaker.ts'
import type { ReactNode } from 'react'
import { type CharacterName, ExamAudioCharacter } from './ExamAudioCharacter.tsx'
import styles from './ExamCharacterQuestionBubble.module.css'

interface Props {
  character: CharacterName
  /** Heard on a press of the speaker or of the one who says it. */
  spoken: string
  children: ReactNode
}

/** Someone says the sentence. It stands to the left of it in every language of the app. */
export function ExamCharacterQuestionBubble({ character, spoken, children }: Props) {
  const text = useText()
  const isHeard = useCanSay(spoken)
  const speak = useSpeaker()
  return (
    <div dir="ltr" className={styles.row}>
      <ExamAudioCharacter name={character} className={styles.character} />
      <div className={styles.bubble}>
        {isHeard && (
          <Pressable onPress={() => speak(spoken)} semanticLabel={text('play_sentence')} className={styles.speaker}>
            <CustomAssetPicture asset="ic_volume" size={20} />
          </Pressable>
        )}
        {children}
      </div>
    </div>
  )
}

/*
 * A toggle between 'knew' and 'learning' that reads its state from the given word and hands each
 * press to the words bloc.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { Word } from 'shared/models/Word.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './LeitnerIKnewButton.module.css'

/** The user knew the word already, or wants to learn it after all. */
export function LeitnerIKnewButton({ word }: { word: Word }) {
  const text = useText()
  // Any other status counts as not known, also 'skipped'. Two presses on a skipped word therefore
  // end at 'learning', not back at 'skipped'.
  const isKnown = word.knowledge_status === 'knew'
  return (
    <Pressable
      onPress={() => void locator().words.judge(word, { knowledge_status: isKnown ? 'learning' : 'knew' })}
      isSelected={isKnown}
      className={styles.pill}
    >
      {text(isKnown ? 'knew' : 'i_knew')}
      {isKnown && <CustomAssetPicture asset="ic_single_accept" size={16} />}
    </Pressable>
  )
}

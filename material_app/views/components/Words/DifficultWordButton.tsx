/*
 * A toggle that keeps no state of its own: it shows the mark found in the given word and sends the
 * opposite to the words bloc when pressed. Its look changes once the parent passes the changed
 * word.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { Word } from 'shared/models/Word.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './DifficultWordButton.module.css'

/** Marks a word as difficult, or takes the mark away. */
export function DifficultWordButton({ word, hasLabel }: { word: Word; hasLabel?: boolean }) {
  const text = useText()
  // A word without the field counts as not difficult, so its first press sends true.
  const isDifficult = word.is_difficult === true
  return (
    <Pressable
      onPress={() => void locator().words.judge(word, { is_difficult: !isDifficult })}
      isSelected={isDifficult}
      semanticLabel={text('difficult_word_label')}
      className={styles.mark}
    >
      <CustomAssetPicture asset={isDifficult ? 'ic_hard_word' : 'ic_hard_word_empty'} size={22} />
      {hasLabel && text('difficult_word_label')}
    </Pressable>
  )
}

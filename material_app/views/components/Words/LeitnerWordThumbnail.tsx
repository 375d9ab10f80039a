/*
 * Shows the picture of a word, or a placeholder made from its id and text. Where the word can be
 * said aloud, the same picture is wrapped in a button that speaks it and carries a small speaker
 * sign.
 */
import { currentScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import type { Word } from 'shared/models/Word.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { CustomNetworkImage } from '../Pictures/CustomNetworkImage.tsx'
import { WordPlaceHolder } from '../PlaceHolder/WordPlaceHolder.tsx'
import styles from './LeitnerWordThumbnail.module.css'
import { useCanSay } from './useCanSay.ts'
import { useSpeaker } from './useSpeaker.ts'

/** The picture of a word. A press says the word, on devices that speak English. */
export function LeitnerWordThumbnail({ word: { id = 0, word = '', image } }: { word: Word }) {
  const text = useText()
  // Both hooks run before the early return below, since whether the word can be heard may change
  // between renders.
  const isHeard = useCanSay(word)
  const speak = useSpeaker()
  // Built once for both outcomes, so the picture looks the same with and without the button.
  const picture = (
    <CustomNetworkImage
      url={photoUrlForRatio(image, 'horizontal', currentScreen().kind)}
      ratioType="horizontal"
      placeholderChild={<WordPlaceHolder value={id} word={word} />}
    />
  )
  // Without a voice there is no button at all, rather than one that does nothing.
  if (!isHeard) return picture
  return (
    <Pressable onPress={() => speak(word)} semanticLabel={text('hear_x', { x: word })} className={styles.picture}>
      {picture}
      <span className={styles.speaker}>
        <CustomAssetPicture asset="ic_volume" size={20} />
      </span>
    </Pressable>
  )
}

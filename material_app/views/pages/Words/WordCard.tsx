/*
 * Draws one word as a picture above an article. The word passed in is only the starting point:
 * where useWord gives a state of it, every part reads that one. Two parts depend on the data: the
 * count of mistakes shows only above zero, and the extra tips only where there is translation
 * metadata. Whether the tips are folded is local state of the card.
 */
import { useScreen } from 'material_app/utils/responsive.ts'
import { isMixed } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import type { Word } from 'shared/models/Word.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import { WordPlaceHolder } from '../../components/PlaceHolder/WordPlaceHolder.tsx'
import { FoldedText } from '../../components/Texts/FoldedText.tsx'
import { ClearAnimatedContainer } from '../../components/Transitions/ClearAnimatedContainer.tsx'
import { DifficultWordButton } from '../../components/Words/DifficultWordButton.tsx'
import { PronunciationComponent } from '../../components/Words/PronunciationComponent.tsx'
import { showWordTranslation } from '../../components/Words/showWordTranslation.tsx'
import { useWord } from '../../components/Words/useWord.ts'
import { WordFrontCardDetails } from '../../components/Words/WordFrontCardDetails.tsx'
import styles from './WordCard.module.css'

/** A word with its picture, its sound and its meaning, what the user says of it, and all that the dictionary knows. */
export function WordCard({ word: read }: { word: Word }) {
  const text = useText()
  // The kind of screen decides twice: it picks the photo's address, and it sets the corners, which
  // are square on 'mobile' and rounded by 8 elsewhere.
  const { kind } = useScreen()
  // Falls back to the word passed in while useWord has nothing, so the card is filled from its
  // first render.
  const shown = useWord(read) ?? read
  // Defaults stand in for undefined fields only. A word without a count has 0 mistakes, and the
  // paragraph about them is left out.
  const { id = 0, word = '', type, translation, image, incorrect_answers_count: mistakes = 0 } = shown
  // Without metadata the pronunciation is passed on as an empty text and the tips aren't rendered.
  // Metadata that is there has to bring its en part, which is read without a check.
  const { translation_metadata: metadata } = shown
  // The tips begin unfolded. The state sits above the check for metadata, so it lasts as long as
  // the card is mounted, even if the metadata comes later.
  const [isOpen, setOpen] = useState(true)
  return (
    <>
      <div className={styles.picture}>
        <CustomNetworkImage
          url={photoUrlForRatio(image, 'horizontal', kind)}
          ratioType="horizontal"
          borderRadius={kind === 'mobile' ? 0 : 8}
          placeholderChild={<WordPlaceHolder value={id} word={word} padding="10px 0 30px 10px" />}
        />
      </div>
      <article className={styles.card} data-private="letters">
        <div lang="en" className={styles.head}>
          <h1 className={styles.word}>{word}</h1>
          <span className={styles.type}>{type}</span>
        </div>
        <PronunciationComponent word={word} pronunciation={metadata?.en.pronunciation ?? ''} />
        <FoldedText lines={8} lang="fa" dir="rtl" data-mixed={isMixed(translation)} className={styles.translation}>
          {translation}
        </FoldedText>
        <span className={styles.mark}>
          <DifficultWordButton word={shown} hasLabel />
        </span>
        {mistakes > 0 && (
          <p className={styles.mistakes}>
            <CustomAssetPicture asset="ic_mistakes" size={28} />
            <bdi>{text('word_mistake_count', { x: mistakes, count: mistakes })}</bdi>
          </p>
        )}
        {metadata && (
          <>
            <TapTavikComponent onTap={() => setOpen(!isOpen)} isUnfolded={isOpen} className={styles.tips}>
              <CustomAssetPicture asset="ic_arrow_down" size={20} className={isOpen ? styles.open : undefined} />
              {text('extra_tips')}
            </TapTavikComponent>
            <ClearAnimatedContainer visible={isOpen}>
              <WordFrontCardDetails metadata={metadata} onWordTap={tapped => void showWordTranslation(tapped, word)} />
            </ClearAnimatedContainer>
          </>
        )}
      </article>
    </>
  )
}

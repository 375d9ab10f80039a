/*
 * Shows the text components with samples that press on their limits, and below them the components
 * that animate between states. The upper part is static. Motion keeps all the state: a timer
 * drives the changing digit, and one button drives the other three pieces. Because Motion is a
 * component of its own, the tick each second does not render the static texts again.
 */
import { useEffect, useState } from 'react'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { AnimatedText } from '../../components/Texts/AnimatedText.tsx'
import { AutoAdjustText } from '../../components/Texts/AutoAdjustText.tsx'
import { EmojiText } from '../../components/Texts/EmojiText.tsx'
import { ExpandableDescription } from '../../components/Texts/ExpandableDescription.tsx'
import { FoldedText } from '../../components/Texts/FoldedText.tsx'
import { MultiColorText } from '../../components/Texts/MultiColorText.tsx'
import { ScrollingText } from '../../components/Texts/ScrollingText.tsx'
import { SelectiveRichText } from '../../components/Texts/SelectiveRichText.tsx'
import { StrokeText } from '../../components/Texts/StrokeText.tsx'
import { AnimatedLabel } from '../../components/Transitions/AnimatedLabel.tsx'
import { ClearAnimatedContainer } from '../../components/Transitions/ClearAnimatedContainer.tsx'
import { CrossFade } from '../../components/Transitions/CrossFade.tsx'
import { PronunciationComponent } from '../../components/Words/PronunciationComponent.tsx'
import { KitSection, Piece } from './KitSection.tsx'
import styles from './TextsSection.module.css'

/**
 * Samples pair English with Persian where direction matters, and short with long where space does.
 * The description's text sits in braces because a quoted JSX attribute would keep \n as two
 * characters instead of breaking the line. The folded text repeats one sentence twenty times to
 * run well past its two lines. The emoji pattern needs its u flag, without which \p{…} is not read
 * as a Unicode property.
 */
export const TextsSection = () => (
  <>
    <KitSection title="Texts">
      <Piece name="ScrollingText" use="a title on one line" isWide>
        <ScrollingText text="The Lighthouse Letter" height={30} className={styles.title} />
        <ScrollingText text="The long way home to the village by the sea" height={30} restartOnHover />
        <ScrollingText text="نامه‌ای از فانوس دریایی که هرگز به مقصد نرسید" height={30} />
      </Piece>
      <Piece name="MultiColorText" use="the searched part of a title" isWide>
        <MultiColorText text="The Night Train" highlight="night" maxLines={1} />
        <MultiColorText text="قطار شب" highlight="شب" maxLines={1} />
      </Piece>
      <Piece name="SelectiveRichText" use="a word in its sentence">
        <SelectiveRichText text="I run, she runs, we run" selectedText="run" highlightColor="var(--surface-tint)" />
      </Piece>
      <Piece name="PronunciationComponent" use="a button on devices that speak English">
        <PronunciationComponent word="weather" pronunciation="/ˈweðə/" />
      </Piece>
      <Piece name="ExpandableDescription" use="below a video" isWide>
        <ExpandableDescription
          text={
            'A family by the sea speaks about the weather, about boats, and about each other.\n\n00:00 The sea\n01:20 قایق‌ها'
          }
        />
      </Piece>
      <Piece name="AutoAdjustText" use="runs as its letters do">
        <AutoAdjustText text="What does «سلام» mean?" />
      </Piece>
      <Piece name="StrokeText" use="on pictures">
        <StrokeText
          text="فیلم Film"
          strokeColor="#000"
          strokeWidth={2}
          className={`${styles.title} ${styles.onPicture}`}
        />
      </Piece>
      <Piece name="FoldedText" use="what people write" isWide>
        <FoldedText lines={2}>{'A young man travels to the sea for the first time. '.repeat(20)}</FoldedText>
      </Piece>
      <Piece name="EmojiText">
        <EmojiText text="عالی بود 👍🏽 great" emojiPattern={/\p{Extended_Pictographic}/u} />
      </Piece>
    </KitSection>
    <Motion />
  </>
)

function Motion() {
  // Counts up without end; only step % 10 is shown, so 9 is followed by 0 and the text stays one
  // digit long.
  const [step, setStep] = useState(0)
  useEffect(() => {
    // The updater form is needed because the effect runs once and its closure keeps the first
    // step, 0. With a plain step + 1 the count would stop at 1.
    const timer = setInterval(() => setStep(step => step + 1), 1000)
    // Stops the timer on unmount; otherwise it would go on ticking after the section has gone.
    return () => clearInterval(timer)
  }, [])
  // Its parity sets two pieces against each other. At 0 the label is hidden and the section open,
  // with 'Page 1' above it; one press gives 1, so the label shows, the section closes and the text
  // fades to 'Page 2'. CrossFade's builder takes the page as its own argument, so it draws the
  // value it is given and not the latest state.
  const [page, setPage] = useState(0)
  return (
    <KitSection title="What moves from one state to the next">
      <ElevatedButtonTavikComponent label="Change" onPressed={() => setPage(page + 1)} width={120} />
      <Piece name="AnimatedText">
        <AnimatedText text={String(step % 10)} duration={200} className={styles.title} />
      </Piece>
      <Piece name="AnimatedLabel">
        <span className={styles.chip}>
          <CustomAssetPicture asset="ic_share" size={16} />
          <AnimatedLabel show={page % 2 === 1} label="Share" />
        </span>
      </Piece>
      <Piece name="CrossFade">
        <CrossFade value={page} builder={page => <p className={styles.title}>Page {page + 1}</p>} />
      </Piece>
      <Piece name="ClearAnimatedContainer" isWide>
        <ClearAnimatedContainer visible={page % 2 === 0}>
          <p>This section opens and closes in place.</p>
        </ClearAnimatedContainer>
      </Piece>
    </KitSection>
  )
}

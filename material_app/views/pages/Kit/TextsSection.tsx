import { useEffect, useState } from 'react'
import { ElevatedButtonTavikCompoent } from '../../components/Buttons/ElevatedButtonTavikCompoent.tsx'
import { DescriptionTile } from '../../components/Loading/DescriptionTile.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { SkeletonContent } from '../../components/Loading/SkeletonContent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { AnimatedText } from '../../components/Texts/AnimatedText.tsx'
import { AutoAdjustText } from '../../components/Texts/AutoAdjustText.tsx'
import { EmojiText } from '../../components/Texts/EmojiText.tsx'
import { MultiColorText } from '../../components/Texts/MultiColorText.tsx'
import { ScrollingText } from '../../components/Texts/ScrollingText.tsx'
import { SelectiveRichText } from '../../components/Texts/SelectiveRichText.tsx'
import { StrokeText } from '../../components/Texts/StrokeText.tsx'
import { AnimatedLabel } from '../../components/Transitions/AnimatedLabel.tsx'
import { ClearAnimatedContainer } from '../../components/Transitions/ClearAnimatedContainer.tsx'
import { CrossFade } from '../../components/Transitions/CrossFade.tsx'
import styles from './FieldsSection.module.css'
import { KitSection } from './KitSection.tsx'

export function TextsSection() {
  return (
    <>
      <KitSection title="Texts">
        <div className={styles.wide}>
          <ScrollingText text="The Lighthouse Letter" height={30} className={styles.title} />
          <ScrollingText
            text="The long way home to the village by the sea"
            height={30}
            restartOnHover
            className={styles.title}
          />
          <ScrollingText text="نامه‌ای از فانوس دریایی که هرگز به مقصد نرسید" height={30} className={styles.title} />
        </div>
        <div className={styles.wide}>
          <MultiColorText text="The Night Train" highlight="night" maxLines={1} />
          <MultiColorText text="قطار شب" highlight="شب" maxLines={1} />
          <SelectiveRichText text="I run, she runs, we run" selectedText="run" highlightColor="var(--surface-tint)" />
          <AutoAdjustText text="What does «سلام» mean?" />
        </div>
        <StrokeText
          text="فیلم Film"
          strokeColor="#000"
          strokeWidth={2}
          className={`${styles.title} ${styles.onPicture}`}
        />
        <EmojiText text="عالی بود 👍🏽 great" emojiPattern={/\p{Extended_Pictographic}/u} />
      </KitSection>
      <KitSection title="Waiting">
        <LoadingWidget />
        <LoadingWidget radius={12} strokeWidth={3} usePrimaryColor />
        <LoadingWidget radius={8} strokeWidth={2} />
        <SkeletonContent isLoading width={120} height={20}>
          Title
        </SkeletonContent>
        <div className={styles.wide}>
          <DescriptionTile
            title="Story"
            value="A keeper finds a letter in a bottle."
            isLoading={false}
            skeletonLines={4}
          />
        </div>
        <div className={styles.wide}>
          <DescriptionTile title="داستان" value="" isLoading skeletonLines={3} />
        </div>
      </KitSection>
      <Motion />
    </>
  )
}

function Motion() {
  const [step, setStep] = useState(0)
  useEffect(() => {
    const timer = setInterval(() => setStep(step => step + 1), 1000)
    return () => clearInterval(timer)
  }, [])
  const [page, setPage] = useState(0)
  return (
    <KitSection title="Motion">
      <AnimatedText text={String(step % 10)} duration={200} className={styles.title} />
      <span className={styles.chip}>
        <CustomAssetPicture asset="ic_share" size={16} />
        <AnimatedLabel show={page % 2 === 1} label="Share" />
      </span>
      <ElevatedButtonTavikCompoent label="Change" onPressed={() => setPage(page + 1)} width={120} />
      <div className={styles.wide}>
        <ClearAnimatedContainer visible={page % 2 === 0}>
          <p>This section opens and closes in place.</p>
        </ClearAnimatedContainer>
        <CrossFade value={page} builder={page => <p className={styles.title}>Page {page + 1}</p>} />
      </div>
    </KitSection>
  )
}

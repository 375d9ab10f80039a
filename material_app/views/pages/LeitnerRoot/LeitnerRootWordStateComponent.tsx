/*
 * Draws two cards with counts, one for learned and one for difficult words, that differ only in
 * the props they give to WordStateCard. Each card turns its filter into the last part of a link,
 * so the choice of words travels in the address and needs no shared state. Both are drawn even if
 * the section has no items: the counts are then undefined, but the links still work.
 */
import difficult from 'material_app/assets/Images/img_difficult_word.svg'
import learned from 'material_app/assets/Images/img_learned_word.svg'
import { LeitnerWordListPageArguments } from 'material_app/models/Arguments/LeitnerWordListPageArguments.ts'
import type { AnalyticsEvent } from 'material_app/repositories/AnalyticsEvents.ts'
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { WordStatusModel } from 'shared/models/LeitnerRootSection.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { boxesAndWords } from '../../components/Leitner/boxesAndWords.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './LeitnerRootWordStateComponent.module.css'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'

/** How many words the user knows, and which of them are hard: each card leads to its words. */
export const LeitnerRootWordStateComponent = ({ section: { items } }: { section: SectionOf<'learning_stats'> }) => (
  <div className={styles.cards}>
    <WordStateCard
      title="learned_word"
      counts={items?.learned_words}
      picture={learned}
      words={{ status: 'knew' }}
      analyticsEvent={['LeitnerRootLearnedWordPressed']}
    />
    <WordStateCard
      title="difficult_word_root"
      counts={items?.difficult_words}
      picture={difficult}
      words={{ is_difficult: true }}
      analyticsEvent={['LeitnerRootDifficultWordPressed']}
    />
  </div>
)

interface CardProps {
  title: TextKey
  /**
   * Undefined for a section without items, and handed on like that to boxesAndWords, which makes
   * the text.
   */
  counts: WordStatusModel | undefined
  /**
   * Drawn with an empty alt, so screen readers pass over it and read only the texts of the card.
   */
  picture: string
  /**
   * Taken from the encoder itself, so a filter that it doesn't accept won't compile here. The two
   * in use are a status of 'knew' and is_difficult.
   */
  words: Parameters<typeof LeitnerWordListPageArguments.toBase64String>[0]
  analyticsEvent: AnalyticsEvent
}

/**
 * The whole card is one link, and 'see_now' is just text in it. For a page at /leitnerRoot the
 * link is /leitnerRoot/leitnerWordList/ and then the encoded filter.
 */
function WordStateCard({ title, counts, picture, words, analyticsEvent }: CardProps) {
  const text = useText()
  const { address } = usePage()
  return (
    <TapTavikComponent
      href={`${pathOf(address)}/leitnerWordList/${LeitnerWordListPageArguments.toBase64String(words)}`}
      analyticsEvent={analyticsEvent}
      borderRadius={16}
      hoverEffect
      className={styles.card}
    >
      <span className={styles.texts}>
        <strong className={styles.title}>{text(title)}</strong>
        <span>{boxesAndWords(text, counts)}</span>
        <span className={styles.more}>
          {text('see_now')}
          <CustomAssetPicture asset="ic_arrow_right2" size={18} />
        </span>
      </span>
      <img src={picture} alt="" className={styles.picture} />
    </TapTavikComponent>
  )
}

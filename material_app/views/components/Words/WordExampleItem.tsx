import type { Example } from 'shared/models/Translate.ts'
import { digits } from 'shared/utils/texts.ts'
import { SelectiveRichText } from '../Texts/SelectiveRichText.tsx'
import styles from './WordExampleItem.module.css'

interface Props {
  index: number
  example: Example
  /** Stands out in the sentence. */
  word: string
  showTranslation: boolean
  /** Cards begin with the English sentence, on whatever page they lie. */
  isOnCard?: boolean
}

/** A numbered English sentence, with its Persian translation where that helps. */
export function WordExampleItem({ index, example: { example, translate }, word, showTranslation, isOnCard }: Props) {
  const translation = showTranslation && translate && (
    <p lang="fa" dir="rtl">
      {translate}
    </p>
  )
  return (
    <div dir={isOnCard ? 'ltr' : undefined} className={styles.example}>
      <span>{isOnCard ? `${index + 1}.` : digits(index + 1, showTranslation ? 'fa' : 'en')}</span>
      <div className={styles.texts}>
        {!isOnCard && translation}
        <div dir="ltr">
          <SelectiveRichText text={example} selectedText={word} highlightColor="var(--surface-tint)" />
        </div>
        {isOnCard && translation}
      </div>
    </div>
  )
}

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
}

/** A numbered English sentence, with its Persian translation where that helps. */
export const WordExampleItem = ({ index, example: { example, translate }, word, showTranslation }: Props) => (
  <div className={styles.example}>
    <span>{digits(index + 1, showTranslation ? 'fa' : 'en')}</span>
    <div className={styles.texts}>
      {showTranslation && translate && (
        <p lang="fa" dir="rtl">
          {translate}
        </p>
      )}
      <div dir="ltr">
        <SelectiveRichText text={example} selectedText={word} highlightColor="var(--surface-tint)" />
      </div>
    </div>
  </div>
)

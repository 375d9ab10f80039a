import type { Ref } from 'react'
import type { Translate } from 'shared/models/Translate.ts'
import { PronunciationComponent } from '../Words/PronunciationComponent.tsx'
import styles from './WordPronunciation.module.css'

interface Props {
  translate: Translate
  ref?: Ref<HTMLDivElement>
}

/** In letters. What is longer is a sentence, which the viewer has just read in the film. */
const longestPhrase = 40

/** The word with its part of speech, and how it sounds. */
export const WordPronunciation = ({ translate: { word, type, pronunciation }, ref }: Props) => (
  <div ref={ref} className={styles.place}>
    <p lang="en" className={styles.word}>
      <strong className={styles.headword} data-long={word.length > longestPhrase || undefined}>
        {word}
      </strong>{' '}
      {type}
    </p>
    <PronunciationComponent word={word} pronunciation={pronunciation} />
  </div>
)

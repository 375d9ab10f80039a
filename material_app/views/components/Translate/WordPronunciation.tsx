import type { Ref } from 'react'
import type { Translate } from 'shared/models/Translate.ts'
import { PronunciationComponent } from '../Words/PronunciationComponent.tsx'
import styles from './WordPronunciation.module.css'

interface Props {
  translate: Translate
  ref?: Ref<HTMLDivElement>
}

/** The word with its part of speech, and how it sounds. */
export const WordPronunciation = ({ translate: { word, type, pronunciation }, ref }: Props) => (
  <div ref={ref} className={styles.place}>
    <p lang="en" className={styles.word}>
      <strong className={styles.headword}>{word}</strong> {type}
    </p>
    <PronunciationComponent word={word} pronunciation={pronunciation} />
  </div>
)

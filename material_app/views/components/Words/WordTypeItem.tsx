import type { TypeWord } from 'shared/models/Translate.ts'
import { PronunciationComponent } from './PronunciationComponent.tsx'
import styles from './WordTypeItem.module.css'

/** One form of a word, such as its plural. */
export const WordTypeItem = ({ type: { word, type, pronunciation } }: { type: TypeWord }) => (
  <div className={styles.form}>
    <p lang="en">
      <span className={styles.word}>{word}</span> {type}
    </p>
    {pronunciation && <PronunciationComponent word={word} pronunciation={pronunciation} />}
  </div>
)

import { languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import styles from './Sentence.module.css'

/** Marks the missing word in the text of a question. */
const gap = '{{WORD}}'

export const withoutGap = (sentence: string): string => sentence.replaceAll(gap, '...')

/** An English or Persian sentence, with a box for each word that is missing. */
export const Sentence = ({ text }: { text: string }) => (
  <p lang={languageOfText(text)} dir={textDirectionOfText(withoutGap(text))} className={styles.sentence}>
    {text.includes(gap) ? text.split(/({{WORD}}|\s+)/).map(pieceOf) : text}
  </p>
)

/** A missing word, another one, or what stands between them. */
function pieceOf(piece: string, place: number) {
  if (!piece.trim()) return piece
  return piece === gap ? (
    <span key={place} className={styles.gap}>
      <span className={styles.spoken}>…</span>
    </span>
  ) : (
    <span key={place} className={styles.word}>
      {piece}
    </span>
  )
}

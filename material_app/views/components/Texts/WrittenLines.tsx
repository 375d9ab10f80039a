import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import styles from './WrittenLines.module.css'

/** What people write below their videos: chapters, links and paragraphs stay apart, and each line runs its own way. */
export const WrittenLines = ({ text }: { text: string }) =>
  text.split(/\r?\n/).map((line, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a line is told by its place
    <span key={place} dir={textDirectionOfText(line)} className={styles.line}>
      {line.trim() || <br />}
    </span>
  ))

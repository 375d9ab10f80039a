import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import type { ReactNode } from 'react'
import styles from './WrittenLines.module.css'

interface Props {
  text: string
  /** Draws a line that needs more than its letters. */
  draw?: (line: string) => ReactNode
}

/** What people write: their chapters, links and paragraphs stay apart, and each line runs its own way. */
export const WrittenLines = ({ text, draw = line => line }: Props) =>
  text
    .trim()
    .split(/\r?\n/)
    .map((line, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a line is told by its place
      <span key={place} dir={textDirectionOfText(line)} className={styles.line}>
        {line.trim() ? draw(line.trim()) : <br />}
      </span>
    ))

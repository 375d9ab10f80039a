import { languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { literally } from 'shared/utils/texts.ts'
import styles from './SelectiveRichText.module.css'

interface Props {
  text: string
  /** A word or a phrase. */
  selectedText: string
  highlightColor: string
  textAlign?: 'start' | 'center' | 'end'
}

/** A sentence in which a word stands out wherever it occurs, also with an ending: "run" in "runs", but not in "brunch". */
export function SelectiveRichText({ text, selectedText, highlightColor, textAlign = 'start' }: Props) {
  const selected = selectedText.trim()
  // Every second part is the word.
  const parts = selected ? text.split(new RegExp(`(?<!\\p{L})(${literally(selected)})`, 'iu')) : [text]
  return (
    <p lang={languageOfText(text)} className={styles.sentence} style={{ textAlign }}>
      <bdi dir={textDirectionOfText(text)}>
        {parts.map((part, index) =>
          index % 2 === 0 ? (
            part
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: the word is told by its place in the sentence
            <b key={index} style={{ color: highlightColor }}>
              {part}
            </b>
          ),
        )}
      </bdi>
    </p>
  )
}

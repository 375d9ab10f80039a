import { languageOfText } from 'material_app/utils/textDirection.ts'
import styles from './SelectiveRichText.module.css'

interface Props {
  text: string
  selectedText: string
  highlightColor: string
  textAlign?: 'start' | 'center' | 'end'
}

/** A sentence in which one word is marked, also where it is part of a longer one. */
export function SelectiveRichText({ text, selectedText, highlightColor, textAlign = 'start' }: Props) {
  const selected = selectedText.toLowerCase()
  return (
    <p lang={languageOfText(text)} className={styles.sentence} style={{ textAlign }}>
      <bdi>
        {text.split(' ').map((word, index) => {
          const isMarked = selected !== '' && word.toLowerCase().includes(selected)
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: a word is told by its place in the sentence
            <span key={index} style={isMarked ? { color: highlightColor } : undefined}>
              {word === selectedText ? <b>{word}</b> : word}{' '}
            </span>
          )
        })}
      </bdi>
    </p>
  )
}

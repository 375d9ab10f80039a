import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import styles from './EmojiText.module.css'

const signs = new Intl.Segmenter(undefined, { granularity: 'grapheme' })

interface Props {
  text: string
  /** Matches one of them. */
  emojiPattern: RegExp
}

/** A text whose emoji are drawn by an emoji font. */
export function EmojiText({ text, emojiPattern }: Props) {
  // Plain letters stay together: joined scripts would fall apart letter by letter.
  const runs: { start: number; text: string; isEmoji: boolean }[] = []
  for (const { segment, index } of signs.segment(text)) {
    const isEmoji = segment.search(emojiPattern) >= 0
    const last = runs.at(-1)
    if (last?.isEmoji === isEmoji) last.text += segment
    else runs.push({ start: index, text: segment, isEmoji })
  }
  return (
    <bdi dir={textDirectionOfText(text)}>
      {runs.map(run =>
        run.isEmoji ? (
          <span key={run.start} className={styles.emoji}>
            {run.text}
          </span>
        ) : (
          run.text
        ),
      )}
    </bdi>
  )
}

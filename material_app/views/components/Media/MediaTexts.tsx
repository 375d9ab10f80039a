import { mediaOf, type ShownMedia } from 'material_app/models/ShownMedia.ts'
import { isMixed, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { MultiColorText } from '../Texts/MultiColorText.tsx'
import styles from './MediaTexts.module.css'
import { type MediaLine, type MediaLineSet, mediaLines } from './mediaLines.ts'
import { titleOf } from './mediaLook.ts'

export interface MediaTextsProps {
  /** Absent while it is still to come. */
  media: ShownMedia | undefined
  /** In place of the media's own title. */
  title?: string
  /** In another language than the title. */
  originalTitle?: string
  /** What kind of thing it is. */
  typeName?: string
  /** What stands below the title: what its place tells of every media, or lines of the caller's own. */
  lines: MediaLineSet | readonly (MediaLine | undefined)[]
}

/** The title of a media over the lines that tell of it. What isn't known takes no line. */
export function MediaTexts({ media, lines, ...props }: MediaTextsProps) {
  const text = useText()
  const language = useLanguage()
  if (!media) return <span className={styles.bars} />
  const { title = titleOf(mediaOf(media)), originalTitle, typeName } = props
  const shown = typeof lines === 'string' ? mediaLines(media, lines, text, language) : lines.flatMap(line => line || [])
  const heading = title && <MultiColorText text={title} maxLines={2} className={styles.title} />
  return (
    <>
      {typeName ? (
        <span className={styles.heading}>
          {heading}
          <span className={styles.typeName}>{typeName}</span>
        </span>
      ) : (
        heading
      )}
      {originalTitle && (
        <span className={styles.original}>
          <MultiColorText text={originalTitle} maxLines={1} className={styles.line} />
        </span>
      )}
      {shown.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a media keep their places
        <Line key={index} line={line} />
      ))}
    </>
  )
}

function Line({ line }: { line: MediaLine }) {
  if (typeof line === 'string') {
    // What is joined of several facts has its directions already.
    const isJoined = line.startsWith('\u2068')
    return (
      <span dir={isJoined ? undefined : textDirectionOfText(line)} data-mixed={isMixed(line)} className={styles.line}>
        {line}
      </span>
    )
  }
  return (
    <span data-mixed={isMixed(`${line.label} ${line.value}`)} className={styles.line}>
      <span className={styles.label}>{line.label} </span>
      <bdi dir={textDirectionOfText(line.value)}>{line.value}</bdi>
    </span>
  )
}

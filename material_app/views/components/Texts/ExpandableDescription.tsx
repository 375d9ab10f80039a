import { isMixed, languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { CSSProperties } from 'react'
import { Pressable } from '../Buttons/Pressable.tsx'
import styles from './ExpandableDescription.module.css'
import { useFolding } from './useFolding.ts'
import { WrittenLines } from './WrittenLines.tsx'

interface Props {
  text: string
  /** The most that an opened one shows, where its whole text stands elsewhere. */
  maxLines?: number
}

/** More letters than any line holds. To lay out thousands of them makes slow phones stutter as a list scrolls. */
const lineful = 500

/** One line of a text, and more of it for those who want to read on. Give it its text as key. */
export function ExpandableDescription({ text: given, maxLines }: Props) {
  const text = useText()
  const { words, isOpen, isLong, toggle } = useFolding()
  const description = given.trim()
  if (!description) return null
  return (
    <div dir={textDirectionOfText(description)} className={styles.description} data-open={isOpen || undefined}>
      <p
        ref={words}
        lang={languageOfText(description)}
        className={styles.text}
        data-mixed={isMixed(description)}
        style={{ '--lines': isOpen ? (maxLines ?? 'none') : 1 } as CSSProperties}
      >
        {isOpen ? <WrittenLines text={description} /> : description.replace(/\s+/g, ' ').slice(0, lineful)}
      </p>
      {isLong && (
        <Pressable onPress={toggle} isUnfolded={isOpen} className={styles.toggle}>
          {text(isOpen ? 'less' : 'more')}
        </Pressable>
      )}
    </div>
  )
}

import { languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { Pressable } from '../Buttons/Pressable.tsx'
import { useScrollArea } from '../Pages/ScrollArea.tsx'
import styles from './ExpandableDescription.module.css'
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
  const scrollArea = useScrollArea()
  const place = useRef<HTMLDivElement>(null)
  const line = useRef<HTMLParagraphElement>(null)
  const [isOpen, setOpen] = useState(false)
  const [isCut, setCut] = useState(false)
  useEffect(() => {
    if (!line.current || isOpen) return
    const { current } = line
    const observer = new ResizeObserver(() => setCut(current.scrollHeight > current.clientHeight + 1))
    observer.observe(current)
    return () => observer.disconnect()
  }, [isOpen])
  const toggle = () => {
    const end = () => place.current?.getBoundingClientRect().bottom ?? 0
    const before = end()
    flushSync(() => setOpen(!isOpen))
    // Whoever folds a long text finds its row again: what was pressed stays under the finger.
    if (isOpen) scrollArea.current?.scrollBy(0, end() - before)
  }
  const description = given.trim()
  if (!description) return null
  return (
    <div
      ref={place}
      dir={textDirectionOfText(description)}
      className={styles.description}
      data-open={isOpen || undefined}
    >
      <p
        ref={line}
        lang={languageOfText(description)}
        className={styles.text}
        style={{ WebkitLineClamp: isOpen ? (maxLines ?? 'none') : 1 }}
      >
        {isOpen ? <WrittenLines text={description} /> : description.replace(/\s+/g, ' ').slice(0, lineful)}
      </p>
      {(isCut || isOpen) && (
        <Pressable onPress={toggle} isUnfolded={isOpen} className={styles.toggle}>
          {text(isOpen ? 'less' : 'more')}
        </Pressable>
      )}
    </div>
  )
}

/*
 * Shows a text at the height its styles allow, with a toggle only if something is hidden or the
 * text is open. While it is closed, an observer keeps isCut in step with the size of the
 * paragraph.
 */
import { languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useRef, useState } from 'react'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import styles from './ExpandableDescription.module.css'

/** One line of a text, and more of it for those who want to read on. */
export function ExpandableDescription({ children }: { children: string }) {
  const text = useText()
  const line = useRef<HTMLParagraphElement>(null)
  const [isOpen, setOpen] = useState(false)
  const [isCut, setCut] = useState(false)
  useEffect(() => {
    // An open text hides nothing, so measuring it would clear isCut. The last closed result is
    // kept until closing starts the observer again.
    if (!line.current || isOpen) return
    const { current } = line
    // One pixel is allowed for rounding: 41 against 40 is not cut, 42 is.
    const observer = new ResizeObserver(() => setCut(current.scrollHeight > current.clientHeight + 1))
    observer.observe(current)
    return () => observer.disconnect()
  }, [isOpen])
  return (
    <div className={styles.description} data-open={isOpen || undefined}>
      <p ref={line} dir={textDirectionOfText(children)} lang={languageOfText(children)} className={styles.text}>
        {children}
      </p>
      {(isCut || isOpen) && (
        <Pressable onPress={() => setOpen(!isOpen)} className={styles.toggle}>
          {text(isOpen ? 'less' : 'more')}
        </Pressable>
      )}
    </div>
  )
}

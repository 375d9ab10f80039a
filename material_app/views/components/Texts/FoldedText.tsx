import { useText } from 'material_app/utils/texts.ts'
import { type HTMLAttributes, useLayoutEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { Pressable } from '../Buttons/Pressable.tsx'
import styles from './FoldedText.module.css'

interface Props extends HTMLAttributes<HTMLDivElement> {
  /** How many of them everybody sees. */
  lines: number
}

/** A text of any length: what stands below it stays within reach, and those who want to read on unfold it. */
export function FoldedText({ lines, children, ...place }: Props) {
  const text = useText()
  const words = useRef<HTMLParagraphElement>(null)
  const [isOpen, setOpen] = useState(false)
  const [isCut, setCut] = useState(false)
  // Before it is drawn: what stands below must not jump.
  useLayoutEffect(() => {
    const { current } = words
    if (!current || isOpen) return
    const measure = () => setCut(current.scrollHeight > current.clientHeight + 1)
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(current)
    return () => observer.disconnect()
  }, [isOpen])
  const toggle = () => {
    flushSync(() => setOpen(!isOpen))
    // Who has read to its end would stand far below what is left of it.
    if (isOpen) words.current?.scrollIntoView({ block: 'nearest' })
  }
  return (
    <div {...place}>
      <p ref={words} className={isOpen ? undefined : styles.folded} style={{ WebkitLineClamp: lines }}>
        {children}
      </p>
      {(isCut || isOpen) && (
        <Pressable onPress={toggle} isUnfolded={isOpen} className={styles.toggle}>
          {text(isOpen ? 'less' : 'more')}
        </Pressable>
      )}
    </div>
  )
}

import { useLanguage, useText } from 'material_app/utils/texts.ts'
import type { CSSProperties, HTMLAttributes } from 'react'
import { Pressable } from '../Buttons/Pressable.tsx'
import styles from './FoldedText.module.css'
import { useFolding } from './useFolding.ts'

interface Props extends HTMLAttributes<HTMLDivElement> {
  /** How many of them everybody sees. */
  lines: number
  /** That of `cutText`, as is its `dir`. */
  'data-mixed'?: true | undefined
}

/** A text of any length: what stands below it stays within reach, and those who want to read on unfold it. */
export function FoldedText({ lines, children, 'data-mixed': mixed, ...place }: Props) {
  const text = useText()
  const language = useLanguage()
  const { words, isOpen, isLong, toggle } = useFolding()
  return (
    <div {...place}>
      <p
        ref={words}
        className={isOpen ? styles.open : styles.folded}
        data-mixed={mixed}
        style={{ '--lines': lines } as CSSProperties}
      >
        {children}
      </p>
      {isLong && (
        <Pressable onPress={toggle} isUnfolded={isOpen} className={styles.toggle}>
          {/* The text may be in another one. */}
          <span lang={language}>{text(isOpen ? 'less' : 'more')}</span>
        </Pressable>
      )}
    </div>
  )
}

import '@fontsource/rufina/latin-700.css'
import { cssColor } from 'material_app/styles/colors.ts'
import type { CSSProperties } from 'react'
import { wordColors } from './coverColors.ts'
import styles from './covers.module.css'

interface Props {
  /** The word's id, which decides about the colours. */
  value: number
  word?: string
  padding?: CSSProperties['padding']
}

/** The picture of a word that has none: its first letter. Fills its place. */
export function WordPlaceHolder({ value, word = '', padding = '10px 0 0' }: Props) {
  const { letters, background } = wordColors(value)
  const [first = ''] = word
  return (
    <span
      dir="ltr"
      lang="en"
      aria-hidden="true"
      className={`${styles.cover} ${styles.word}`}
      style={{ color: cssColor(letters), background: cssColor(background) }}
    >
      <span style={{ padding }}>{first.toUpperCase()}.</span>
    </span>
  )
}

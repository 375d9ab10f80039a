import { languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import type { ReactNode } from 'react'
import styles from './CustomPlaceHolder.module.css'

interface Props {
  /** Takes the place of the grey picture. */
  placeholder?: ReactNode
  text?: string
}

/** Stands where a picture is missing. Fills its place. */
export function CustomPlaceHolder({ placeholder, text }: Props) {
  if (placeholder) return placeholder
  return (
    <span className={styles.picture} aria-hidden="true">
      <svg className={styles.curve} viewBox="0 0 1 1" preserveAspectRatio="none" aria-hidden="true">
        <path d="M1 0Q1 1 0 1V0z" />
      </svg>
      {text && (
        <span lang={languageOfText(text)} className={styles.text}>
          <bdi dir={textDirectionOfText(text)}>{text}</bdi>
        </span>
      )}
    </span>
  )
}

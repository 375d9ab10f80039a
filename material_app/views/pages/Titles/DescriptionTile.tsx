/*
 * Draws a heading with a colon and a text below it. Direction and language are taken from the text
 * itself and not from the language of the app, since a description may be written in another one.
 */
import { languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import type { CSSProperties } from 'react'
import { SkeletonContent } from '../../components/Loading/SkeletonContent.tsx'
import { WrittenLines } from '../../components/Texts/WrittenLines.tsx'
import styles from './DescriptionTile.module.css'

interface Props {
  title: string
  value: string
  isLoading: boolean
  /** How many grey lines stand for the text while it loads. */
  skeletonLines: number
}

/** A titled text of the detail pages. */
export function DescriptionTile({ title, value, isLoading, skeletonLines }: Props) {
  // The count reaches the stylesheet as a custom property, a name that React's style type does not
  // know, hence the cast.
  const lines = <div className={styles.lines} style={{ '--lines': skeletonLines } as CSSProperties} />
  return (
    <section className={styles.tile}>
      <h3 className={styles.title}>{title}:</h3>
      <SkeletonContent isLoading={isLoading} skeleton={lines}>
        <p dir={textDirectionOfText(value)} lang={languageOfText(value)} className={styles.value}>
          <WrittenLines text={value} />
        </p>
      </SkeletonContent>
    </section>
  )
}

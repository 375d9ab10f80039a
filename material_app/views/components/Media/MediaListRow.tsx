import type { ReactNode } from 'react'
import { type Photo, photoUrlForRatio } from 'shared/models/Photo.ts'
import { nameInitials } from '../../../utils/nameInitials.ts'
import { useResponsiveValue, useScreen } from '../../../utils/responsive.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomNetworkImage } from '../Pictures/CustomNetworkImage.tsx'
import styles from './MediaListRow.module.css'

interface Props {
  title: string | undefined
  /** The facts below the title. What is absent takes no line. */
  lines: readonly ReactNode[]
  photos: readonly Photo[] | undefined
  /** Where a tap leads. Without it the row only tells. */
  href?: string
  /** The share that has been watched, from 0 to 1. */
  progress?: number
  mediaLevel?: string
  /** There is more than one video behind it. */
  isStacked?: boolean
}

const pictureHeights = { mobile: 84, tablet: 100, desktop: 110 }

/** A row of a list of media: a wide picture beside lines of text. */
export function MediaListRow({ title, lines, photos, href, progress, mediaLevel, isStacked }: Props) {
  const { kind } = useScreen()
  const height = useResponsiveValue(pictureHeights)
  const content = (
    <>
      <CustomNetworkImage
        url={photoUrlForRatio(photos, 'horizontal', kind)}
        ratioType="horizontal"
        width={kind === 'mobile' ? 149 : 179}
        height={isStacked ? height + 8 : height}
        placeholderText={nameInitials(title)}
        {...{ progress, mediaLevel, isStacked }}
      />
      <span className={styles.facts}>
        <strong className={styles.title}>{title}</strong>
        {lines.filter(Boolean).map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a row keep their places
          <span key={index} className={styles.line}>
            {line}
          </span>
        ))}
      </span>
    </>
  )
  if (href === undefined) return <div className={styles.row}>{content}</div>
  return (
    <TapTavikComponent href={href} borderRadius={4} className={styles.row}>
      {content}
    </TapTavikComponent>
  )
}

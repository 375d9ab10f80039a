import type { ShownMedia } from 'material_app/models/ShownMedia.ts'
import { useLanguage } from 'material_app/utils/texts.ts'
import type { CSSProperties, ReactNode } from 'react'
import { digits } from 'shared/utils/texts.ts'
import { StrokeText } from '../Texts/StrokeText.tsx'
import styles from './MediaCard.module.css'
import { MediaLink, type MediaLinkProps } from './MediaLink.tsx'
import { MediaPicture, type PictureLook } from './MediaPicture.tsx'
import { MediaRatings } from './MediaRatings.tsx'
import { MediaTexts, type MediaTextsProps } from './MediaTexts.tsx'
import { useMarked } from './useMarked.ts'

interface Props extends Partial<Omit<MediaTextsProps, 'media'>>, MediaLinkProps {
  /** Absent while it is still to come: the card keeps its place. */
  media: ShownMedia | undefined
  look?: PictureLook
  /** Its place among the best, drawn large beside the title. */
  rank?: number
  ratings?: 'below' | 'beside'
  /** Over the upper corner of the picture. */
  badge?: ReactNode
  /** Not the current one of its row. */
  isDimmed?: boolean
  /** By default only films show how much of them has been watched. */
  showsProgress?: boolean
  /** The texts stand in the middle, as they always do below a round picture. */
  isCentered?: boolean
  width?: CSSProperties['width']
}

/** A picture of a media over a few lines of text. It leads to the media's page, if it has one. */
export function MediaCard({ look = 'tall', lines = [], rank, ratings, ...props }: Props) {
  const language = useLanguage()
  const media = useMarked(props.media)
  return (
    <div
      className={styles.card}
      data-look={look}
      data-dimmed={props.isDimmed || undefined}
      data-centered={(props.isCentered ?? look === 'round') || undefined}
      style={{ width: props.width }}
    >
      <MediaLink
        media={media}
        href={props.href}
        opens={props.opens}
        onPress={props.onPress}
        analyticsEvent={props.analyticsEvent}
        rank={rank}
        className={styles.content}
      >
        <MediaPicture media={media} look={look} badge={props.badge} showsProgress={props.showsProgress} />
        <span className={styles.texts}>
          {rank !== undefined && (
            <StrokeText
              text={digits(rank, language)}
              strokeColor="var(--hint)"
              strokeWidth={2}
              className={styles.rank}
            />
          )}
          {ratings === 'beside' && <MediaRatings media={media} at="beside" />}
          <span className={styles.lines}>
            <MediaTexts media={media} title={props.title} lines={lines} />
            {ratings === 'below' && <MediaRatings media={media} at="below" />}
          </span>
        </span>
      </MediaLink>
    </div>
  )
}

import type { CSSProperties, ReactNode } from 'react'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { digits } from 'shared/utils/texts.ts'
import { mediaOf, type ShownMedia } from '../../../models/ShownMedia.ts'
import { isBuilt } from '../../../router/navigation.ts'
import { mediaAddress } from '../../../router/openPages.ts'
import { usePage } from '../../../router/PageHost.tsx'
import { useLanguage } from '../../../utils/texts.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { StrokeText } from '../Texts/StrokeText.tsx'
import styles from './MediaCard.module.css'
import { MediaPicture, type PictureLook } from './MediaPicture.tsx'
import { MediaRatings } from './MediaRatings.tsx'
import { MediaTexts, type MediaTextsProps } from './MediaTexts.tsx'
import { useMarked } from './useMarked.ts'

interface Props extends Partial<Omit<MediaTextsProps, 'media'>> {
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
  /** Where it leads, if not to the page of the media; null: nowhere. */
  href?: string | null
  /** Heard before the page opens. */
  onPress?: () => void
  /** Sent on every press, with what was pressed. */
  analyticsEvent?: string
  width?: CSSProperties['width']
}

/** A picture of a media over a few lines of text. It leads to the media's page as soon as there is one. */
export function MediaCard({ look = 'tall', lines = [], rank, ratings, ...props }: Props) {
  const { address } = usePage()
  const language = useLanguage()
  const media = useMarked(props.media)
  const href = props.href === undefined && media ? mediaAddress(address, media) : props.href
  const content = (
    <>
      <MediaPicture media={media} look={look} badge={props.badge} showsProgress={props.showsProgress} />
      <span className={styles.texts}>
        {rank !== undefined && (
          <StrokeText text={digits(rank, language)} strokeColor="var(--hint)" strokeWidth={2} className={styles.rank} />
        )}
        {media ? (
          <>
            {ratings === 'beside' && <MediaRatings media={media} at="beside" />}
            <span className={styles.lines}>
              <MediaTexts media={media} title={props.title} lines={lines} />
              {ratings === 'below' && <MediaRatings media={media} at="below" />}
            </span>
          </>
        ) : (
          <span className={styles.bars} />
        )}
      </span>
    </>
  )
  const isLink = media && href && isBuilt(href)
  return (
    <div
      className={styles.card}
      data-look={look}
      data-dimmed={props.isDimmed || undefined}
      data-centered={(props.isCentered ?? look === 'round') || undefined}
      style={{ width: props.width }}
    >
      {isLink ? (
        <TapTavikComponent
          href={href}
          onTap={props.onPress}
          analyticsEvent={props.analyticsEvent}
          analyticsParameters={{ ...nameOf(media), ...(rank === undefined ? undefined : { rank: String(rank) }) }}
          borderRadius={8}
          className={styles.content}
        >
          {content}
        </TapTavikComponent>
      ) : (
        <span className={styles.content}>{content}</span>
      )}
    </div>
  )
}

/** What events call a media. */
function nameOf(media: ShownMedia) {
  const { mediaId, type } = mediaInfo(mediaOf(media))
  const ownType = 'type' in media ? media.type : type === 'episode' ? 'series' : type
  return { item_id: String(mediaId), item_type: ownType ?? 'unknown' }
}

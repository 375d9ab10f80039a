import { mediaOf, type ShownMedia } from 'material_app/models/ShownMedia.ts'
import type { ReactNode } from 'react'
import { MediaActions } from './MediaActions.tsx'
import { MediaLink, type MediaLinkProps } from './MediaLink.tsx'
import styles from './MediaListRow.module.css'
import { MediaPicture } from './MediaPicture.tsx'
import { MediaTexts, type MediaTextsProps } from './MediaTexts.tsx'
import { SmallVideo } from './SmallVideo.tsx'
import { useMarked } from './useMarked.ts'

interface Props extends MediaLinkProps, Partial<Omit<MediaTextsProps, 'media'>> {
  /** Absent while it is still to come: the row keeps its place. */
  media: ShownMedia | undefined
  /** Its marks lie on the picture, and stand with all else that can be done in a menu. */
  hasActions?: boolean
  /** That of its picture. */
  look?: 'wide' | 'tall' | 'square'
  /** The address of a video that plays in the picture, a minute of it and without a sound. */
  preview?: string
  /** On the page of its series or channel. */
  isAmongParts?: boolean
  /** What stands below the facts, beside the picture. */
  belowFacts?: ReactNode
  /** What can be done with it, at the end of the row. */
  trailing?: ReactNode
  /** What stands below picture and facts, such as a description. */
  children?: ReactNode
}

/** A row of a list of media: a wide picture beside lines of text. The whole of it leads to the media's page. */
export function MediaListRow(props: Props) {
  const { media: given, title, originalTitle, typeName, lines = 'listed', ...more } = props
  const { hasActions, look = 'wide', preview, isAmongParts, belowFacts, trailing, children, ...link } = more
  const media = useMarked(given)
  const picture = <MediaPicture media={media} look={look} name={title} showsProgress isAmongParts={isAmongParts} />
  return (
    <div className={styles.row}>
      <div className={styles.head}>
        <span className={styles.picture} data-look={look}>
          {preview ? (
            <SmallVideo address={preview} isExcerpt>
              {picture}
            </SmallVideo>
          ) : (
            picture
          )}
          {media && hasActions && (
            <span className={styles.marks}>
              <MediaActions media={mediaOf(media)} look="chips" />
            </span>
          )}
        </span>
        <div className={styles.texts}>
          <MediaLink media={media} {...link} className={styles.facts}>
            <MediaTexts media={media} {...{ title, originalTitle, typeName, lines }} />
          </MediaLink>
          {belowFacts}
        </div>
        {media && (hasActions || trailing) && (
          <span className={styles.menu}>{trailing ?? <MediaActions media={mediaOf(media)} look="menu" />}</span>
        )}
      </div>
      {children && <div className={styles.more}>{children}</div>}
    </div>
  )
}

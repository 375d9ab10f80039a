/*
 * Draws one card that changes with its place in the row. An upright picture is there as soon as
 * the media is, a wide one joins it while the card is near, and the texts and ratings come with
 * the selection. Which picture is seen is left to the style sheet, through `data-selected`.
 */
import { mediaOf, type ShownMedia } from 'material_app/models/ShownMedia.ts'
import { nameInitials } from 'material_app/utils/nameInitials.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { MediaLink, type MediaLinkProps } from '../../components/Media/MediaLink.tsx'
import { MediaRatings } from '../../components/Media/MediaRatings.tsx'
import { MediaTexts, type MediaTextsProps } from '../../components/Media/MediaTexts.tsx'
import { photosOf, titleOf } from '../../components/Media/mediaLook.ts'
import { useMarked } from '../../components/Media/useMarked.ts'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import styles from './WhatsNewSliderItem.module.css'

/**
 * The row counts a card as near up to two places from the selected one, itself included: with 4
 * selected, these are 2 to 6. A selected card therefore has its wide picture too.
 */
interface Props extends MediaLinkProps {
  /** Absent while it is still to come. */
  media: ShownMedia | undefined
  lines?: MediaTextsProps['lines']
  isSelected: boolean
  /** It may be selected next: its wide picture loads already. */
  isNear: boolean
}

/** A card of a `SelectionRow`: upright and silent, until it is selected and tells more below a wide picture. */
export function WhatsNewSliderItem({ media: given, lines = 'summary', isSelected, isNear, ...link }: Props) {
  const { kind: screen } = useScreen()
  const media = useMarked(given)
  // Pictures and label are drawn from `shown`, while the link, texts and ratings take `media` as
  // `useMarked` returned it. Both are undefined while the item is still to come.
  const shown = media && mediaOf(media)
  // Both pictures have the same height, so the card doesn't grow taller by the exchange of one for
  // the other. The initials stand in as placeholder text.
  const picture = (ratio: 'vertical' | 'horizontal', media: Media) => (
    <CustomNetworkImage
      url={photoUrlForRatio(photosOf(media), ratio, screen)}
      ratioType={ratio}
      width="100%"
      height={188}
      borderRadius={8}
      placeholderText={nameInitials(titleOf(media))}
      mediaLevel={mediaInfo(media).level}
      isStacked={media.kind !== 'movie'}
    />
  )
  // A card that isn't selected has no texts, so its link is labelled with the title; a selected
  // one is named by what it shows. Label and class come after the spread, so a caller can't
  // replace them.
  return (
    <MediaLink
      media={media}
      {...link}
      semanticLabel={isSelected || !shown ? undefined : titleOf(shown)}
      className={styles.card}
    >
      <span className={styles.pictures} data-selected={isSelected || undefined}>
        {shown && picture('vertical', shown)}
        {shown && isNear && (
          <span aria-hidden className={styles.wide}>
            {picture('horizontal', shown)}
          </span>
        )}
      </span>
      {isSelected && media && (
        <span className={styles.details}>
          <MediaTexts media={media} lines={lines} />
          <MediaRatings media={media} at="below" />
        </span>
      )}
    </MediaLink>
  )
}

/*
 * Shows the new titles in a ring that moves on by itself, each as an upright cover inside a link.
 * The pager tells each item whether it is the current one, and `Arrival` passes this on so that
 * just the current cover shows its caption. While the data is absent, an empty tall picture holds
 * each place.
 */
import { isOfKnownKind } from 'material_app/models/ShownMedia.ts'
import { titleAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import type { TopNewMedia } from 'shared/models/HomeItems.ts'
import { MediaLink } from '../../components/Media/MediaLink.tsx'
import { MediaPicture } from '../../components/Media/MediaPicture.tsx'
import { Pager } from '../../components/Media/Pager.tsx'
import { CoverPicture } from './CoverPicture.tsx'
import type { SectionProps } from './SectionProps.ts'
import styles from './sections.module.css'
import { TopNewSliderShadow } from './TopNewSliderShadow.tsx'

/** The newest titles. */
export const TopNewArrivalsSlider = ({ data, title, events }: SectionProps<'top_new_arrivals'>) => (
  <Pager items={data} label={title} share={0.5} isRing isLeftToRight movesOnAfter={7} effect="tilt">
    {(media, isCurrent) =>
      media ? (
        <Arrival media={media} isCurrent={isCurrent} onPress={() => events.press(media)} />
      ) : (
        <MediaPicture media={undefined} look="tall" />
      )
    }
  </Pager>
)

/**
 * `media` is required here, because the pager's callback draws the empty places itself.
 */
interface ArrivalProps {
  media: TopNewMedia
  isCurrent: boolean
  onPress: () => void
}

/**
 * The caption of a cover that isn't current is inert and so hidden from screen readers, which is
 * why the link then carries the title as its label. The current cover leaves the label out, as its
 * caption can be read.
 */
function Arrival({ media, isCurrent, onPress }: ArrivalProps) {
  const { address } = usePage()
  return (
    <MediaLink
      media={media}
      // New titles that don't name their kind are films.
      href={isOfKnownKind(media) ? undefined : titleAddress(address, 'movie', media.id ?? 0)}
      semanticLabel={isCurrent ? undefined : media.title}
      analyticsEvent="top_new_arrivals_slider_item_tap"
      onPress={onPress}
      className={styles.arrival}
    >
      <CoverPicture photos={media.photos} ratio="vertical" title={media.title ?? ''} level={media.level}>
        <TopNewSliderShadow visible={isCurrent} media={media} isLoading={false} />
      </CoverPicture>
    </MediaLink>
  )
}

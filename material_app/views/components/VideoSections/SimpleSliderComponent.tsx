import { mediaFinderAddress, titleAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import type { SimpleSliderItem } from 'shared/models/SimpleSliderItem.ts'
import { MediaCard } from '../Media/MediaCard.tsx'
import { MediaRow } from '../Media/MediaRow.tsx'
import { SliderItemSkeleton } from '../Skeletons/SliderItemSkeleton.tsx'
import type { VideoSectionProps } from './videoSections.ts'

/** A shorter row shows everything itself. */
const longRow = 4

/** A row of titles. Where all of the page are of one kind, a long one leads to its full list. */
export function SimpleSliderComponent({ data, title, section, kind }: VideoSectionProps<'simple_slider'>) {
  const { address } = usePage()
  if (!data) return <SliderItemSkeleton type={kind} />
  const hasFullList = kind && section?.more_url && data.length >= longRow
  return (
    <MediaRow title={title} items={data} href={hasFullList ? mediaFinderAddress(address, section, kind) : undefined}>
      {(item: SimpleSliderItem | undefined) => (
        <MediaCard
          media={item}
          look={kind === 'stream' ? 'square' : 'tall'}
          lines="poster"
          analyticsEvent="VideoListSimpleSliderItemPressed"
          href={kind && item && titleAddress(address, kind, item.id)}
        />
      )}
    </MediaRow>
  )
}

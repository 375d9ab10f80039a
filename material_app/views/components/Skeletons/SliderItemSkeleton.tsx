import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import { MediaCard } from '../Media/MediaCard.tsx'
import { MediaRow } from '../Media/MediaRow.tsx'

/** A row whose titles are still to come: square pictures for channels, upright ones for all others. */
export const SliderItemSkeleton = ({ type }: { type?: PlaylistItemType }) => (
  <MediaRow items={undefined}>
    {() => <MediaCard media={undefined} look={type === 'stream' ? 'square' : 'tall'} lines="poster" />}
  </MediaRow>
)

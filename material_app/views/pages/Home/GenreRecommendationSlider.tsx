/*
 * Draws one row of film cards per genre, under the genre's title and icon, with a link to the
 * finder where the genre has a more_url. Before the data is there, empty genres take the same path
 * and give rows without title, films or link.
 */
import { mediaFinderAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import type { GenresItem } from 'shared/models/HomeItems.ts'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { GenreIcon } from './GenreIcon.tsx'
import type { SectionProps } from './SectionProps.ts'

/**
 * Stands in only for undefined data: an empty list from outside draws no rows at all.
 */
const toCome: readonly (GenresItem | undefined)[] = [undefined, undefined]

/** A row of films for each genre. */
export function GenreRecommendationSlider({
  data = toCome,
  events,
}: Omit<SectionProps<'genres'>, 'data'> & { data?: typeof toCome }) {
  const { address } = usePage()
  return data.map((genre, index) => {
    // A genre still to come has no id, so its index, 0 or 1, serves as the key.
    const { id = index, title = '', more_url } = genre ?? {}
    const section = { title, more_url, is_top_rated: false }
    return (
      <MediaRow
        key={id}
        title={title}
        icon={<GenreIcon icon={genre?.icon} />}
        items={genre?.items}
        href={more_url ? mediaFinderAddress(address, section, 'movie') : undefined}
        onPress={() => events.openList(title)}
      >
        {film => (
          <MediaCard
            media={film}
            lines="poster"
            showsProgress={false}
            analyticsEvent="TopRatedSliderItemV2Pressed"
            onPress={() => film && events.press(film, title)}
          />
        )}
      </MediaRow>
    )
  })
}

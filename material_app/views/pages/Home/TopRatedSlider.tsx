/*
 * Draws the rated groups as rows whose cards change from row to row. The place of a row among the
 * shown groups picks one of the `looks`, and each look takes the same `CardProps`, so they can be
 * exchanged freely. A press reaches `events.press` once the item is there.
 */
import type { SimpleSliderItem } from 'shared/models/SimpleSliderItem.ts'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import type { SectionProps } from './SectionProps.ts'
import { SectionRow, shownGroups } from './SectionRow.tsx'

interface CardProps {
  item: SimpleSliderItem | undefined
  index: number
  group: string | undefined
  onPress: () => void
}

/**
 * The item's own rank goes before its place in the row: an item ranked 57 shows 57 even when it
 * comes first, while an unranked first item shows 0 + 1 = 1.
 */
const Ranked = ({ item, index, onPress }: CardProps) => (
  <MediaCard
    media={item}
    look="wide"
    lines="ranked"
    ratings="below"
    rank={item?.imdb_top_250_rank ?? index + 1}
    analyticsEvent="TopRatedSliderItemPressed"
    onPress={onPress}
  />
)

const Poster = ({ item, group, onPress }: CardProps) => (
  <MediaCard
    media={item}
    lines={group === 'oscar_and_award_winners' ? 'winner' : 'poster'}
    analyticsEvent="TopRatedSliderItemV2Pressed"
    onPress={onPress}
  />
)

const Rated = ({ item, onPress }: CardProps) => (
  <MediaCard
    media={item}
    look="wide"
    lines="year"
    ratings="beside"
    analyticsEvent="TopRatedSliderItemV3Pressed"
    onPress={onPress}
  />
)

/** One after the other, so that no two rows below each other look the same. */
const looks = [Ranked, Poster, Rated, Poster]

export const TopRatedSlider = ({ data, events }: SectionProps<'top_rated'>) =>
  shownGroups(data).map((group, row) => {
    // Rows are counted after `shownGroups` has dropped the empty ones, so the alternation has no
    // gaps. Row 4 gives 4 % 4 = 0 and starts again with `Ranked`; row 5 gives 1, a `Poster`. The
    // remainder stays within the list, so the fallback serves the type checker.
    const Card = looks[row % looks.length] ?? Poster
    return (
      <SectionRow key={group?.name ?? row} section="top_rated" group={group} events={events}>
        {(item, index) => (
          <Card item={item} index={index} group={group?.name} onPress={() => item && events.press(item)} />
        )}
      </SectionRow>
    )
  })

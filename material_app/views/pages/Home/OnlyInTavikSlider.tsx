import { MediaCard } from '../../components/Media/MediaCard.tsx'
import type { SectionProps } from './SectionProps.ts'
import { SectionRow, shownGroups } from './SectionRow.tsx'

/** A shorter row shows everything itself. */
const longRow = 9

/** Videos made for the app, a row for each playlist. */
export const OnlyInTavikSlider = ({ data, events }: SectionProps<'only_in_tavik'>) =>
  shownGroups(data).map((group, row) => (
    <SectionRow
      key={group?.name ?? row}
      section="only_in_tavik"
      group={group}
      events={events}
      hasFullList={(group?.items?.length ?? 0) >= longRow}
      gap={16}
    >
      {video => (
        <MediaCard
          media={video}
          look="wide"
          lines="ownVideo"
          width={300}
          analyticsEvent="OnlyInTavikSliderItemPressed"
          onPress={() => video && events.press(video)}
        />
      )}
    </SectionRow>
  ))

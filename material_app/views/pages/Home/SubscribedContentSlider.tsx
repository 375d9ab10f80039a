/*
 * Draws a row for each group that `shownGroups` lets through, and picks the card by the name of
 * the group. A series is turned into a slider item first, and that item is both what the card
 * opens and what `events.press` is told.
 */
import { sliderItemFromSubscribedContent } from 'shared/models/SimpleSliderItem.ts'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import type { SectionProps } from './SectionProps.ts'
import { SectionRow, shownGroups } from './SectionRow.tsx'

/** What is new in the series and channels that the user follows. */
export function SubscribedContentSlider({ data, events }: SectionProps<'subscribed_content'>) {
  return shownGroups(data).map((group, row) => (
    <SectionRow key={group?.name ?? row} section="subscribed_content" group={group} events={events}>
      {media => {
        // A series opens at its new episode.
        const opened = media?.kind === 'series' ? sliderItemFromSubscribedContent(media) : media
        // The group named `channels` gets wide cards that open the media itself. Every other group
        // gets posters, and so do the two placeholder rows, whose group is undefined.
        return group?.name === 'channels' ? (
          <MediaCard
            media={media}
            look="wide"
            lines="news"
            analyticsEvent="SubscribedContentChannelItemHorizontalPressed"
            onPress={() => media && events.press(media)}
          />
        ) : (
          <MediaCard
            media={media}
            lines="poster"
            opens={opened}
            analyticsEvent="TopRatedSliderItemV2Pressed"
            onPress={() => opened && events.press(opened)}
          />
        )
      }}
    </SectionRow>
  ))
}

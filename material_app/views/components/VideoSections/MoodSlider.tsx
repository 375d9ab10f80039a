/*
 * Shows mood films as cards in a ring-shaped pager, where the cards beside the current one are
 * dimmed. The genre decides two things: it becomes the card's title, and a press is logged where
 * there is one. `WatchItYetSlider` reuses this view for plain films and turns the dots off.
 */
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import type { MoodItem } from 'shared/models/HomeItems.ts'
import { MediaCard } from '../Media/MediaCard.tsx'
import { Pager } from '../Media/Pager.tsx'

interface Props {
  title: string
  /** Absent while they are still to come. */
  data: readonly MoodItem[] | undefined
  /**
   * Counts as true when left out, so a long list has to switch the dots off itself.
   */
  hasDots?: boolean
}

/** A film for every mood. */
export const MoodSlider = ({ data, title, hasDots = true }: Props) => (
  <Pager items={data} label={title} share={0.34} isRing hasDots={hasDots} movesOnAfter={5} effect="shrink">
    {(mood, isCurrent) => (
      <MediaCard
        media={mood?.movie}
        // Films that are only suggested come without a mood.
        title={mood?.genre || undefined}
        width="100%"
        isCentered
        isDimmed={!isCurrent}
        showsProgress={false}
        onPress={() =>
          mood?.genre &&
          PostHogAnalyticsEventRepository.logEvent('VideoRootMoodItemPressed', {
            mood_id: String(mood.movie.id ?? ''),
            mood_name: mood.movie.title ?? '',
          })
        }
      />
    )}
  </Pager>
)

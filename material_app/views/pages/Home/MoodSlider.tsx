import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { Pager } from '../../components/Media/Pager.tsx'
import type { SectionProps } from './SectionProps.ts'

/** A film for every mood. */
export const MoodSlider = ({ data, title }: SectionProps<'moods'>) => (
  <Pager items={data} label={title} share={0.34} isRing hasDots movesOnAfter={5} effect="shrink">
    {(mood, isCurrent) => (
      <MediaCard
        media={mood?.movie}
        title={mood?.genre}
        width="100%"
        isCentered
        isDimmed={!isCurrent}
        onPress={() =>
          PostHogAnalyticsEventRepository.logEvent('VideoRootMoodItemPressed', {
            mood_id: String(mood?.movie.id ?? ''),
            mood_name: mood?.movie.title ?? '',
          })
        }
      />
    )}
  </Pager>
)

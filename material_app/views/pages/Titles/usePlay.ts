import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { playMedia } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import type { Movie } from 'shared/models/Movie.ts'
import type { Episode } from 'shared/models/Series.ts'
import type { StreamVideo } from 'shared/models/StreamVideo.ts'

type Playable = Movie | Episode | StreamVideo

/** Where events find a title. */
function boxOf(media: Playable) {
  const { id } = media
  if (media.kind === 'movie') return { media_type: 'movie', media_id: id } as const
  if (media.kind === 'episode') {
    return { media_type: 'series', media_id: media.series_id, season_id: media.season_id, episode_id: id } as const
  }
  const { channel_id, playlist_id } = media
  return { media_type: 'stream', media_id: channel_id, channel_id, playlist_id, video_id: id } as const
}

/** Plays a title from its page, from where the user stopped. Resolves with what the player leaves behind. */
export function usePlay() {
  const { address } = usePage()
  return (media: Playable, isFromList = false): Promise<unknown> => {
    // Of channels the statistics want to know only what is played from the list.
    if (media.kind !== 'stream' || isFromList) {
      PostHogAnalyticsEventRepository.logPlayFromMediaBox(boxOf(media), isFromList)
    }
    return playMedia(address, locator().marks.of(media))
  }
}

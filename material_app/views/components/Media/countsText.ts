/*
 * Picks the counts that fit the kind and joins their texts with dots.
 */
import type { translate } from 'material_app/utils/texts.ts'

interface CountedMedia {
  readonly seasons_count?: number
  readonly episodes_count?: number
  readonly playlists_count?: number
  readonly videos_count?: number
}

/** How much there is in a series or a channel. */
export function countsText(kind: 'series' | 'channel', media: CountedMedia, text: typeof translate): string {
  const { seasons_count: seasons, episodes_count: episodes, playlists_count: playlists, videos_count: videos } = media
  // No seasons or playlists are passed over, but 0 episodes or videos are told, as only undefined
  // drops them: 0 seasons and 8 episodes give the episodes alone.
  const counts =
    kind === 'series'
      ? [
          seasons && text('x_seasons', { count: seasons }),
          episodes !== undefined && text('x_episodes', { count: episodes }),
        ]
      : [
          playlists && text('x_playlists', { count: playlists }),
          videos !== undefined && text('x_videos', { count: videos }),
        ]
  return counts.filter(Boolean).join(' · ')
}

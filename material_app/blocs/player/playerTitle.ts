import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { Language, TextOf } from 'shared/utils/texts.ts'

const padded = (count: number) => String(count).padStart(2, '0')

/** What the player calls a media. An episode goes by its series, with its place in it. */
export function playerTitle(
  media: Media,
  text: TextOf<'episode_x' | 'season_x_episode_x'>,
  language: Language,
): string {
  const { type, mediaTitle, seriesTitle, seasonNumber: season, episodeNumber: episode = 1 } = mediaInfo(media)
  if (type !== 'episode' && type !== 'series') return mediaTitle
  const place =
    season === undefined
      ? text('episode_x', { episode })
      : language === 'fa'
        ? text('season_x_episode_x', { season, episode })
        : `S${padded(season)}E${padded(episode)}`
  return `${seriesTitle || mediaTitle} ${place}`
}

import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { Language, TextOf } from 'shared/utils/texts.ts'

const padded = (count: number) => String(count).padStart(2, '0')

type PlaceText = TextOf<'episode_x' | 'season_x_episode_x'>

/** "S02E05", in Persian with whole words. */
export function episodePlace(season: number | undefined, episode: number, text: PlaceText, language: Language): string {
  if (!season) return text('episode_x', { episode })
  return language === 'fa' ? text('season_x_episode_x', { season, episode }) : `S${padded(season)}E${padded(episode)}`
}

/** What the player calls a media. An episode goes by its series, with its place in it. */
export function playerTitle(media: Media, text: PlaceText, language: Language): string {
  const { type, mediaTitle, seriesTitle, seasonNumber, episodeNumber = 1 } = mediaInfo(media)
  if (type !== 'episode' && type !== 'series') return mediaTitle
  return `${seriesTitle || mediaTitle} ${episodePlace(seasonNumber, episodeNumber, text, language)}`
}

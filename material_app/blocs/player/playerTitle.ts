import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { episodeCode, episodeCodeLabel } from 'shared/models/seriesTexts.ts'
import type { Language, TextOf } from 'shared/utils/texts.ts'

type EpisodeText = TextOf<'episode_x' | 'season_x_episode_x'>

/** What the player calls a media. An episode goes by its series, with its place in it beside the name, if it has one. */
export function playerTitleParts(media: Media, text: EpisodeText, language: Language) {
  const { type, mediaTitle, seriesTitle, seasonNumber: season, episodeNumber: episode } = mediaInfo(media)
  if (type !== 'episode' && type !== 'series') return { name: mediaTitle }
  if (episode === undefined && mediaTitle) return { name: mediaTitle }
  return { name: seriesTitle || mediaTitle, place: episodeCodeLabel({ season, episode }, text, language) }
}

export function playerTitle(media: Media, text: EpisodeText, language: Language): string {
  const { name, place } = playerTitleParts(media, text, language)
  return place ? `${name} ${place}` : name
}

/** What stands in large letters before a media: its original name, in every language of the app. */
export function introMagnifyTitle(media: Media): string {
  const { type, mediaOriginalTitle, seasonNumber: season, episodeNumber: episode } = mediaInfo(media)
  if (episode === undefined || (type !== 'episode' && type !== 'series')) return mediaOriginalTitle
  return `${mediaOriginalTitle} ${season === undefined ? `Episode ${episode}` : episodeCode(season, episode)}`
}

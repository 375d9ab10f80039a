import type { RecentlyPlayed } from 'shared/models/RecentlyPlayed.ts'

/** The page of what was watched, opened where the user left it. Nothing for a kind that has no page. */
export function recentlyPlayedAddress(from: string, item: RecentlyPlayed): string | undefined {
  const { type, id = 0, channel_id = 0, playlist_id = 0, series_id = 0, series_season_id = 0 } = item
  const root = `/${from.split('/')[1]}`
  if (type === 'movie') return `${root}/movies/${id}`
  if (type === 'series') return `${root}/series/${series_id}?seasonId=${series_season_id}&episodeId=${id}`
  if (type === 'stream') return `${root}/channels/${channel_id}?playlistId=${playlist_id}&videoId=${id}`
  return undefined
}

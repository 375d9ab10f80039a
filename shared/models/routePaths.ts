import type { LeitnerType } from './Leitner.ts'

/** Paths below a tab of the app. Shared links carry them too. Without the first id there is none. */

type Id = number | undefined

function withIds(path: string, id: Id, more: Readonly<Record<string, Id>> = {}): string | undefined {
  if (id === undefined) return undefined
  const query = Object.entries(more).flatMap(([name, value]) => (value === undefined ? [] : `${name}=${value}`))
  return `${path}/${id}${query.length ? `?${query.join('&')}` : ''}`
}

/** The page of a title, opened for what is said of it. */
export const withComments = (path: string) => `${path}${path.includes('?') ? '&' : '?'}openComments=true`

export const movieRoutePath = (id: Id) => withIds('movies', id)

export const seriesEpisodeRoutePath = (seriesId: Id, seasonId?: Id, episodeId?: Id) =>
  withIds('series', seriesId, { seasonId, episodeId })

/** Without a playlist it leads to the channel alone. */
export const channelRoutePath = (channelId: Id, playlistId?: Id, videoId?: Id) =>
  withIds('channels', channelId, { playlistId, videoId: playlistId === undefined ? undefined : videoId })

/** A channel at one of its videos. Those that are in no playlist are asked for in the playlist 0. */
export const channelVideoPath = (channelId: Id, playlistId: Id, videoId: Id) =>
  withIds('channels', channelId, { playlistId: playlistId ?? (videoId === undefined ? undefined : 0), videoId })

/** The user's own boxes and those that others shared live apart from the ready-made ones. */
export const leitnerRouteSegment = (leitnerId: number, type: LeitnerType | undefined): string =>
  `${type === 'user' || type === 'shared' ? 'userLeitners' : 'tavikLeitners'}/${leitnerId}`

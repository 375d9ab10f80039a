import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { Episode } from 'shared/models/Series.ts'

/** A media as the backend has it now; an episode is called after its series. Nothing for what can't be asked for. */
export async function fetchMediaByType(media: Media): Promise<Media | undefined> {
  const backend = Bloc.mainDataManager
  const { id = 0 } = media as { readonly id?: number }
  if (media.kind === 'movie') return (await backend.getMovie(id)).data
  if (media.kind === 'series') return (await backend.getSeries(id, 'asc')).data
  if (media.kind === 'channel') return (await backend.getChannel(id)).data
  if (media.kind === 'stream') {
    const { channel_id = 0, playlist_id = 0 } = media
    return (await backend.getStreamVideo(channel_id, playlist_id, id)).data
  }
  if (media.kind !== 'episode') return undefined
  const { data: series } = await backend.getSeries(media.series_id ?? 0, 'asc', media.season_id ?? 0, id)
  return series?.featured_episode && Episode.copyWith(series.featured_episode, { title: series.title ?? '' })
}

import type { translate } from 'material_app/utils/texts.ts'
import type { Season } from 'shared/models/Series.ts'
import { displayTitle, type StreamPlayList } from 'shared/models/StreamChannel.ts'

type Text = typeof translate

/** The episodes of a series by their seasons, for a `GroupPicker`. */
export const seasonGroups = (seasons: readonly Season[], text: Text) =>
  seasons.map(({ id = 0, number = 0, episodes = [] }) => ({
    id,
    label: text('season_x', { season: number }),
    items: episodes.map(({ id = 0, number = 0 }) => ({ value: id, label: text('episode_x', { episode: number }) })),
  }))

/** The videos of a channel by their playlists. */
export const playlistGroups = (playlists: readonly StreamPlayList[], text: Text) =>
  playlists.map(playlist => ({
    id: playlist.id ?? 0,
    label: displayTitle(playlist, text),
    items: playlist.videos.map(({ id = 0, title }) => ({ value: id, label: title || text('video') })),
  }))

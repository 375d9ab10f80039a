/*
 * Turns seasons and playlists into labelled groups for a picker, in the order given. A group
 * without an id is left out, but an item without one stays, with id 0. Missing season and episode
 * numbers count as 0, and a video with no title or an empty one gets a general label.
 */
import type { translate } from 'material_app/utils/texts.ts'
import type { Season } from 'shared/models/Series.ts'
import { displayTitle, type StreamPlayList } from 'shared/models/StreamChannel.ts'
import type { PickerGroup } from './GroupPicker.tsx'

/**
 * Only the type is imported; the function itself comes from the caller.
 */
type Text = typeof translate

/** The seasons of a series with their episodes, to choose from. */
export const seasonGroups = (seasons: readonly Season[], text: Text): readonly PickerGroup[] =>
  seasons.flatMap(({ id, number = 0, episodes = [] }) =>
    id === undefined
      ? []
      : {
          id,
          label: text('season_x', { season: number }),
          items: episodes.map(({ id = 0, number = 0 }) => ({ id, label: text('episode_x', { episode: number }) })),
        },
  )

/** The playlists of a channel with their videos. */
export const playlistGroups = (playlists: readonly StreamPlayList[], text: Text): readonly PickerGroup[] =>
  playlists.flatMap(playlist =>
    playlist.id === undefined
      ? []
      : {
          id: playlist.id,
          label: displayTitle(playlist, text),
          items: playlist.videos.map(({ id = 0, title }) => ({ id, label: title || text('video') })),
        },
  )

import type { translate } from 'material_app/utils/texts.ts'
import type { Season } from 'shared/models/Series.ts'
import { displayTitle, type StreamPlayList } from 'shared/models/StreamChannel.ts'
import { seasonName } from 'shared/models/seriesTexts.ts'

type Text = typeof translate

/** The episodes of a series by their seasons, for a `GroupPicker`. */
export const seasonGroups = (seasons: readonly Season[], text: Text) =>
  seasons.map((season, place) => ({
    id: season.id ?? 0,
    label: seasonName(season, place, text),
    items: (season.episodes ?? []).map(({ id = 0, number }, place) => ({
      value: id,
      label: text('episode_x', { episode: number ?? place + 1 }),
    })),
  }))

/** The videos of a channel by their playlists. */
export const playlistGroups = (playlists: readonly StreamPlayList[], text: Text) =>
  playlists.map(playlist => ({
    id: playlist.id ?? 0,
    label: displayTitle(playlist, text),
    items: playlist.videos.map(({ id = 0, title }) => ({ value: id, label: title || text('video') })),
  }))

import type { HelpItem } from '../world/helpItems.ts'
import type { MediaJson } from './MediaJson.ts'

/** Each item of a guide opens the video to try it with. */
export const helpJson = (items: readonly HelpItem[], write: MediaJson) =>
  items.map(({ title, description, video }, index) => {
    const { channel_id, playlist_id, id, photos, level, duration, last_time } = write.video(video)
    return {
      id: index + 1,
      title: write.text(title),
      description: write.text(description),
      url: `channels/${channel_id}/playlists/${playlist_id}/videos/${id}`,
      photo: photos,
      level,
      duration,
      last_time,
    }
  })

/*
 * Serves the player: it reports how far a video was watched, and reads the word colours and the
 * play queue for the media that `type` and `id` name.
 */
import { SelectedLeitnerColors } from '../../models/LeitnerColor.ts'
import { PlayQueueItem } from '../../models/PlayQueueItem.ts'
import { listOf, nothing } from '../../models/ResponseEntity.ts'
import { area } from '../area.ts'

export const PlayerBoxClient = area('v1/player-box/', ({ get, post }) => ({
  /** `last_time` is the place in the video, in whole seconds. */
  sendWatchProgress: (type: string, id: number, last_time: number) =>
    post(
      'watch',
      nothing,
      { type, id, last_time },
      { repeatable: true, waits: false, outlivesPage: true, endsSession: false },
    ),
  getKnowledgePerLeitner: (type: string, id: number) =>
    get('knowledge-per-leitner', SelectedLeitnerColors, { query: { type, id } }),
  // The queue is taken from the `items` field of the answer, not from the answer itself.
  getPlayQueue: (type: string, id: number) => get('playlist', listOf(PlayQueueItem, 'items'), { query: { type, id } }),
}))

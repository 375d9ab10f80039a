/*
 * Hands the playback down to the views inside a provider; without one, usePlayer throws instead of
 * returning undefined.
 */
import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { createContext, use } from 'react'

export const PlayerContext = createContext<VideoPlayerHelpers | undefined>(undefined)

/** The playback around a view. */
export function usePlayer(): VideoPlayerHelpers {
  const player = use(PlayerContext)
  if (!player) throw new Error('there is no player around this view')
  return player
}

import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'

/** What the page that opened the player finds when it closes. It is up to date at every moment. */
export const playerResult = ({ media, place }: VideoPlayerHelpers) => ({
  /** The title that played last, which may be another one than was opened. */
  get kind() {
    return media.currentMedia?.kind
  },
  get id() {
    return media.currentMedia && mediaInfo(media.currentMedia).mediaId
  },
  /** Settles once the backend has heard of it, or can't. */
  get reported() {
    return place.lastReport
  },
  get reloadedPlayerTranscodeUrl() {
    return media.reloadedPlayerTranscodeUrl
  },
})

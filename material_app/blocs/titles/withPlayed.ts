import { isJson } from 'shared/models/fields.ts'
import type { Movie } from 'shared/models/Movie.ts'
import type { Episode } from 'shared/models/Series.ts'
import type { StreamVideo } from 'shared/models/StreamVideo.ts'
import type { playerResult } from '../player/playerResult.ts'

/** What the player leaves behind. It may have gone on to another title than the one that was opened. */
type Played = Partial<ReturnType<typeof playerResult>>

export const playedIn = (result: unknown): Played => (isJson(result) ? result : {})

export const isPlayed = (media: Movie | Episode | StreamVideo, { kind, id }: Played): boolean =>
  media.kind === kind && media.id === id

/** The media with the address that the player had to ask for, if it is the one that was played and had none. */
export function withPlayed<M extends Movie | Episode | StreamVideo>(media: M, played: Played): M {
  const { reloadedPlayerTranscodeUrl: address } = played
  return address && !media.transcode_url && isPlayed(media, played)
    ? { ...media, transcode_url: address, need_change_ip: false }
    : media
}

import type { PlaydeckSubtitle } from './captions/PlaydeckSubtitle.ts'

/** What a media plays from. Its qualities stand in the playlist behind the one address. */
export interface VideoSource {
  /** Of the media; reports name it. */
  readonly title: string
  readonly video: string
  /** The subtitle tracks by their language. */
  readonly subtitle?: ReadonlyMap<string, PlaydeckSubtitle>
}

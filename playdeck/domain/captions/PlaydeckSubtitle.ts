import type { SubtitleData } from './SubtitleData.ts'

interface Track {
  /** Names the track in reports of trouble. */
  readonly label: string
  /** Missing until the track has been loaded. */
  lines?: readonly SubtitleData[]
}

/** One subtitle track of a source: its file stands at an address, or its text is at hand already. */
export type PlaydeckSubtitle =
  | (Track & { readonly initializeType: 'network'; readonly url: string })
  | (Track & { readonly initializeType: 'string'; readonly content: string })

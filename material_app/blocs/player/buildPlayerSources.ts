import type { PlaydeckSubtitle } from 'playdeck/domain/captions/PlaydeckSubtitle.ts'
import type { VideoSource } from 'playdeck/domain/VideoSource.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { displayLabel, type Subtitle } from 'shared/models/Subtitle.ts'

/** What the player plays of a media. Nothing for one without an address. */
export function buildPlayerSources(media: Media, title: string): VideoSource | undefined {
  const { sourceUrl, subtitles } = mediaInfo(media)
  return sourceUrl ? { title, video: sourceUrl, subtitle: tracksOf(subtitles) } : undefined
}

/** By language; of two in the same one the later counts. */
function tracksOf(subtitles: readonly Subtitle[] = []): ReadonlyMap<string, PlaydeckSubtitle> | undefined {
  const tracks = new Map<string, PlaydeckSubtitle>()
  for (const subtitle of subtitles) {
    const { url, language } = subtitle
    if (url) tracks.set(language, { initializeType: 'network', url, label: displayLabel(subtitle) })
  }
  return tracks.size ? tracks : undefined
}

import type { SubtitleType } from '../../domain/captions/PlaydeckSubtitle.ts'

/** A timing line as SRT has it, perhaps with the number of its cue before it. */
const srtTimestampPattern =
  /^\d*[^\S\r\n]*\d{2}:\d{2}:\d{2}[,.]\d{1,3}[^\S\r\n]*-->[^\S\r\n]*\d{2}:\d{2}:\d{2}[,.]\d{1,3}/m

/** Believes what a file holds, then its path, then the address it came from. */
export function detectSubtitleType(address: string, content: string, path: string): SubtitleType {
  if (content.trimStart().startsWith('WEBVTT')) return 'webvtt'
  if (srtTimestampPattern.test(content) || path.endsWith('.srt')) return 'srt'
  return path.endsWith('.vtt') || address.includes('.vtt') ? 'webvtt' : 'srt'
}

/** Where a saved subtitle may stand instead, when it is not where it should be. */
export function alternateSubtitlePath(path: string): string | undefined {
  if (path.endsWith('.srt')) return path.replace(/srt$/, 'vtt')
  return path.endsWith('.vtt') ? path.replace(/vtt$/, 'srt') : undefined
}

/** Where a saved subtitle may stand instead, when it is not where it should be. */
export function alternateSubtitlePath(path: string): string | undefined {
  if (path.endsWith('.srt')) return path.replace(/srt$/, 'vtt')
  return path.endsWith('.vtt') ? path.replace(/vtt$/, 'srt') : undefined
}

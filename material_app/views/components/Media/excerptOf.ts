/** The minute that a silent trailer plays of a video, in seconds: not its opening, where it is long enough. */
export function excerptOf(duration: number): { readonly start: number; readonly end: number } {
  const start = duration > 50 ? 50 : 0
  return { start, end: Math.min(start + 60, duration - 0.25) }
}

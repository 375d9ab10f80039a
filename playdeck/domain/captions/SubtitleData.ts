/** One timed line of a subtitle. Times are seconds, like those of `<video>`. */
export interface SubtitleData {
  /** Its place in the track. */
  readonly index: number
  readonly start: number
  readonly end: number
  readonly text: string
  /** The words and the punctuation marks around them, as views show them and make them tappable. */
  readonly tokens: readonly string[]
}

/** Names one token of the line on screen, or the phrase that begins with it. */
export const subtitleTokenKey = (index: number, token: string): string => `${index}_${token}`

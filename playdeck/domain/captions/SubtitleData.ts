/** One timed line of a subtitle. Times are seconds, like those of `<video>`. */
export interface SubtitleData {
  /** Its place in the track. */
  readonly index: number
  readonly start: number
  readonly end: number
  /** As it is shown. */
  readonly text: string
}

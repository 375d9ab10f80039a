/** Scenes of a story in another shape. */
export interface Clip {
  readonly story: string
  readonly scenes: readonly string[]
  /**
   * A ratio, not a size in pixels: 9 to 16 is upright, 1 to 1 square.
   */
  readonly shape: readonly [width: number, height: number]
}

/**
 * The key names the clip, `story` its source.
 */
export const clips: Readonly<Record<string, Clip>> = {
  'the-old-lighthouse': { story: 'the-lighthouse-letter', scenes: ['lighthouse', 'light'], shape: [9, 16] },
  'half-a-cake': { story: 'who-ate-the-cake', scenes: ['kitchen', 'half', 'garden'], shape: [1, 1] },
}

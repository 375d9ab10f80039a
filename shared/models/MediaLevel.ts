export type CefrLevel = `${'A' | 'B' | 'C'}${1 | 2}`

/** How hard the English of a media is: one level, or the range between two. */
export interface MediaLevel {
  readonly lowest: CefrLevel
  readonly highest?: CefrLevel
}

/** Reads "B1" and "A2-C1". A media whose level is anything else shows none. */
export function parseMediaLevel(level: string | undefined): MediaLevel | undefined {
  const [, lowest, highest] = /^([ABC][12])(?:-([ABC][12]))?$/.exec(level ?? '') ?? []
  if (!lowest || (highest && highest <= lowest)) return undefined
  return { lowest: lowest as CefrLevel, highest: highest as CefrLevel | undefined }
}

const difficulties = { A: 'easy', B: 'intermediate', C: 'advanced' } as const

/** The key of the text that says how hard it is. */
export const difficultyLabel = ({ lowest, highest = lowest }: MediaLevel) =>
  difficulties[highest.charAt(0) as keyof typeof difficulties]

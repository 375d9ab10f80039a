import type { Word } from 'shared/models/Word.ts'

/** What an opened card says of its word. Where nobody has translated it, the dictionary may explain it. */
export function meaningOf({ translation, translation_metadata: metadata }: Word): string {
  const explained = metadata ? [metadata.fa, metadata.en].flatMap(({ translations }) => translations) : []
  return [translation, ...explained].find(meaning => meaning?.trim()) ?? ''
}

import type { SubtitleMatch } from '../domain/captions/SubtitleColoring.ts'
import { dictionaryForm, subtitleTokens } from '../domain/captions/subtitleTokens.ts'

/** A word of a line, with the whole that a tap on it selects: itself, or the phrase that it stands in. */
export interface WordPiece {
  readonly at: number
  readonly from: number
  readonly to: number
  readonly word: string
  readonly dictionaryForm: string
  readonly text: string
  /** What stands between this word and the next one, as it was written. */
  readonly gap: string
  readonly match: SubtitleMatch | undefined
}

export interface LinePieces {
  /** Marks before the first word. */
  readonly start: string
  readonly words: readonly WordPiece[]
}

/** The dash before what another speaker says stays on one row with it, whether there is a blank between them or none. */
export const withBoundDashes = (text: string): string =>
  text.replace(/(?<=[.!?…"'”’»؟)\]♪–—-] [-–—]) /g, '\u2060\u00a0').replace(/(?<= [-–—])(?![\s\u2060])/g, '\u2060')

/** Cuts a line into its words, in such a way that all of its text is still there. */
export function linePieces(text: string, matches: readonly SubtitleMatch[]): LinePieces {
  const tokens = subtitleTokens(text)
  return {
    start: text.slice(0, tokens[0]?.start),
    words: tokens.map((token, at) => {
      const { start, end, word } = token
      const match = matches.find(({ from, to }) => from <= at && at <= to)
      const { from, to } = match ?? { from: at, to: at }
      const gap = withBoundDashes(text.slice(end, tokens[at + 1]?.start))
      return {
        at,
        from,
        to,
        word,
        dictionaryForm: dictionaryForm(text, token),
        text: text.slice(start, end),
        gap,
        match,
      }
    }),
  }
}

import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Color } from 'shared/models/color.ts'
import { defaultWordColor } from 'shared/models/LeitnerColor.ts'
import { parseJsonInt } from 'shared/models/looseFields.ts'
import { type SubtitleToken, subtitleTokens, withPlainApostrophes } from './subtitleTokens.ts'

/** A word or phrase found in a line, from its first to its last token. */
export interface SubtitleMatch {
  readonly from: number
  readonly to: number
  /** None for a phrase that is only marked. */
  readonly color: Color | undefined
}

const withoutEdgeMarks = (phrase: string) => phrase.replace(/' | '/g, ' ')

/** What stands out in subtitle lines: the user's own words in their colours, and the phrases of the media. */
export class SubtitleColoring extends Bloc {
  /** Grows with every change, so that lines know when to look again. */
  revision = 0
  /** Both hold words and phrases in small letters. */
  private readonly colors = new Map<string, Color>()
  private phrases: ReadonlySet<string> = new Set()
  /** How many words the longest phrase has that begins with a word. */
  private readonly lengths = new Map<string, number>()

  /** Colour numbers by word or phrase; of those that are the same but for case and marks the first counts. */
  setTokenColors(wordColors: ReadonlyMap<string, unknown>): void {
    this.colors.clear()
    for (const [word, color] of [...wordColors].reverse()) this.updateTokenColor(word, color)
    this.tellChange()
  }

  /** White only says that a word is kept: where another box has given it a colour, it stays. */
  updateTokenColor(word: string, value: unknown): void {
    const color = parseJsonInt(value)
    const phrase = this.note(word)
    if (color === undefined || !phrase) return
    if (color >>> 0 === defaultWordColor && this.colors.has(phrase)) return
    this.colors.set(phrase, color >>> 0)
    this.tellChange()
  }

  setPhrases(phrases: readonly string[]): void {
    const found = new Set(phrases.map(phrase => this.note(phrase)).filter(Boolean))
    if ([...found].join('\n') === [...this.phrases].join('\n')) return
    this.phrases = found
    this.tellChange()
  }

  /** Of a word as it was said. Who keeps it from there keeps its `dictionaryForm`. */
  tokenColor(word: string, dictionaryForm = word): Color {
    const colorOf = (form: string) => this.colors.get(form.toLowerCase())
    return colorOf(word) ?? colorOf(dictionaryForm) ?? defaultWordColor
  }

  /** Matches never overlap; of those that begin at the same token the longest wins. */
  findSubtitleMatches(text: string): SubtitleMatch[] {
    const line = withPlainApostrophes(text.toLowerCase())
    const tokens = subtitleTokens(line)
    const matches: SubtitleMatch[] = []
    for (let from = 0; from < tokens.length; from++) {
      const match = this.matchAt(from, line, tokens)
      if (!match) continue
      matches.push(match)
      from = match.to
    }
    return matches
  }

  private matchAt(from: number, line: string, tokens: readonly SubtitleToken[]): SubtitleMatch | undefined {
    const { start, word = '' } = tokens[from] ?? {}
    const end = Math.min(from + (this.lengths.get(word) ?? 0), tokens.length)
    for (let to = end - 1; to >= from; to--) {
      // Within a phrase, words are kept without the apostrophes at their edges.
      const phrase = withoutEdgeMarks(line.slice(start, tokens[to]?.end))
      const color = this.colors.get(phrase)
      if (color !== undefined || this.phrases.has(phrase)) return { from, to, color }
    }
    return undefined
  }

  /** Its words as they stand in a line. */
  private note(phrase: string): string {
    const words = subtitleTokens(phrase.toLowerCase()).map(({ word }) => word)
    const [first = ''] = words
    this.lengths.set(first, Math.max(words.length, this.lengths.get(first) ?? 0))
    return withoutEdgeMarks(words.join(' '))
  }

  private tellChange(): void {
    this.revision++
    this.notifyChanged()
  }
}

import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Color } from 'shared/models/color.ts'
import { defaultWordColor } from 'shared/models/LeitnerColor.ts'
import { parseJsonInt } from 'shared/models/looseFields.ts'

/** A word or phrase found in a line, from its first to its last token. */
export interface SubtitleMatch {
  readonly startIndex: number
  readonly endIndex: number
  readonly text: string
  /** None for a phrase that is only marked. */
  readonly color: Color | undefined
}

interface Entry {
  readonly tokens: readonly string[]
  readonly color: Color | undefined
}

/** What stands out in subtitle lines: the user's own words in their colours, and the phrases of the media. */
export class SubtitleColoring extends Bloc {
  /** Colour numbers by word or phrase. */
  wordColors: ReadonlyMap<string, unknown> = new Map()
  highlightPhrases: readonly string[] = []
  /** Grows with every change, so that lines know when to look again. */
  revision = 0
  private tokenColors: ReadonlyMap<string, Color> = new Map()
  /** By first token, the longest first. */
  private readonly entryIndex = new Map<string, Entry[]>()

  setTokenColors(wordColors: ReadonlyMap<string, unknown>): void {
    this.wordColors = new Map(wordColors)
    this.index()
  }

  updateTokenColor(word: string, color: unknown): void {
    this.setTokenColors(new Map(this.wordColors).set(word, color))
  }

  /** Phrases that differ only in case, spaces or marks around their words count once. */
  setPhrases(phrases: readonly string[]): void {
    const distinct = new Map<string, string>()
    for (const phrase of phrases) {
      const key = phraseTokens(phrase).join(' ')
      if (key && !distinct.has(key)) distinct.set(key, phrase.trim())
    }
    const kept = [...distinct.values()]
    if (kept.length === this.highlightPhrases.length && kept.every((own, i) => own === this.highlightPhrases[i])) return
    this.highlightPhrases = kept
    this.index()
  }

  tokenColor(token: string, isColoringOn = true): Color {
    const own = isColoringOn ? this.tokenColors.get(normalizeToken(token)) : undefined
    return own ?? defaultWordColor
  }

  /** Matches never overlap; of those that begin at the same token the longest wins. */
  findSubtitleMatches(tokens: readonly string[]): SubtitleMatch[] {
    const matches: SubtitleMatch[] = []
    const line = tokens.map(normalizeToken)
    let start = 0
    while (start < line.length) {
      const entry = this.entryIndex
        .get(line[start] ?? '')
        ?.find(candidate => candidate.tokens.every((token, i) => token === line[start + i]))
      const end = start + (entry?.tokens.length ?? 1)
      if (entry) {
        const text = tokens.slice(start, end).join(' ')
        matches.push({ startIndex: start, endIndex: end - 1, text, color: entry.color })
      }
      start = end
    }
    return matches
  }

  private index(): void {
    const tokenColors = new Map<string, Color>()
    const entries: Entry[] = []
    for (const [word, value] of this.wordColors) {
      const tokens = phraseTokens(word)
      const [first] = tokens
      const color = colorOf(value)
      if (first && tokens.length === 1 && !tokenColors.has(first)) tokenColors.set(first, color ?? defaultWordColor)
      if (first && color !== undefined) entries.push({ tokens, color })
    }
    for (const phrase of this.highlightPhrases) entries.push({ tokens: phraseTokens(phrase), color: undefined })
    entries.sort((a, b) => b.tokens.length - a.tokens.length)
    this.tokenColors = tokenColors
    this.entryIndex.clear()
    for (const entry of entries) {
      const [first = ''] = entry.tokens
      const group = this.entryIndex.get(first)
      if (group) group.push(entry)
      else this.entryIndex.set(first, [entry])
    }
    this.revision++
    this.notifyChanged()
  }
}

const edgeMarks = /^[\s$&+,:;=?@#|<>.^*()%!-]+|[\s$&+,:;=?@#|<>.^*()%!-]+$/g
const normalizeToken = (token: string): string => token.toLowerCase().replace(edgeMarks, '')

const phraseTokens = (phrase: string): string[] => phrase.split(/\s+/).map(normalizeToken).filter(Boolean)

function colorOf(value: unknown): Color | undefined {
  const number = parseJsonInt(value)
  return number === undefined ? undefined : number >>> 0
}

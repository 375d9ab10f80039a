/** A word of a line, with its place in the line's text. */
export interface SubtitleToken {
  readonly start: number
  readonly end: number
  /** As it is looked up, saved and coloured: without the marks around it. Those inside belong to it. */
  readonly word: string
}

/** One mark between two letters belongs to the word: "don't", "well-known". Long dashes and several dots part words. */
const word = /(?!\p{M})[\p{Script=Latin}\p{M}\d]+(?:['’‘´`.:&/@_*+‐‑-](?!\p{M})[\p{Script=Latin}\p{M}\d]+)*/u
/** These are other words without the mark before them. Between two marks a word is quoted. */
const shortened = /(?<![\p{L}\d])['’‘´`](?=(?:em|cause|cuz|til|bout|tis|twas)(?![\p{L}\d'’]))/u
/** "Salt & pepper", "rock 'n' roll". */
const and = /(?<!\S)&(?!\S)|(?<![\p{L}\d])(?:['’‘´`]n['’‘´`]?|n['’‘´`])(?![\p{L}\d])/u
/** No word begins with the sound that is only repeated: "w-wait", "th-that". */
const begin = /(?<![\p{Script=Latin}\d])(?!(?!d-day(?!\p{L}))(?<sound>[cpstw]h|\p{L})[‐‑-]\k<sound>)/u
const token = new RegExp(`${and.source}|(?:${shortened.source})?${begin.source}${word.source}`, 'giu')

/** The words of a line that can be tapped: those in Latin letters. All else of its text stands between them. */
export const subtitleTokens = (text: string): SubtitleToken[] =>
  Array.from(text.matchAll(token), ({ index, 0: written }) => {
    return { start: index, end: index + written.length, word: withPlainApostrophes(written) }
  })

/** Subtitles write "don’t" in several ways, which all mean the same word. */
export const withPlainApostrophes = (text: string): string => text.replace(/[’‘´`]/g, "'")

const possessive = /'s$/i
/** Words of their own, with "is", "has" or "us" at their end. */
const withVerb = /^(?:(?:s?he|it|that|this|t?here|where|who|what|when|why|how|let)'s|one's)$/i
/** "Goin'", but neither "train'" nor "skin'", which end a quote. */
const withoutG = /[aeiouy].*(?<!a)in$/i
const openingQuote = /(?<!x)['’‘´`]x/

/** The word as a dictionary has it: "brother" for "brother's", "going" for "goin'". */
export function dictionaryForm(text: string, { start, end, word }: SubtitleToken): string {
  if (possessive.test(word)) return withVerb.test(word) ? word : word.slice(0, -2)
  if (!withoutG.test(word) || !/^['’‘´`]/.test(text.slice(end))) return word
  // Marks that belong to words, such as "'cause", open no quote.
  const isQuoted = openingQuote.test(`${text.slice(0, start).replace(token, 'x')}x`)
  return isQuoted ? word : word + (word.endsWith('N') ? 'G' : 'g')
}

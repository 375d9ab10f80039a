import type { Language } from 'shared/utils/texts.ts'

export type TextDirection = 'ltr' | 'rtl'

const persianScript = /[\u0600-\u06FF\u0750-\u077F\u08A0-\u08FF\uFB50-\uFDFF\uFE70-\uFEFF]/
const rightToLeft = /[\p{Script=Arabic}\p{Script=Hebrew}]/u

/**
 * For what people or the backend write: it may begin with a word of the other language, or hold some. Persian names are
 * told by their first letter, however much English follows («فیلم The Green Book»). Those that begin in English run as
 * most of their words do, which `dir="auto"` doesn't know.
 */
export function textDirectionOfText(text = ''): TextDirection {
  const ownWords = text.replace(/[\u2066-\u2068][^\u2069]*\u2069/g, '')
  const firstLetters = (/\p{L}/u.test(ownWords) ? ownWords : text)
    .split(/\s+/)
    .flatMap(word => (/^https?:/.test(word) ? [] : (/\p{L}/u.exec(word) ?? [])))
  const persian = firstLetters.filter(letter => rightToLeft.test(letter))
  return rightToLeft.test(firstLetters[0] ?? '') || persian.length > firstLetters.length * 0.4 ? 'rtl' : 'ltr'
}

/** Where a paragraph begins. One without words, such as "👍" or "10/10", stands on the side of those around it. */
export const sideOfText = (text: string): TextDirection | undefined =>
  /\p{L}/u.test(text) ? textDirectionOfText(text) : undefined

/** Whether words or numbers in it run the other way. */
export const isMixed = (text = ''): true | undefined =>
  (rightToLeft.test(text) && /\p{Script=Latin}|\p{Nd}\S?\p{Nd}/u.test(text)) || undefined

/**
 * For a text that may be cut. Browsers lay the dots over the end of its last line, and that is where words and numbers
 * begin that run the other way: "…irates", "…026". A mixed text ends between two words instead, without dots.
 */
export const cutText = (text = '') => ({ dir: textDirectionOfText(text), 'data-mixed': isMixed(text) })

/** A name within a sentence: its words that run the other way would take signs and numbers beside them along. */
export function withinSentence(name: string, language: Language): string {
  const direction = textDirectionOfText(name)
  const runsAlong = language === 'fa' ? direction === 'rtl' && !/\p{Script=Latin}/u.test(name) : !rightToLeft.test(name)
  if (!name || runsAlong) return name
  return `${direction === 'rtl' ? '\u2067' : '\u2066'}${name}\u2069`
}

/** For mixed texts: one Persian word anywhere is enough. */
export const textDirectionOfAny = (text: string): TextDirection => (persianScript.test(text) ? 'rtl' : 'ltr')

/** For the `lang` of a block: its letters then stand in the middle of their lines, whatever the page around it. */
export const languageOfText = (text: string): Language => (persianScript.test(text) ? 'fa' : 'en')

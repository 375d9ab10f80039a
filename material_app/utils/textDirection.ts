import type { Language } from 'shared/utils/texts.ts'

export type TextDirection = 'ltr' | 'rtl'

const persianScript = /[\u0600-\u06FF\u0750-\u077F\u08A0-\u08FF\uFB50-\uFDFF\uFE70-\uFEFF]/

/**
 * For what people or the backend write: it may begin with a word of the other language, or hold some, and runs as most
 * of its words do, whatever the names within it. `dir="auto"` goes by the first letter alone.
 */
export function textDirectionOfText(text = ''): TextDirection {
  const ownWords = text.replace(/[\u2066-\u2068][^\u2069]*\u2069/g, '')
  const firstLetters = (/\p{L}/u.test(ownWords) ? ownWords : text)
    .split(/\s+/)
    .flatMap(word => (/^https?:/.test(word) ? [] : (/\p{L}/u.exec(word) ?? [])))
  const rightToLeft = firstLetters.filter(letter => /[\p{Script=Arabic}\p{Script=Hebrew}]/u.test(letter))
  return rightToLeft.length > firstLetters.length * 0.4 ? 'rtl' : 'ltr'
}

/** A name within a sentence: one that runs the other way would lose its last sign to the other end. */
export function withinSentence(name: string, language: Language): string {
  const [other, mark] = language === 'fa' ? (['ltr', '\u2066'] as const) : (['rtl', '\u2067'] as const)
  return name && textDirectionOfText(name) === other ? `${mark}${name}\u2069` : name
}

/** For mixed texts: one Persian word anywhere is enough. */
export const textDirectionOfAny = (text: string): TextDirection => (persianScript.test(text) ? 'rtl' : 'ltr')

/** For the `lang` of a block: its letters then stand in the middle of their lines, whatever the page around it. */
export const languageOfText = (text: string): Language => (persianScript.test(text) ? 'fa' : 'en')

import type { Language } from 'shared/utils/texts.ts'

export type TextDirection = 'ltr' | 'rtl'

const persianScript = /[\u0600-\u06FF\u0750-\u077F\u08A0-\u08FF\uFB50-\uFDFF\uFE70-\uFEFF]/

/** For titles: the first character decides. */
export const textDirectionFor = (text: string): TextDirection => textDirectionOfAny(text.charAt(0))

/** For mixed texts: one Persian word anywhere is enough. */
export const textDirectionOfAny = (text: string): TextDirection => (persianScript.test(text) ? 'rtl' : 'ltr')

/** For the `lang` of a block: its letters then stand in the middle of their lines, whatever the page around it. */
export const languageOfText = (text: string): Language => (persianScript.test(text) ? 'fa' : 'en')

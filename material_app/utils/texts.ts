import { createContext, use } from 'react'
import { awaitFile } from 'shared/utils/lateFiles.ts'
import { digits, type Language, type TextOf } from 'shared/utils/texts.ts'
import type en from '../assets/Locale/en.json'
import type fa from '../assets/Locale/fa.json'
import { withinSentence } from './textDirection.ts'

export { digits, type Language }

/** A key that one of the two languages lacks is no key. For plurals, leave out the "_one" or "_other" at its end. */
export type TextKey = WithoutPlural<keyof typeof fa & keyof typeof en>
type WithoutPlural<Key> = Key extends `${infer Start}_one` ? Start : Key extends `${infer Start}_other` ? Start : Key

type Texts = Readonly<Record<string, string>>
const files: Record<Language, () => Promise<{ default: Texts }>> = {
  fa: () => import('../assets/Locale/fa.json'),
  en: () => import('../assets/Locale/en.json'),
}

let current: { language: Language; texts: Texts; plurals: Intl.PluralRules } | undefined
let wanted: Language | undefined

/** False: another language was asked for in the meantime. */
export async function loadTexts(language: Language): Promise<boolean> {
  wanted = language
  const { default: texts } = await awaitFile(files[language](), () => wanted === language)
  if (wanted !== language) return false
  current = { language, texts, plurals: new Intl.PluralRules(language) }
  return true
}

export type TextValues = Readonly<Record<string, string | number>>

/** The text of a key, with `{name}` replaced by the value of that name. Views use `useText`. */
export function translate(key: TextKey, values: TextValues = {}): string {
  if (!current) return key
  const { language, texts, plurals } = current
  const plural = typeof values.count === 'number' ? texts[`${key}_${plurals.select(values.count)}`] : undefined
  return withValues(plural ?? texts[key] ?? texts[`${key}_other`] ?? key, values, language)
}

export const withValues = (text: string, values: TextValues, language: Language): string =>
  text.replace(/\{(\w+)\}/g, (_, name) => {
    const value = values[name] ?? ''
    return typeof value === 'number' ? digits(value, language) : withinSentence(value, language)
  })

/** "12 words", or nothing where nobody has counted them. */
export const counted = <Key extends string>(text: TextOf<Key>, key: Key, count: number | undefined) =>
  count === undefined ? undefined : text(key, { x: count, count })

/** The same where a place is kept for it: "-- words". */
export const countedInPlace = <Key extends string>(text: TextOf<Key>, key: Key, count: number | '--' = '--') =>
  text(key, { x: count, count })

export const LanguageContext = createContext<Language>('fa')

export const useLanguage = (): Language => use(LanguageContext)

/** `translate` for views: they follow a change of the language. */
export function useText(): typeof translate {
  use(LanguageContext)
  return translate
}

import type { Language } from 'shared/utils/texts.ts'

/** A text of this world in both languages of the app. */
export type Texts = Readonly<Record<Language, string>>

/** What a user wrote has one language, and stays as it is. */
export const inLanguage = (text: Texts | string, language: Language): string =>
  typeof text === 'string' ? text : text[language]

import type { Language } from '../utils/texts.ts'

/** What the app speaks until somebody has chosen a language. `index.html` decides the same before the first paint. */
export const deviceLanguage = (): Language => (navigator.language.startsWith('fa') ? 'fa' : 'en')

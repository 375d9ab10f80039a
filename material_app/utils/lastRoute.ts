import { pathOf } from '../router/navigation.ts'

/** What the statistics call the page from which a word was opened. */
export function lastRouteOfWord(address: string): string {
  const parts = pathOf(address)
    .replace(/(\/leitners\/\d+)?\/wordInfo\/\d+$/, '')
    .split('/')
    .filter(Boolean)
  const has = (part: string) => parts.includes(part)
  if (has('userLeitners')) return has('categories') ? 'user_leitner_categories' : 'userLeitners'
  if (has('tavikLeitners')) return has('categories') ? 'tavik_leitner_categories' : 'tavikLeitners'
  return has('exam') ? 'exam' : (parts.at(-1) ?? address)
}

/** What the statistics call the page from which a box was opened. */
export function lastRouteOfBox(address: string): string {
  if (address.includes('leitnerBank')) return 'leitnerBank'
  if (/movies|channels|series/.test(address)) return 'mediaBox'
  return address.includes('/leitnerRoot') ? '/leitnerRoot' : address
}

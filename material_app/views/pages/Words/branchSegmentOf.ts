import { pathOf } from 'material_app/router/navigation.ts'

/** What the statistics call the page from which a word was opened. */
export function branchSegmentOf(address: string): string {
  const parts = pathOf(address)
    .replace(/(\/leitners\/\d+)?\/wordInfo\/\d+$/, '')
    .split('/')
    .filter(Boolean)
  const has = (part: string) => parts.includes(part)
  if (has('userLeitners')) return has('categories') ? 'user_leitner_categories' : 'userLeitners'
  if (has('tavikLeitners')) return has('categories') ? 'tavik_leitner_categories' : 'tavikLeitners'
  return has('exam') ? 'exam' : (parts.at(-1) ?? address)
}

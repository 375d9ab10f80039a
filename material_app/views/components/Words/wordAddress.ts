import { pathOf } from 'material_app/router/navigation.ts'
import type { Word } from 'shared/models/Word.ts'

/**
 * The page of a word above the one on which it is listed. The route of that page must have it as a child, or the link
 * leads nowhere: `leitnerWordInfoRoute`, or `wordInfoRoute` on the page of a box, whose address names the box already.
 */
export function wordAddress(address: string, { leitner_id = 0, id = 0 }: Word): string {
  const isInBox = /\/(user|tavik)Leitners\//.test(address)
  return `${pathOf(address)}${isInBox ? '' : `/leitners/${leitner_id}`}/wordInfo/${id}`
}

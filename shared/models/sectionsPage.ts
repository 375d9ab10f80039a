/*
 * Lets a home feed whose sections come as an object keyed by type go through the ordinary page
 * reader, by first rearranging that object into a list; other answers pass unchanged.
 */
import { isJson, type Json } from './fields.ts'
import { type PageAbleContent, pageOf } from './PageAbleContent.ts'
import type { DataType } from './ResponseEntity.ts'
import { Section } from './Section.ts'

/** A page of the home feed: an ordinary one, or sections under their types. */
export const sectionsPage: DataType<PageAbleContent<Section>> = {
  name: pageOf(Section).name,
  fromAnswer: answer => {
    const page = isJson(answer.data) ? sectionsPageFromMap(answer.data, answer) : undefined
    return pageOf(Section).fromAnswer(page ? { data: page } : answer)
  },
}

function sectionsPageFromMap(data: Json, answer: Json): Json | undefined {
  if (!isJson(data.sections)) return undefined
  return {
    data: Object.entries(data.sections).flatMap(([type, section]): Json[] => {
      // `{ movie: [a, b] }` becomes `[{ type: 'movie', items: [a, b] }]`.
      if (Array.isArray(section)) return [{ type, items: section }]
      if (!isJson(section)) return []
      const { title, more_url, is_top_rated, items } = section
      // A section whose items are absent or null is handed over whole as its own items.
      return [{ type, title, more_url, is_top_rated, items: items ?? section }]
    }),
    links: data.links ?? answer.links,
    meta: data.meta ?? answer.meta,
  }
}

import { isJson, type Json } from './fields.ts'
import { type PageAbleContent, pageOf, readPage } from './PageAbleContent.ts'
import type { DataType } from './ResponseEntity.ts'
import { Section } from './Section.ts'

/** A page of the home feed: a list beside its paging, an ordinary page, or sections under their types. */
export const sectionsPage: DataType<PageAbleContent<Section>> = {
  name: pageOf(Section).name,
  fromAnswer: answer => {
    const { data } = answer
    if (Array.isArray(data)) return readPage(Section, answer)
    return pageOf(Section).fromAnswer({ data: isJson(data) ? (sectionsPageFromMap(data, answer) ?? data) : data })
  },
}

function sectionsPageFromMap(data: Json, answer: Json): Json | undefined {
  if (!isJson(data.sections)) return undefined
  return {
    data: Object.entries(data.sections).flatMap(([type, section]): Json[] => {
      if (Array.isArray(section)) return [{ type, items: section }]
      if (!isJson(section)) return []
      const { title, more_url, is_top_rated, items } = section
      return [{ type, title, more_url, is_top_rated, items: items ?? section }]
    }),
    links: data.links ?? answer.links,
    meta: data.meta ?? answer.meta,
  }
}

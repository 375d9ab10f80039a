import { asList, type Field, isAbsent, isJson, list, ReadError, readingAt, text } from './fields.ts'
import { looseInt } from './looseFields.ts'
import type { DataType } from './ResponseEntity.ts'
import { type RecordOf, record } from './record.ts'

export const PaginateMeta = record('PaginateMeta', {
  current_page: looseInt,
  last_page: looseInt,
  path: text,
  per_page: looseInt,
  total: looseInt,
})
export type PaginateMeta = RecordOf<typeof PaginateMeta>

export const PaginateLinks = record('PaginateLinks', { first: text, last: text, prev: text, next: text })
export type PaginateLinks = RecordOf<typeof PaginateLinks>

/** One page of a list, or several merged ones. The empty page is the start of every list. */
export interface PageAbleContent<T> {
  readonly result?: readonly T[]
  readonly links?: PaginateLinks
  readonly meta?: PaginateMeta
}

/** A page whose answer says nothing of pages is the only one. */
export function isLastPage({ meta }: PageAbleContent<unknown>): boolean {
  if (!meta) return false
  const { current_page, last_page } = meta
  if (current_page === undefined || last_page === undefined) return current_page === last_page
  return current_page >= last_page
}

/** Which page of a list is asked for. */
export interface PageQuery {
  readonly page: number
  readonly per_page: number
}

type ItemType<T> = Field<T, unknown> & { readonly name: string }

/** A page of these items: `pageOf(Movie)`. */
export const pageOf = <T>(type: ItemType<T>): DataType<PageAbleContent<T>> => ({
  name: `PageAbleContent<${type.name}>`,
  // A list may come without a page around it, and with its paging beside it.
  fromAnswer: answer => readPage(type, isAbsent(answer.data) || asList(answer.data) ? answer : answer.data),
})

export function readPage<T>(type: ItemType<T>, page: unknown): PageAbleContent<T> {
  return readingAt(`PageAbleContent<${type.name}>.`, () => {
    if (!isJson(page)) throw new ReadError('a page', page)
    const items = asList(page.result ?? page.data)
    return {
      result: items && readingAt('result', () => list(type).codec.read(items)),
      // Empty ones may come as lists.
      links: PaginateLinks.fromJson(isJson(page.links) ? page.links : {}),
      meta: PaginateMeta.fromJson(isJson(page.meta) ? page.meta : {}),
    }
  })
}

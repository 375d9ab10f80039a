import { escaped } from '../utils/texts.ts'

type QueryValue =
  string | number | boolean | null | undefined | readonly QueryValue[] | { readonly [key: string]: QueryValue }
export type Query = { readonly [key: string]: QueryValue }

/**
 * Writes values into a path: path`movies/${id}`. A browser resolves "." and ".." even when they are escaped, and the
 * request would reach another endpoint with the user's token: such values are refused, and so is the empty text.
 */
export function path(texts: TemplateStringsArray, ...values: readonly (string | number)[]): string {
  return String.raw({ raw: texts }, ...values.map(escapeSegment))
}

function escapeSegment(value: string | number): string {
  const segment = String(value)
  if (['', '.', '..'].includes(segment)) throw new Error(`not a path segment: "${segment}"`)
  return escaped(segment)
}

/** Base, path and query as one address. An absolute path, as the backend gives for further pages, stays as it is. */
export function addressOf(base: string, pathText: string, query: Query = {}): string {
  const address = /^https?:/.test(pathText) ? pathText : (base + pathText).replace(/([^:])\/{2,}/g, '$1/')
  const queryText = queryTextOf(query)
  if (!queryText) return address
  return address + (address.includes('?') ? '&' : '?') + queryText
}

/** A key that holds null is written alone, one that holds undefined not at all, a list repeats its key. */
export function queryTextOf(query: Query): string {
  return Object.entries(query)
    .flatMap(([key, value]) => pairs(encodeURIComponent(key), value))
    .join('&')
}

function pairs(key: string, value: QueryValue): readonly string[] {
  if (value === undefined) return []
  if (value === null) return [key]
  if (Array.isArray(value)) {
    return value.flatMap((item, index) => pairs(typeof item === 'object' && item ? `${key}[${index}]` : key, item))
  }
  if (typeof value === 'object') {
    return Object.entries(value).flatMap(([inner, item]) => pairs(`${key}[${encodeURIComponent(inner)}]`, item))
  }
  return [`${key}=${escaped(String(value))}`]
}

/** Path and query of an address that an answer gave. Whatever server it names, only our own backend is asked. */
export function ownPathOf(address: string): { readonly path: string; readonly query: URLSearchParams } {
  const { pathname, searchParams } = new URL(address.trim(), 'https://own.invalid')
  const own = pathname.replace(',', '').replace(/^\/+(api\/)?/, '')
  return { path: /^v\d+\//.test(own) ? own : `v1/${own}`, query: searchParams }
}

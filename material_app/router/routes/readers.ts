import { isJson, type Json } from 'shared/models/fields.ts'
import type { Location } from '../PageRoute.ts'

/** An address that makes no sense to its page: a typed one leads home, a tapped one changes nothing. */
export class BadAddress extends Error {
  override name = 'BadAddress'
}

/** An id in the path. A route without it shows number 0. */
export function idOf(text: string | undefined): number {
  if (text === undefined) return 0
  if (!/^\d{1,15}$/.test(text)) throw new BadAddress(`no id: "${text}"`)
  return Number(text)
}

/** An id in the query: anything but a number is as good as none. */
export const queryId = (query: URLSearchParams, key: string): number | undefined => {
  const text = query.get(key)?.trim() ?? ''
  return /^\d{1,15}$/.test(text) ? Number(text) : undefined
}

export const isOn = (query: URLSearchParams, key: string): boolean => query.get(key) === 'true'

/** One of these names, or the first of them. */
export const nameOf = <Name extends string>(text: string | null | undefined, names: readonly [Name, ...Name[]]): Name =>
  names.find(name => name === text) ?? names[0]

/** The fields that came with the page's opening. An extra of another shape is as good as none. */
export const extraObject = ({ extra }: Location): Json | undefined => (isJson(extra) ? extra : undefined)

/** Arguments that don't fit a path travel as one segment: URL-safe base64 without its "=". */
export function encodeSegment(bytes: Uint8Array): string {
  const binary = Array.from(bytes, byte => String.fromCharCode(byte)).join('')
  return btoa(binary).replaceAll('+', '-').replaceAll('/', '_').replace(/=+$/, '')
}

export const encodeJsonSegment = (json: Json): string => encodeSegment(new TextEncoder().encode(JSON.stringify(json)))

/** Reads what a segment carries. Whatever is wrong with it, the address makes no sense. */
export function readSegment<T>(segment: string | undefined, read: (bytes: Uint8Array) => T): T {
  try {
    const binary = atob((segment ?? '').replaceAll('-', '+').replaceAll('_', '/'))
    return read(Uint8Array.from(binary, character => character.charCodeAt(0)))
  } catch (error) {
    throw new BadAddress(`Invalid Base64 string: ${error}`)
  }
}

export const decodeJsonSegment = <T = Json>(
  segment: string | undefined,
  read: (json: Json) => T = json => json as T,
): T =>
  readSegment(segment, bytes => {
    const value: unknown = JSON.parse(new TextDecoder().decode(bytes))
    if (!isJson(value)) throw new Error('it holds no object')
    return read(value)
  })

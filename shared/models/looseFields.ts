import { logger } from '../utils/logger.ts'
import { withoutEntities } from '../utils/withoutEntities.ts'
import { withoutMarkup } from '../utils/withoutMarkup.ts'
import { Field, isAbsent, ReadError, text } from './fields.ts'

/** Numbers and texts of digits; anything else gives nothing. */
export function parseJsonInt(value: unknown): number | undefined {
  if (typeof value === 'number') return Number.isFinite(value) ? Math.trunc(value) : undefined
  return typeof value === 'string' && /^\s*[+-]?\d+\s*$/.test(value) ? Number(value) : undefined
}

/** A number, or a text of two numbers such as "16:9". */
export function parseAspectRatio(value: unknown): number | undefined {
  if (typeof value === 'number') return value
  if (typeof value !== 'string') return undefined
  const parts = value.split(':')
  if (parts.length !== 2) return undefined
  const [width = Number.NaN, height = Number.NaN] = parts.map(part => (part.trim() ? Number(part) : Number.NaN))
  if (Number.isNaN(width) || Number.isNaN(height)) throw new ReadError('a ratio such as "16:9"', value)
  // A zero height is no shape that a player could take.
  return height === 0 ? undefined : width / height
}

/** A number, also one with a fraction, or a text that holds one. */
export function parseNumber(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined
}

/** A number that comes in more than one shape. */
export const numberFrom = (read: (value: unknown) => number | undefined): Field<number> =>
  new Field<number>({ read, write: value => value })

export const looseInt = numberFrom(parseJsonInt)
export const aspectRatio = numberFrom(parseAspectRatio)

/** Any value as its text. */
export const anyText = text.readBy(found =>
  isAbsent(found) ? undefined : typeof found === 'object' ? JSON.stringify(found) : String(found),
)

/** Dictionaries write for web pages: "<i>n.</i>". */
export const dictionaryText = text.readBy(found => withoutMarkup(text.codec.read(found) ?? ''))

const textIn = (found: unknown): string | undefined => {
  if (typeof found === 'string') return withoutEntities(found)
  return typeof found === 'object' && found ? Object.values(found).map(textIn).find(Boolean) : undefined
}

/** A message that may come as lists of texts by the field that they are about: the first of them. */
export const message = text.readBy(textIn)

/** An object that travels as a JSON text inside the JSON. */
export const inText = <T>(type: Field<T>): Field<T> =>
  new Field<T>({
    ...type.codec,
    read: found => {
      if (typeof found !== 'string') throw new ReadError('a JSON text', found)
      return type.codec.read(parsed(found))
    },
    write: value => JSON.stringify(type.codec.write(value)),
  })

function parsed(json: string): unknown {
  try {
    return JSON.parse(json)
  } catch {
    throw new ReadError('a JSON text', json)
  }
}

/** For a value that the record's own `read` has made. */
export const ready = <T>(): Field<T> => new Field<T>({ read: found => found as T, write: value => value })

/** For what a record works out itself: a value that can't be read is logged and left out. */
export const orLogged = <T>(what: string, type: Field<T>): Field<T> =>
  type.readBy(found => {
    try {
      return type.codec.read(found)
    } catch (error) {
      logger.error(`Error parsing ${what}: ${error}`)
      return undefined
    }
  })

import { Field, ReadError } from './fields.ts'

/** Numbers and texts of digits; anything else gives nothing. */
export function parseJsonInt(value: unknown): number | undefined {
  if (typeof value === 'number') return Number.isFinite(value) ? Math.trunc(value) : undefined
  const digits = String(value ?? '').trim()
  return /^[+-]?\d+$/.test(digits) ? Number(digits) : undefined
}

export const parseJsonIntOrNull = (value: unknown): number | undefined =>
  typeof value === 'number' || typeof value === 'string' ? parseJsonInt(value) : undefined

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

export const truncateText = (text: string): string => (text.length > 120 ? `${text.slice(0, 120)}...` : text)

const own = (value: number) => value

export const looseInt = new Field<number>({ read: parseJsonInt, write: own })
export const aspectRatio = new Field<number>({ read: parseAspectRatio, write: own })

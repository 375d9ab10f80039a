import { isAbsent, type Json } from 'shared/models/fields.ts'
import { encodeSegment } from '../../router/routes/readers.ts'

/** One of a few names. An unknown name in a list of values counts as `fallback`. */
interface Names {
  readonly members: readonly string[]
  readonly fallback: string
}

/** The fields of an argument in their order, each with the kind of its values. */
export type CompactFields = Readonly<Record<string, 'number' | 'text' | 'flag' | Names>>

/** The first byte. JSON never begins with it. */
const version = 1

/**
 * Writes an argument as one short segment of an address: the version, a bit for each field that is there, a bit for
 * each flag that is set, and then the other values.
 */
export function encodeCompact(fields: CompactFields, argument: Json): string {
  const given = Object.entries(fields)
  const mask = bitsOf(given.map(([name]) => !isAbsent(argument[name])))
  const flags = bitsOf(given.flatMap(([name, kind]) => (kind === 'flag' ? argument[name] === true : [])))
  const values = given.flatMap(([name, kind]) => (isAbsent(argument[name]) ? [] : bytesOf(kind, argument[name])))
  return encodeSegment(
    Uint8Array.of(version, ...(given.length > 8 ? [mask & 0xff, mask >> 8] : [mask]), flags, ...values),
  )
}

const bitsOf = (bits: readonly boolean[]): number =>
  bits.reduce((sum, isSet, place) => (isSet ? sum | (1 << place) : sum), 0)

function bytesOf(kind: CompactFields[string], value: unknown): readonly number[] {
  if (kind === 'flag') return []
  if (kind === 'number') return varInt(Number(value))
  if (kind !== 'text') return [kind.members.indexOf(String(value))]
  const bytes = new TextEncoder().encode(String(value))
  return [...varInt(bytes.length), ...bytes]
}

/** Seven bits in each byte, the lowest first; the eighth says that more follow. */
const varInt = (value: number): readonly number[] =>
  value < 128 ? [value] : [(value % 128) + 128, ...varInt(Math.floor(value / 128))]

/**
 * Reads the bytes of such a segment. They may also be JSON: an object, or the values alone in their order, where
 * `missing` stands for those that are not there.
 */
export function readCompact(fields: CompactFields, bytes: Uint8Array, missing: Json = {}): unknown {
  if (bytes[0] === version) return new CompactReader(bytes).read(fields)
  const json: unknown = JSON.parse(textOf(bytes))
  return Array.isArray(json) ? { ...missing, ...fromValues(fields, json) } : json
}

const textOf = (bytes: Uint8Array): string => new TextDecoder('utf-8', { fatal: true }).decode(bytes)

class CompactReader {
  private readonly bytes: Uint8Array
  private place = 1

  constructor(bytes: Uint8Array) {
    this.bytes = bytes
  }

  read(fields: CompactFields): Json {
    const entries = Object.entries(fields)
    const mask = this.byte() + (entries.length > 8 ? this.byte() * 256 : 0)
    let flags = this.byte()
    const argument: Record<string, unknown> = {}
    for (const [index, [name, kind]] of entries.entries()) {
      const isSet = flags % 2 === 1
      if (kind === 'flag') flags >>= 1
      if (mask & (1 << index)) argument[name] = kind === 'flag' ? isSet : this.value(kind)
    }
    return argument
  }

  private value(kind: Exclude<CompactFields[string], 'flag'>): unknown {
    if (kind === 'number') return this.number()
    if (kind !== 'text') return kind.members[this.byte()]
    const length = this.number()
    const end = this.place + length
    if (end > this.bytes.length) throw new RangeError('it ends too early')
    const text = textOf(this.bytes.subarray(this.place, end))
    this.place = end
    return text
  }

  private number(): number {
    let value = 0
    for (let shift = 0; ; shift += 7) {
      const byte = this.byte()
      if (shift < 64) value += (byte % 128) * 2 ** shift
      if (byte < 128) return value
    }
  }

  private byte(): number {
    const byte = this.bytes[this.place++]
    if (byte === undefined) throw new RangeError('it ends too early')
    return byte
  }
}

const fromValues = (fields: CompactFields, values: readonly unknown[]): Json =>
  Object.fromEntries(
    Object.entries(fields).flatMap(([name, kind], index) => {
      const value = listedValue(kind, values[index])
      return isAbsent(value) ? [] : [[name, value]]
    }),
  )

function listedValue(kind: CompactFields[string], value: unknown): unknown {
  if (kind === 'number' || kind === 'text') return value
  if (kind === 'flag') return Number.isInteger(value) ? value === 1 : typeof value === 'boolean' ? value : undefined
  if (typeof value === 'string') return kind.members.includes(value) ? value : kind.fallback
  return kind.members[value as number]
}

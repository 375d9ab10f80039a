import { logger } from '../utils/logger.ts'
import { withoutEntities } from '../utils/withoutEntities.ts'

/** A value that could not be read: where it stood, what was expected, what was found. */
export class ReadError extends Error {
  override name = 'ReadError'
  private path = ''
  private readonly problem: string

  constructor(expected: string, found: unknown) {
    super()
    this.problem = `expected ${expected}, found ${excerpt(found)}`
    this.message = this.problem
  }

  /** Called by each record and list on the way out, so that the message names the whole road. */
  within(step: string): this {
    this.path = step + this.path
    this.message = `${this.path}: ${this.problem}`
    return this
  }
}

/** Runs a read whose failures should say that they happened at this step. */
export function readingAt<T>(step: string, read: () => T): T {
  try {
    return read()
  } catch (error) {
    throw failedAt(step, error)
  }
}

/** For loops over many values, which have no time to name each step before it fails. */
export const failedAt = (step: string, error: unknown): unknown =>
  error instanceof ReadError ? error.within(step) : error

/** Says what an answer loses over a value that can't be read. */
export const logLoss = (step: string, error: unknown): void => logger.error(`Left out: ${failedAt(step, error)}`)

function excerpt(value: unknown): string {
  const text = JSON.stringify(value) ?? String(value)
  return text.length > 80 ? `${text.slice(0, 80)}…` : text
}

export type Json = { readonly [key: string]: unknown }

export const isJson = (value: unknown): value is Json =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The items of a list. One from which some were taken out may come as an object that is numbered with gaps. */
export function asList(value: unknown): readonly unknown[] | undefined {
  if (Array.isArray(value)) return value
  const keys = isJson(value) ? Object.keys(value) : []
  return keys.length && keys.every(key => /^\d+$/.test(key)) ? Object.values(value as Json) : undefined
}

export const isAbsent = (value: unknown): value is null | undefined => value === null || value === undefined

/** How one kind of value travels between JSON and memory. `read` may give undefined: nothing usable, no failure. */
export interface Codec<T> {
  read(value: unknown): T | undefined
  write(value: T): unknown
  equals?(a: T, b: T): boolean
  print?(value: T): string
  /** Set for records and lists, which some writers leave out instead of writing null. */
  readonly nested?: boolean
}

interface Wiring<T> {
  readonly keys?: readonly string[]
  readonly writtenAs?: string | false
  readonly fallback?: T
  readonly required?: boolean
  readonly ofNull?: T
}

/** A codec together with its place in a record: keys, default, whether it must be there. */
export class Field<T, Out = T | undefined, Demanded extends boolean = false> {
  declare readonly out: Out
  /** For the types: true where no record can be made without this field. */
  declare readonly demanded: Demanded
  readonly codec: Codec<T>
  readonly wiring: Wiring<T>

  constructor(codec: Codec<T>, wiring: Wiring<T> = {}) {
    this.codec = codec
    this.wiring = wiring
  }

  /** The value that stands where the key is missing, null or of no use. */
  or(fallback: T): Field<T, T> {
    return new Field<T, T>(this.codec, { ...this.wiring, fallback })
  }

  /** What null says. A missing key says nothing: whoever shows the field applies the default. */
  nullAs(value: T): Field<T, Out, Demanded> {
    return new Field<T, Out, Demanded>(this.codec, { ...this.wiring, ofNull: value })
  }

  /** Reading fails without a value. */
  required(): Field<T, T, true> {
    return new Field<T, T, true>(this.codec, { ...this.wiring, required: true })
  }

  /** The keys to look under, in this order; the field's own name counts only when it is listed. */
  from(...keys: string[]): Field<T, Out, Demanded> {
    return new Field<T, Out, Demanded>(this.codec, { ...this.wiring, keys })
  }

  /** The same values, which come in a shape of their own here. */
  readBy(read: Codec<T>['read']): Field<T> {
    return new Field<T>({ ...this.codec, read })
  }

  /** Another key to write under, or `false` for a field that is never written. */
  writtenAs(key: string | false): Field<T, Out, Demanded> {
    return new Field<T, Out, Demanded>(this.codec, { ...this.wiring, writtenAs: key })
  }
}

function value<T>(expected: string, accepts: (value: unknown) => boolean): Field<T> {
  return new Field<T>({
    read: found => {
      if (!accepts(found)) throw new ReadError(expected, found)
      return found as T
    },
    write: value => value,
  })
}

export const int = value<number>('a whole number', Number.isInteger)
export const text = value<string>('a text', found => typeof found === 'string')

/** Titles and descriptions from other services may come as they stand in web pages: "Don&#39;t". */
export const shown = (field: Field<string>) =>
  field.readBy(found => {
    const written = field.codec.read(found)
    return written === undefined ? undefined : withoutEntities(written)
  })

export const flag = value<boolean>('true or false', found => typeof found === 'boolean')
export const json = value<Json>('an object', isJson)

export const real = new Field<number>({
  ...value<number>('a number', Number.isFinite).codec,
  print: value => (Number.isInteger(value) ? value.toFixed(1) : String(value)),
})

const dateForm = /^\d{4}-\d\d-\d\d(?:[T ]\d\d:\d\d(?::\d\d(?:[.,]\d+)?)?(?:Z|[+-]\d\d(?::?\d\d)?)?)?$/i

/** Stays the text that came; `toDate` turns it into a point in time where one is needed. */
export const dateTime = value<string>(
  'a date',
  found => typeof found === 'string' && !Number.isNaN(toDate(found).getTime()),
)

/** Without a zone the text is local time, also where it is a date alone. What is no full date gives an invalid one. */
export function toDate(dateTimeText: string): Date {
  if (!dateForm.test(dateTimeText)) return new Date(Number.NaN)
  const [day = '', time = '00:00'] = dateTimeText.split(/[T ]/i)
  const zoned = time
    .replace(',', '.')
    .replace(/([+-]\d\d)(\d\d)?$/, (_, hours, minutes = '00') => `${hours}:${minutes}`)
  return new Date(`${day}T${zoned.toUpperCase()}`)
}

/** A field that never travels: it only tells records of a union apart. */
export const constant = <const T extends string>(value: T): Field<T, T> =>
  new Field<T, T>({ read: () => value, write: () => value }, { keys: [], writtenAs: false, fallback: value })

export interface Enumeration<Member extends string> extends Field<Member> {
  readonly members: readonly Member[]
  wireText(member: Member): string
  fromText(wireText: unknown): Member | undefined
}

export type MemberOf<E extends Enumeration<string>> = E['members'][number]

/** Members travel as their names, or as the texts given beside them. A text that names no member is no failure. */
export function enumeration<const Member extends string>(
  name: string,
  wireTexts: readonly Member[] | { readonly [member in Member]: string },
): Enumeration<Member> {
  const entries = Array.isArray(wireTexts)
    ? (wireTexts as readonly Member[]).map(member => [member, member as string] as const)
    : (Object.entries(wireTexts) as [Member, string][])
  const byText = new Map(entries.map(([member, wire]) => [wire, member]))
  const texts = new Map(entries)
  const fromText = (found: unknown) => byText.get(found as string)
  const wireText = (member: Member) => texts.get(member) as string
  const field = new Field<Member>({ read: fromText, write: wireText, print: member => `${name}.${member}` })
  return Object.assign(field, { members: entries.map(([member]) => member), wireText, fromText })
}

/** An item that can't be read is left out. */
export function list<T>(element: Field<T, unknown>): Field<readonly T[]> {
  const item = element.codec
  const { name = '' } = element as { readonly name?: string }
  return new Field<readonly T[]>({
    nested: true,
    read: found => {
      const items = asList(found)
      if (!items) throw new ReadError('a list', found)
      const read: T[] = []
      for (let index = 0; index < items.length; index++) {
        try {
          const value = item.read(items[index])
          if (value !== undefined) read.push(value)
        } catch (error) {
          logLoss(`${name}[${index}]`, error)
        }
      }
      return read
    },
    write: value => value.map(item.write),
    equals: (a, b) => a.length === b.length && a.every((left, index) => sameValue(item, left, b[index] as T)),
    print: value => `[${value.map(each => printValue(item, each)).join(', ')}]`,
  })
}

/** A list that stands or falls with each of its items. */
export function wholeList<T>(element: Field<T, unknown>): Field<readonly T[]> {
  return list(element).readBy(found => {
    const items = asList(found)
    if (!items) throw new ReadError('a list', found)
    return items.map(each => element.codec.read(each) as T)
  })
}

export function sameValue<T>(codec: Codec<T>, a: T | undefined, b: T | undefined): boolean {
  if (a === b) return true
  if (a === undefined || b === undefined) return false
  return codec.equals ? codec.equals(a, b) : sameJson(a, b)
}

function sameJson(a: unknown, b: unknown): boolean {
  if (a === b) return true
  if (Array.isArray(a) && Array.isArray(b)) {
    return a.length === b.length && a.every((item, index) => sameJson(item, b[index]))
  }
  if (!isJson(a) || !isJson(b)) return false
  const keys = Object.keys(a)
  return keys.length === Object.keys(b).length && keys.every(key => key in b && sameJson(a[key], b[key]))
}

export function printValue<T>(codec: Codec<T>, value: T | undefined): string {
  if (value === undefined) return 'null'
  return codec.print ? codec.print(value) : typeof value === 'object' ? JSON.stringify(value) : String(value)
}

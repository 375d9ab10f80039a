import {
  type Codec,
  Field,
  failedAt,
  isAbsent,
  isJson,
  type Json,
  logLoss,
  printValue,
  ReadError,
  readingAt,
  sameValue,
} from './fields.ts'

// `any`, because a record may hold itself: a tighter bound would make its type circular.
// biome-ignore lint/suspicious/noExplicitAny: see above
type Shape = Record<string, any>

export type DataOf<S extends Shape> = { readonly [Name in keyof S]: S[Name]['out'] }

/** Null takes a value away, so it is for fields that can do without. */
type Changes<S extends Shape> = {
  readonly [Name in keyof S]?: S[Name]['out'] | (undefined extends S[Name]['out'] ? null : never)
}

type Demanded<S extends Shape> = {
  readonly [Name in keyof S as S[Name]['demanded'] extends true ? Name : never]: S[Name]['out']
}
type NewRecord<S extends Shape> = Changes<S> & Demanded<S>

export type RecordOf<R extends { readonly data: unknown }> = R['data']

interface Options<S extends Shape> {
  /** Values that stand in odd places, under the keys where the fields look; undefined hides what stands there. */
  read?(json: Json): Json | undefined
  /** Rearranges the JSON after the fields were written. */
  write?(record: DataOf<S>, json: Record<string, unknown>): Record<string, unknown>
  /** Makes any value that can't be read fail the whole record; otherwise it costs only its own field. */
  strict?: boolean
  /** Fields that do not count for `equals`. */
  notCompared?: readonly (keyof S)[]
  /** The other way round: only these fields count. */
  compared?: readonly (keyof S)[]
  /** What a writer leaves out: every absent field, or only absent records and lists. By default null is written. */
  leavesOut?: 'absent' | 'absent nested'
  /**
   * What `toText` shows of a record to whoever logs it, if not all fields under the record's own name: for example
   * "Ganre(id, title)"; "label:field" where the two differ.
   */
  prints?: string
}

interface Row {
  readonly name: string
  readonly codec: Codec<unknown>
  readonly keys: readonly string[]
  readonly writeKey: string | false
  readonly fallback: unknown
  readonly required: boolean
  readonly ofNull: unknown
}

interface Plan {
  readonly rows: readonly Row[]
  /** A record without any value but the defaults. */
  readonly empty: Record<string, unknown>
  readonly byKey: ReadonlyMap<string, Row>
  /** Fields with several keys, and those that must be there. */
  readonly special: readonly Row[]
}

const nothingMoved: Json = {}

function planOf(shape: Shape): Plan {
  const rows = Object.keys(shape).map((name): Row => {
    const { codec, wiring } = shape[name] as Field<unknown>
    const { keys = [name], writtenAs = name, fallback, required = false, ofNull } = wiring
    return { name, codec, keys, writeKey: writtenAs, fallback, required, ofNull }
  })
  const isPlain = (row: Row) => row.keys.length === 1 && !row.required
  return {
    rows,
    empty: Object.fromEntries(rows.map(row => [row.name, row.fallback])),
    byKey: new Map(rows.filter(isPlain).map(row => [row.keys[0] as string, row])),
    special: rows.filter(row => !isPlain(row) && row.keys.length > 0),
  }
}

/** One kind of record: everything that can be done with its plain, read-only data. */
export class RecordType<S extends Shape> extends Field<DataOf<S>> {
  declare readonly data: DataOf<S>
  readonly name: string
  private readonly shape: S
  private readonly options: Options<S>
  private cachedPlan: Plan | undefined

  constructor(name: string, shape: S, options: Options<S>) {
    super({
      nested: true,
      read: value => this.read(value),
      write: record => this.toJson(record),
      equals: (a, b) => this.equals(a, b),
      print: record => this.toText(record),
    })
    this.name = name
    this.shape = shape
    this.options = options
  }

  /** Made at first use: by then records that hold each other are both defined. */
  private get plan(): Plan {
    this.cachedPlan ??= planOf(this.shape)
    return this.cachedPlan
  }

  /** What an answer without data means: of a record that holds only lists, that they are empty. */
  get whenNothing(): DataOf<S> | undefined {
    return this.plan.rows.every(({ fallback }) => Array.isArray(fallback)) ? this.fromJson({}) : undefined
  }

  fromJson(value: unknown): DataOf<S> {
    return readingAt(this.name, () => this.read(value))
  }

  /** Walks over the keys that came, not over all fields: most answers fill a small part of a record. */
  private read(value: unknown): DataOf<S> {
    if (!isJson(value)) throw new ReadError('an object', value)
    const moved = this.options.read?.(value) ?? nothingMoved
    const { empty, byKey, special } = this.plan
    const record: Record<string, unknown> = { ...empty }
    for (const key in value) {
      const row = byKey.get(key)
      if (row && !(key in moved)) this.readField(row, value[key], record)
    }
    for (const key in moved) {
      const row = byKey.get(key)
      if (row) this.readField(row, moved[key], record)
    }
    for (const row of special) {
      for (const key of row.keys) {
        const found = key in moved ? moved[key] : value[key]
        this.readField(row, found, record)
        if (!isAbsent(found)) break
      }
      if (row.required && record[row.name] === undefined)
        throw new ReadError('a value', undefined).within(`.${row.name}`)
    }
    return record as DataOf<S>
  }

  private readField(row: Row, found: unknown, record: Record<string, unknown>): void {
    if (found === null && row.ofNull !== undefined) record[row.name] = row.ofNull
    if (isAbsent(found)) return
    try {
      const value = row.codec.read(found)
      if (value !== undefined) record[row.name] = value
    } catch (error) {
      if (row.required || this.options.strict) throw failedAt(`.${row.name}`, error)
      logLoss(`${this.name}.${row.name}`, error)
    }
  }

  toJson(record: DataOf<S>): Record<string, unknown> {
    const { leavesOut, write } = this.options
    const json: Record<string, unknown> = {}
    for (const { name, codec, writeKey } of this.plan.rows) {
      if (writeKey === false) continue
      const value = record[name]
      if (value !== undefined) json[writeKey] = codec.write(value)
      else if (leavesOut !== 'absent' && !(leavesOut === 'absent nested' && codec.nested)) json[writeKey] = null
    }
    return write ? write(record, json) : json
  }

  /** A record of these fields; the others are absent or have their defaults. */
  create(...[fields]: object extends Demanded<S> ? [fields?: NewRecord<S>] : [fields: NewRecord<S>]): DataOf<S> {
    return this.copyWith(this.plan.empty as DataOf<S>, fields ?? {})
  }

  /** A field that is not given keeps its value; null takes it away. */
  copyWith(record: DataOf<S>, changes: Changes<S>): DataOf<S> {
    const copy: Record<string, unknown> = { ...record }
    for (const [name, change] of Object.entries(changes)) {
      if (change !== undefined) copy[name] = change ?? undefined
    }
    return copy as DataOf<S>
  }

  /**
   * Whether two records speak of the same thing, whatever else has changed about it, such as the place in a film:
   * `compared` names the fields that tell, or `notCompared` those that don't.
   */
  equals(a: DataOf<S> | undefined, b: DataOf<S> | undefined): boolean {
    if (a === b) return true
    if (!a || !b) return false
    const { notCompared = [], compared } = this.options
    const counts = (name: string) => (compared ? compared.includes(name) : !notCompared.includes(name))
    return this.plan.rows.every(
      ({ name, codec }) => !counts(name) || sameValue(codec, a[name] as unknown, b[name] as unknown),
    )
  }

  toText(record: DataOf<S>): string {
    const [, header = this.name, labels] = /^(.*?)\((.*)\)$/.exec(this.options.prints ?? '') ?? []
    const shown = labels?.split(', ') ?? this.plan.rows.map(row => row.name)
    const values = shown.map(label => {
      const [title = '', name = title] = label.split(':')
      const row = this.plan.rows.find(each => each.name === name)
      return `${title}: ${row ? printValue(row.codec, record[name] as unknown) : 'null'}`
    })
    return `${header}(${values.join(', ')})`
  }
}

/**
 * Defines a record once: `record('Genre', { id: int, title: text })`. A field that holds the record itself, or one
 * defined further down, is written as a getter: `get parts() { return list(Genre) }`.
 */
export const record = <S extends Shape>(name: string, shape: S, options: Options<S> = {}): RecordType<S> =>
  new RecordType(name, shape, options)

/** For a record whose `type` decides what its other fields hold: a union says more than the table of its fields. */
export type UnionType<Member> = Field<Member> & { readonly name: string; fromJson(value: unknown): Member }

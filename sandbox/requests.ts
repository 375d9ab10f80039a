import type { HttpBindings } from '@hono/node-server'
import type { Context } from 'hono'
import { isJson, type Json } from 'shared/models/fields.ts'
import { parseJsonInt } from 'shared/models/looseFields.ts'
import type { Language } from 'shared/utils/texts.ts'
import type { Account } from './accounts.ts'
import { notFound, Refusal } from './Refusal.ts'

export type SandboxEnv = { Bindings: HttpBindings; Variables: { account: Account } }

export const languageOf = (context: Context): Language =>
  context.req.header('ACCEPT-LANGUAGE')?.startsWith('en') ? 'en' : 'fa'

const missing = { en: 'This is needed', fa: 'این مورد لازم است' }
const unusable = { en: 'This value does not fit', fa: 'این مقدار درست نیست' }

/** The values that a request brought along. What does not fit is refused, and the refusal names its field. */
export class Input {
  private readonly values: ReadonlyMap<string, unknown>

  constructor(values: Iterable<readonly [string, unknown]>) {
    this.values = new Map(values)
  }

  has(name: string): boolean {
    return this.values.has(name)
  }

  text(name: string): string {
    return this.maybeText(name) ?? refuse(name, missing)
  }

  int(name: string): number {
    return this.maybeInt(name) ?? refuse(name, missing)
  }

  /** Without the spaces around it; an empty text counts as none. */
  maybeText(name: string): string | undefined {
    const value = this.values.get(name) ?? ''
    return typeof value === 'string' ? value.trim() || undefined : refuse(name)
  }

  maybeInt(name: string): number | undefined {
    const value = this.values.get(name) ?? ''
    return value === '' ? undefined : (safeInt(value) ?? refuse(name))
  }

  maybeFlag(name: string): boolean | undefined {
    const value = this.values.get(name) ?? ''
    if (value === '') return undefined
    if (['true', '1'].includes(String(value))) return true
    return ['false', '0'].includes(String(value)) ? false : refuse(name)
  }

  maybeOneOf<const T extends string>(name: string, options: readonly T[]): T | undefined {
    const value = this.maybeText(name)
    return value === undefined ? undefined : (options.find(option => option === value) ?? refuse(name))
  }

  oneOf<const T extends string>(name: string, options: readonly T[]): T {
    return this.maybeOneOf(name, options) ?? refuse(name, missing)
  }

  /** Says that this value does not fit, where only the caller can know. */
  refuse = (name: string): never => refuse(name)

  list<T>(name: string, read: (item: unknown) => T | undefined): readonly T[] {
    const value = this.values.get(name) ?? []
    return Array.isArray(value) ? value.map(item => read(item) ?? refuse(name)) : refuse(name)
  }

  /** All values as one record. */
  as<T>(type: { fromJson(value: unknown): T }): T {
    return type.fromJson(Object.fromEntries(this.values))
  }

  maybeFile(name: string): File | undefined {
    const value = this.values.get(name)
    return value instanceof File ? value : undefined
  }
}

const refuse = (field: string, text = unusable): never => {
  throw new Refusal(422, text, field)
}

export function safeInt(value: unknown): number | undefined {
  const number = Number.isInteger(value) || typeof value === 'string' ? parseJsonInt(value) : undefined
  return Number.isSafeInteger(number) ? number : undefined
}

/** A JSON object or a form. Without a body there are no values. */
export async function bodyOf({ req }: Context): Promise<Input> {
  const isForm = /form/.test(req.header('Content-Type') ?? '')
  try {
    const body: unknown = isForm ? await req.parseBody({ all: true }) : parse(await req.text())
    if (isJson(body)) return new Input(Object.entries(body))
  } catch {
    // Falls through to the refusal.
  }
  throw new Refusal(422, 'The body can be read neither as a JSON object nor as a form')
}

const parse = (text: string): Json => (text.trim() ? JSON.parse(text) : {})

export const queryOf = ({ req }: Context): Input => new Input(Object.entries(req.query()))

/** An id in the path of the address. */
export function idOf(context: Context, name: string): number {
  const id = safeInt(context.req.param(name))
  if (id === undefined) throw notFound()
  return id
}

/** Where the app runs that asks. Links that are shared lead there. */
export function appAddress({ req }: Context): string {
  const page = req.header('Origin') ?? req.header('Referer')
  return new URL(page && URL.canParse(page) ? page : req.url).origin
}

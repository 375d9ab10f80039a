import { logger } from '../utils/logger.ts'
import { asList, type Field, flag, isAbsent, isJson, type Json, list, ReadError, readingAt } from './fields.ts'
import { message } from './looseFields.ts'

/** The envelope of every backend answer. Only a status of exactly true counts as success. */
export interface ResponseEntity<T> {
  readonly status?: boolean
  readonly message?: string
  readonly data?: T
}

/** What the payload of an answer is read as. The name finds it again inside the decoding worker. */
export interface DataType<T> {
  readonly name: string
  /** Gets the whole answer, since a few payloads need what stands beside them. */
  fromAnswer(answer: Json): T | undefined
}

/** `known` is what whoever asks knows of each record anyway: it stands in for what the answer leaves out. */
export function readResponse<T>(type: DataType<T>, came: unknown, known?: Json): ResponseEntity<T> {
  if (!isJson(came)) throw new ReadError('an answer object', came)
  // Where there is nothing to say, an empty text may say it.
  const found = came.data === '' ? { ...came, data: undefined } : came
  const isKnown = known && found.status === true && !isNothing(found.data)
  const answer = isKnown ? { ...found, data: completed(found.data, known) } : found
  const member = <V>(key: string, field: Field<V>) => {
    const value = answer[key]
    return isAbsent(value) ? undefined : readingAt(`answer.${key}`, () => field.codec.read(value))
  }
  const status = member('status', flag)
  const data = status === true ? type.fromAnswer(answer) : besideRefusal(type, answer)
  return { status, data, message: member('message', message) }
}

/** A record, or each one on a page of them. */
function completed(data: unknown, known: Json): unknown {
  const items = asList(data)
  if (items) return items.map(item => completed(item, known))
  if (!isJson(data)) return data
  const place = ['result', 'data', 'items'].find(key => asList(data[key]))
  if (place) return { ...data, [place]: completed(data[place], known) }
  const missing = Object.entries(known).filter(([key, value]) => value !== undefined && isAbsent(data[key]))
  return missing.length ? Object.assign({}, data, Object.fromEntries(missing)) : data
}

/** What a refusal says matters more than what comes with it. */
function besideRefusal<T>(type: DataType<T>, answer: Json): T | undefined {
  try {
    return type.fromAnswer(answer)
  } catch (error) {
    logger.warning('The data of a refusal cannot be read:', error)
    return undefined
  }
}

interface RecordOfAnswer<T> {
  readonly name: string
  readonly whenNothing?: T | undefined
  fromJson(value: unknown): T
}

const isNothing = (data: unknown) => isAbsent(data) || (typeof data === 'object' && !Object.keys(data).length)

/**
 * The payload is one record, which may also come as a list of one. A backend that has nothing to say may send an empty list
 * or object in its place.
 */
export const dataOf = <T>(type: RecordOfAnswer<T>): DataType<T> => ({
  name: type.name,
  fromAnswer: ({ data }) => {
    const found = Array.isArray(data) ? data.find(isJson) : data
    return isNothing(found) ? type.whenNothing : type.fromJson(found)
  },
})

/** The payload is a list, or an object that holds it under this key. */
export function listOf<T>(type: Field<T, unknown> & { readonly name: string }, key: string): DataType<readonly T[]> {
  const name = `List<${type.name}>.${key}`
  return {
    name,
    fromAnswer: ({ data }) => {
      if (isNothing(data)) return []
      const items = asList(data) ?? (isJson(data) ? data[key] : data)
      return readingAt(name, () => list(type).codec.read(items))
    },
  }
}

/** For calls whose payload nobody reads. */
export const nothing: DataType<undefined> = { name: 'void', fromAnswer: () => undefined }

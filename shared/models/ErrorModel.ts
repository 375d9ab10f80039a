import { Field, isJson, ReadError, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

const fieldErrors = new Field<{ readonly [field: string]: readonly string[] }>({
  read: value => {
    const lists = isJson(value) ? Object.values(value) : [undefined]
    if (!lists.every(list => Array.isArray(list) && list.every(each => typeof each === 'string'))) {
      throw new ReadError('lists of texts by field', value)
    }
    return value as { [field: string]: string[] }
  },
  write: errors => JSON.stringify(errors),
})

const statuses = new Map([
  ['true', true],
  ['false', false],
])

const statusText = new Field<boolean>({
  read: value => statuses.get(String(value).toLowerCase()),
  write: status => status,
})

/** The body of a failed call. */
export const ErrorModel = record('ErrorModel', {
  errors: fieldErrors,
  message: text,
  error: text,
  error_description: text,
  hint: text,
  status: statusText,
})
export type ErrorModel = RecordOf<typeof ErrorModel>

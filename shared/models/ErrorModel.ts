import { Field, flag, isJson, text } from './fields.ts'
import { message } from './looseFields.ts'
import { type RecordOf, record } from './record.ts'

/** Lists of texts by the field that they are about. Without any, some backends send an empty list. */
const fieldErrors = new Field<{ readonly [field: string]: readonly string[] }>({
  read: value => {
    if (!isJson(value)) return undefined
    return Object.fromEntries(Object.entries(value).map(([field, texts]) => [field, [texts].flat().map(String)]))
  },
  write: errors => JSON.stringify(errors),
})

const statuses = new Map([
  ['true', true],
  ['false', false],
])

const statusText = flag.readBy(value => statuses.get(String(value).toLowerCase()))

/** The body of a failed call. What has an odd form is left out: the rest must still reach the user. */
export const ErrorModel = record('ErrorModel', {
  errors: fieldErrors,
  message,
  error: text,
  error_description: text,
  hint: text,
  status: statusText,
})
export type ErrorModel = RecordOf<typeof ErrorModel>

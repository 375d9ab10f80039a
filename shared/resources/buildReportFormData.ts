import { isAbsent, isJson, type Json } from '../models/fields.ts'
import { toIdentityMap } from '../models/User.ts'

interface Report {
  readonly type?: string
  /** An object or a list, also as a JSON text. Without it, everything else that stands in the report. */
  readonly data?: unknown
  readonly photo?: Blob
  readonly [other: string]: unknown
}

/** The form of feedback and reports. Of the user it takes along only who they are, whatever was given. */
export function buildReportFormData({ type = '', photo, data, ...others }: Report): FormData {
  const form = new FormData()
  form.append('type', type)
  const content = typeof data === 'string' ? JSON.parse(data) : data
  if (typeof data === 'string' && typeof content !== 'object') form.append('data', data)
  else addFields(form, 'data', withoutAccount(typeof content === 'object' ? content : others))
  addPhoto(form, photo)
  return form
}

/** Nested values become fields with names such as "device[screen][width]" and "reasons[]". */
export function addFields(form: FormData, name: string, value: unknown): void {
  if (Array.isArray(value)) {
    for (const [i, item] of value.entries()) addFields(form, `${name}[${isJson(item) ? i : ''}]`, item)
  } else if (isJson(value)) {
    for (const [key, inner] of Object.entries(value)) addFields(form, `${name}[${key}]`, inner)
  } else if (!isAbsent(value)) form.append(name, String(value))
}

export function addPhoto(form: FormData, photo: Blob | undefined): void {
  if (photo?.size) form.append('photo', new File([photo], `${Date.now()}.jpg`, { type: 'image/jpeg' }))
}

const withoutAccount = (content: unknown): unknown =>
  isJson(content) && isJson(content.user) ? { ...content, user: toIdentityMap(content.user as Json) } : content

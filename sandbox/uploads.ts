/*
 * Keeps pictures in memory, so they are gone when the process ends, and serves them under the
 * names they were given.
 */
import { Hono } from 'hono'
import { notFound, Refusal } from './Refusal.ts'
import { secretFor } from './secrets.ts'

const kinds = [
  ['image/jpeg', 'ffd8ff'],
  ['image/png', '89504e47'],
  ['image/webp', '52494646'],
  ['image/gif', '47494638'],
] as const

const pictures = new Map<string, { type: string; bytes: Uint8Array<ArrayBuffer> }>()

/** Keeps a picture that a user sent and gives its address. What it is shows in its first bytes. */
export function keepPicture(bytes: Uint8Array<ArrayBuffer>, field: string): string {
  const start = Buffer.from(bytes.subarray(0, 4)).toString('hex')
  // Compares beginnings because the marks differ in length: four bytes are read, but three decide
  // for JPEG, so ffd8ffe0 and ffd8ffe1 both match.
  const [type] = kinds.find(([, mark]) => start.startsWith(mark)) ?? []
  if (!type) throw new Refusal(422, { en: 'This is not a picture', fa: 'این فایل تصویر نیست' }, field)
  const name = secretFor('picture')
  pictures.set(name, { type, bytes })
  return `/media/uploads/${name}`
}

export const uploads = new Hono().get('/:name', context => {
  const picture = pictures.get(context.req.param('name'))
  if (!picture) throw notFound()
  return context.body(picture.bytes, 200, { 'Content-Type': picture.type })
})

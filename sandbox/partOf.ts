import type { MiddlewareHandler } from 'hono'

/** Answers for a part of a file. The file server would take the first byte for the whole file, and the last ones for the first. */
export const partOf: MiddlewareHandler = async (context, next) => {
  const range = context.req.header('Range')
  if (!range) return next()
  context.req.raw.headers.delete('Range')
  await next()
  const { res: whole } = context
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? []
  const isPart = (from || to) && !(from && to && Number(from) > Number(to))
  if (whole.status !== 200 || !isPart || context.req.method !== 'GET') return
  const file = await whole.arrayBuffer()
  const size = file.byteLength
  const first = from ? Number(from) : Math.max(size - Number(to), 0)
  const last = from && to ? Math.min(Number(to), size - 1) : size - 1
  const isOutside = first >= size
  const headers = new Headers(whole.headers)
  headers.set('Content-Range', `bytes ${isOutside ? '*' : `${first}-${last}`}/${size}`)
  headers.set('Content-Length', String(isOutside ? 0 : last - first + 1))
  context.res = undefined
  context.res = new Response(isOutside ? null : file.slice(first, last + 1), { status: isOutside ? 416 : 206, headers })
}

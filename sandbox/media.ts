import { extname } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { HttpBindings } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { etag } from 'hono/etag'
import { cuts } from './cuts.ts'
import { refuseOldAddresses } from './lentAddresses.ts'
import { partOf } from './partOf.ts'
import { Refusal } from './Refusal.ts'
import { wishesOf } from './wishes.ts'

const contentTypes: Readonly<Record<string, string>> = {
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.srt': 'application/x-subrip; charset=utf-8',
  '.vtt': 'text/vtt; charset=utf-8',
}

/** The sample films, their subtitles and the pictures, at `/media/…`. */
export const media = new Hono<{ Bindings: HttpBindings }>()

media.use(async (context, next) => {
  await next()
  const extension = extname(context.req.path)
  const type = contentTypes[extension]
  if (type && context.res.ok) context.header('Content-Type', type)
  // Pictures, and the pieces of which trailers and films are made.
  if (['.webp', '.ts'].includes(extension) && context.res.ok) {
    context.header('Cache-Control', 'public, max-age=86400')
    // Trouble that is ordered by the cookie reaches what the browser has kept, too.
    context.header('Vary', 'Cookie')
  }
})
media.use(partOf)
media.use(etag())
media.use(async (context, next) => {
  const wishes = wishesOf(context)
  if (wishes.has('empty')) return context.body('')
  await next()
  // A film that was cut anew lacks its first piece.
  if (wishes.has('recut') && context.req.path.endsWith('.m3u8')) {
    const playlist = await context.res.text()
    context.header('Content-Length', undefined)
    context.res = new Response(playlist.replace(/#EXTINF.*\n.*\n/, ''), context.res)
  }
})
media.use(refuseOldAddresses)
media.route('/cuts', cuts)
media.use(serveStatic({ root: fileURLToPath(new URL('.', import.meta.url)) }))
// Otherwise the app's own page would answer for a segment that is not there.
media.all('*', () => {
  throw new Refusal(404, 'There is no such file')
})

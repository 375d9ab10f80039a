import type { AddressInfo } from 'node:net'
import { relative } from 'node:path'
import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import type { Context } from 'hono'
import { compress } from 'hono/compress'
import { etag } from 'hono/etag'
import { createSandbox, type SandboxOptions } from './app.ts'
import { resume } from './journal.ts'

export interface Served {
  readonly address: string
  close(): Promise<void>
}

interface Options extends SandboxOptions {
  readonly port: number
  readonly appFolder?: string
  /** Where it is noted what the backend was asked, so that it can go on from there: see `journal.ts`. */
  readonly journalFile?: string
}

/** Addresses carry whole arguments of pages, some of them more than Node takes by itself. */
const serverOptions = { maxHeaderSize: 64 * 1024 }

/** Serves the local backend and, when a folder is given, the built app, at one address of this machine. */
export async function serveSandbox({ port, appFolder, journalFile, ...options }: Options): Promise<Served> {
  const app = createSandbox(options)
  if (journalFile) await resume(app, journalFile)
  if (appFolder) {
    const root = relative(process.cwd(), appFolder) || '.'
    const files = (cacheControl: string, path?: string) =>
      serveStatic({
        root,
        path,
        precompressed: true,
        onFound: (_: string, { header }: Context) => header('Cache-Control', cacheControl),
      })
    app.get('*', compress(), etag())
    // Their names change with what is in them. One that is gone must not be answered by the document.
    app.get('/assets/*', files('public, max-age=31536000, immutable'), context => context.notFound())
    app.get('*', files('no-cache'))
    // Every page of the app has an address of its own, and all of them are answered by the same document.
    app.get('*', files('no-cache', 'index.html'))
  }
  return new Promise((resolve, reject) => {
    const server = serve({ fetch: app.fetch, port, hostname: '127.0.0.1', serverOptions }, (info: AddressInfo) =>
      resolve({
        address: `http://localhost:${info.port}`,
        close: () => new Promise(done => server.close(() => done())),
      }),
    )
    server.on('error', reject)
  })
}

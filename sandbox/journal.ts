import { appendFileSync, existsSync, readFileSync } from 'node:fs'
import type { Hono, MiddlewareHandler } from 'hono'
import type { SandboxEnv } from './requests.ts'

interface Entry {
  readonly time: number
  readonly url: string
  readonly method: string
  readonly headers: Record<string, string>
  /** In base64. */
  readonly body: string
}

let file: string | undefined

/** Notes every request that may have changed something, as soon as `resume` was called. */
export const journal: MiddlewareHandler = async (context, next) => {
  const { req } = context
  if (!file || req.method === 'GET') return next()
  const body = Buffer.from(await req.arrayBuffer()).toString('base64')
  await next()
  if (!context.res.ok) return
  // The trouble that a request asked for is over.
  const { 'x-sandbox': _, cookie: __, ...headers } = req.header()
  const entry: Entry = { time: Date.now(), url: req.url, method: req.method, headers, body }
  appendFileSync(file, `${JSON.stringify(entry)}\n`)
}

/**
 * The dev backend starts again with each edit. Doing once more what it was asked before, it signs nobody out, and
 * everybody keeps their boxes and marks.
 */
export async function resume(app: Hono<SandboxEnv>, journalFile: string): Promise<void> {
  const lines = existsSync(journalFile) ? readFileSync(journalFile, 'utf8').split('\n').filter(Boolean) : []
  const { now } = Date
  for (const line of lines) {
    const { time, url, body, ...request }: Entry = JSON.parse(line)
    Date.now = () => time
    await app.request(url, { ...request, body: body ? Buffer.from(body, 'base64') : undefined })
  }
  Date.now = now
  file = journalFile
}

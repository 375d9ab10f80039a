import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { buffer } from 'node:stream/consumers'
import { gunzipSync } from 'node:zlib'

interface Event {
  readonly event: string
  readonly properties: Record<string, unknown>
}

/** All that somebody can switch on at the statistics service. */
const sessionRecording = {
  endpoint: '/s/',
  consoleLogRecordingEnabled: true,
  networkPayloadCapture: { recordBody: true, recordHeaders: true, capturePerformance: true },
}

const types = { html: 'text/html', js: 'text/javascript' } as const

export type ServedPage = Awaited<ReturnType<typeof serveServices>>

/** Serves a built page, and stands in for the services: it keeps what their libraries send. */
export async function serveServices(folder: string) {
  const asked: string[] = []
  const received: { path: string; text: string }[] = []
  const server = createServer(async (request, response) => {
    const path = new URL(request.url ?? '', 'http://localhost').pathname
    asked.push(path)
    const body = await buffer(request).catch(() => undefined)
    // The page was closed in the middle of it.
    if (!body) return
    if (body.length > 0) {
      received.push({ path, text: unpack(body) })
    }
    const file = path === '/' ? 'index.html' : path
    const content = request.method === 'GET' && (await readFile(join(folder, file)).catch(() => undefined))
    const type = types[file.split('.').at(-1) as keyof typeof types] ?? 'application/json'
    response.writeHead(200, { 'Content-Type': type })
    response.end(content || JSON.stringify({ status: true, sessionRecording }))
  })
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  const sentTo = (path: string) => received.filter(each => each.path === path).map(({ text }) => text)
  return {
    // Recordings leave out what is asked of "localhost" itself.
    address: `http://app.localhost:${(server.address() as AddressInfo).port}`,
    asked,
    sentTo,
    allTexts: () => received.map(({ text }) => text).join('\n'),
    events: (): Event[] => sentTo('/e/').flatMap(text => JSON.parse(text).batch ?? JSON.parse(text)),
    /** An envelope is a head, a line about its content, and the content. */
    reports: () => sentTo('/api/12/envelope/').map(text => JSON.parse(text.split('\n')[2] ?? '')),
    recordings: () => sentTo('/s/').map(unpackRecording).join('\n'),
    close: () => {
      server.closeAllConnections()
      server.close()
    },
  }
}

function unpack(body: Buffer): string {
  if (body[0] === 0x1f && body[1] === 0x8b) return gunzipSync(body).toString()
  const text = body.toString()
  // What a page sends in its last moment comes in this form.
  return /^[\w+/]+=*$/.test(text) ? Buffer.from(text, 'base64').toString() : text
}

/** Pictures of the page are packed once more inside the text. */
const unpackRecording = (text: string) =>
  JSON.stringify(JSON.parse(text), (_key, value) =>
    typeof value === 'string' && value.startsWith('\x1f\x8b')
      ? gunzipSync(Buffer.from(value, 'latin1')).toString()
      : value,
  )

import { createServer, type IncomingMessage, request } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { setTimeout as sleep } from 'node:timers/promises'

/** What a phone has on a weak connection. */
const bytesPerSecond = 1_600_000 / 8
/** There and back, in milliseconds. */
const roundTrip = 150
/** So much of each answer goes out at a time, so that answers share the line. */
const portion = 4096

export interface SlowLine {
  readonly address: string
  /** What has gone through it so far, in bytes, without what the app asked its backend. */
  readonly files: { requests: number; bytes: number }
  close(): void
}

/** The way to a server over a slow line. The browser's own brake leaves out what the service worker fetches. */
export async function slowLine(target: string): Promise<SlowLine> {
  const files = { requests: 0, bytes: 0 }
  const known = new WeakSet<Socket>()
  let free = 0
  const pass = async (bytes: number) => {
    free = Math.max(free, performance.now()) + (bytes / bytesPerSecond) * 1000
    await sleep(free - performance.now())
  }
  const ask = ({ url, method, headers }: IncomingMessage) => request(new URL(url ?? '/', target), { method, headers })

  const server = createServer(async (question, answer) => {
    const isFile = !/^\/(api|media)\//.test(question.url ?? '')
    if (isFile) files.requests++
    // A new connection costs a round trip of its own.
    await sleep(known.has(question.socket) ? roundTrip : 2 * roundTrip)
    known.add(question.socket)
    const asked = ask(question)
    asked.on('error', () => answer.destroy())
    answer.on('close', () => asked.destroy())
    asked.on('response', async reply => {
      answer.writeHead(reply.statusCode ?? 500, reply.headers)
      try {
        for await (const part of reply) {
          for (let start = 0; start < part.length; start += portion) {
            const piece = part.subarray(start, start + portion)
            await pass(piece.length)
            if (isFile) files.bytes += piece.length
            answer.write(piece)
          }
        }
        answer.end()
      } catch {
        // Whoever asked has gone.
        answer.destroy()
      }
    })
    question.pipe(asked)
  })
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}`,
    files,
    close() {
      server.close()
      server.closeAllConnections()
    },
  }
}

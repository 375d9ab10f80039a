import type { Json } from '../models/fields.ts'
import { type DataType, type ResponseEntity, readResponse } from '../models/ResponseEntity.ts'
import type { Decoded } from './decodeAnswer.ts'
import type { DecodeJob } from './decodeWorker.ts'

/** Below this length a worker's round trip costs more than the decoding. */
const worthAWorker = 256 * 1024

export async function decode<T>(answerText: string, type: DataType<T>, known?: Json): Promise<ResponseEntity<T>> {
  const elsewhere = answerText.length >= worthAWorker && typeof Worker !== 'undefined'
  const decoded = elsewhere ? await decodeInWorker(answerText, type.name, known) : undefined
  if (!decoded) return readResponse(type, JSON.parse(answerText), known)
  if ('error' in decoded) throw new Error(decoded.error)
  return decoded.answer as ResponseEntity<T>
}

let worker: Worker | undefined
let lastId = 0
const waiting = new Map<number, (decoded: Decoded) => void>()

/** Gives nothing when the worker does not know the type, or does not run: the page then reads the answer itself. */
function decodeInWorker(answerText: string, typeName: string, known: Json | undefined): Promise<Decoded> {
  worker ??= startWorker()
  const job: DecodeJob = { id: ++lastId, answerText, typeName, known }
  return new Promise(resolve => {
    waiting.set(job.id, resolve)
    worker?.postMessage(job)
  })
}

function startWorker(): Worker {
  const started = new Worker(new URL('./decodeWorker.ts', import.meta.url), { type: 'module' })
  started.onmessage = ({ data }: MessageEvent<{ id: number; decoded: Decoded }>) => {
    waiting.get(data.id)?.(data.decoded)
    waiting.delete(data.id)
  }
  // It can't start, for example, after a release has replaced its file.
  started.onerror = () => {
    for (const resolve of waiting.values()) resolve(undefined)
    waiting.clear()
    worker = undefined
  }
  return started
}

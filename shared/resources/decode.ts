import type { DataType, ResponseEntity } from '../models/ResponseEntity.ts'
import { type Decoded, decodeAnswer } from './decodeAnswer.ts'
import type { DecodeJob } from './decodeWorker.ts'

/** Below this length a worker's round trip costs more than the decoding. */
const worthAWorker = 256 * 1024

export async function decode<T>(answerText: string, type: DataType<T>): Promise<ResponseEntity<T>> {
  const elsewhere = answerText.length >= worthAWorker && typeof Worker !== 'undefined'
  const decoded = elsewhere ? await decodeInWorker(answerText, type.name) : decodeAnswer(answerText, type.name)
  if ('error' in decoded) throw new Error(decoded.error)
  return decoded.answer as ResponseEntity<T>
}

let worker: Worker | undefined
let lastId = 0
const waiting = new Map<number, { readonly job: DecodeJob; readonly resolve: (decoded: Decoded) => void }>()

function decodeInWorker(answerText: string, typeName: string): Promise<Decoded> {
  worker ??= startWorker()
  const job: DecodeJob = { id: ++lastId, answerText, typeName }
  return new Promise(resolve => {
    waiting.set(job.id, { job, resolve })
    worker?.postMessage(job)
  })
}

function startWorker(): Worker {
  const started = new Worker(new URL('./decodeWorker.ts', import.meta.url), { type: 'module' })
  started.onmessage = ({ data }: MessageEvent<{ id: number; decoded: Decoded }>) => {
    waiting.get(data.id)?.resolve(data.decoded)
    waiting.delete(data.id)
  }
  // A worker that can't start, as after a release has replaced its file, leaves the work to the page.
  started.onerror = () => {
    for (const { job, resolve } of waiting.values()) resolve(decodeAnswer(job.answerText, job.typeName))
    waiting.clear()
    worker = undefined
  }
  return started
}

import type { Json } from '../models/fields.ts'
import { logging } from '../utils/logger.ts'
import { decodeAnswer } from './decodeAnswer.ts'

// A worker shares no memory with the page, so it needs the setting again.
logging.enabled = import.meta.env.DEV

export interface DecodeJob {
  readonly id: number
  readonly answerText: string
  readonly typeName: string
  readonly known: Json | undefined
}

self.onmessage = ({ data: { id, answerText, typeName, known } }: MessageEvent<DecodeJob>) =>
  self.postMessage({ id, decoded: decodeAnswer(answerText, typeName, known) })

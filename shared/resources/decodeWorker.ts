import { logging } from '../utils/logger.ts'
import { decodeAnswer } from './decodeAnswer.ts'

// A worker shares no memory with the page, so it needs the setting again.
logging.enabled = import.meta.env.DEV

export interface DecodeJob {
  readonly id: number
  readonly answerText: string
  readonly typeName: string
}

self.onmessage = ({ data: { id, answerText, typeName } }: MessageEvent<DecodeJob>) =>
  self.postMessage({ id, decoded: decodeAnswer(answerText, typeName) })

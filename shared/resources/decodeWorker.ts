import { decodeAnswer } from './decodeAnswer.ts'

export interface DecodeJob {
  readonly id: number
  readonly answerText: string
  readonly typeName: string
}

self.onmessage = ({ data: { id, answerText, typeName } }: MessageEvent<DecodeJob>) =>
  self.postMessage({ id, decoded: decodeAnswer(answerText, typeName) })

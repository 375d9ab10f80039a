import { type ResponseEntity, readResponse } from '../models/ResponseEntity.ts'
import { typeDecoders } from './serializers.ts'

export type Decoded = { readonly answer: ResponseEntity<unknown> } | { readonly error: string }

/** Text in, plain data out, so that it runs on the page and in the worker alike. */
export function decodeAnswer(answerText: string, typeName: string): Decoded {
  const type = typeDecoders.get(typeName)
  if (!type) return { error: `no decoder for ${typeName}` }
  try {
    return { answer: readResponse(type, JSON.parse(answerText)) }
  } catch (error) {
    return { error: error instanceof Error ? error.message : String(error) }
  }
}

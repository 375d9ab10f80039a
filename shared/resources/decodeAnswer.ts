import type { Json } from '../models/fields.ts'
import { type ResponseEntity, readResponse } from '../models/ResponseEntity.ts'
import { typeDecoders } from './serializers.ts'

/** Undefined: this payload is not known here. */
export type Decoded = { readonly answer: ResponseEntity<unknown> } | { readonly error: string } | undefined

/** Text in, plain data out, for the worker. */
export function decodeAnswer(answerText: string, typeName: string, known?: Json): Decoded {
  const type = typeDecoders.get(typeName)
  if (!type) return undefined
  try {
    return { answer: readResponse(type, JSON.parse(answerText), known) }
  } catch (error) {
    return { error: error instanceof Error ? error.message : String(error) }
  }
}

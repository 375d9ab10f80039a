import { type DataType, dataOf, type ResponseEntity } from '../models/ResponseEntity.ts'
import type { ApiClientProvider, CallOptions, Operation } from './ApiClientProvider.ts'

/** A record type itself, where the payload is one record; else what `pageOf` or `listOf` give. */
type Payload<T> = DataType<T> | Parameters<typeof dataOf<T>>[0]
type Body = NonNullable<CallOptions['body']>
type Call = <T>(path: string, type: Payload<T>, options?: CallOptions) => Operation<ResponseEntity<T>>
type CallWithBody = <T>(
  path: string,
  type: Payload<T>,
  body?: Body,
  options?: CallOptions,
) => Operation<ResponseEntity<T>>

interface Calls {
  readonly get: Call
  readonly delete: Call
  readonly post: CallWithBody
  readonly put: CallWithBody
}

const dataTypeOf = <T>(type: Payload<T>) => ('fromAnswer' in type ? type : dataOf(type))

/** The calls of one area of the backend, a line each. */
export const area =
  <Methods>(base: string, define: (calls: Calls) => Methods) =>
  (api: ApiClientProvider): Methods =>
    define({
      get: (path, type, options) => api.send('GET', base + path, dataTypeOf(type), options),
      delete: (path, type, options) => api.send('DELETE', base + path, dataTypeOf(type), options),
      post: (path, type, body, options) => api.send('POST', base + path, dataTypeOf(type), { ...options, body }),
      put: (path, type, body, options) => api.send('PUT', base + path, dataTypeOf(type), { ...options, body }),
    })

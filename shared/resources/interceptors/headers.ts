import type { InternalAxiosRequestConfig } from 'axios'
import { StoreType } from '../../utils/Environment.ts'
import type { ApiHost } from '../ApiHost.ts'

/** What every request tells the backend about this app. */
export const localizationInterceptor = (host: ApiHost) => (request: InternalAxiosRequestConfig) => {
  if (!isOwnBackend(host, request)) return request
  request.headers.set({
    'ACCEPT-LANGUAGE': host.language(),
    'X-STORE-TYPE': StoreType.wireText(host.environment().storeType),
    'X-Client-Timezone': Intl.DateTimeFormat().resolvedOptions().timeZone || 'Asia/Tehran',
  })
  return request
}

export const authInterceptor = (host: ApiHost) => (request: InternalAxiosRequestConfig) => {
  const { token } = host.session
  if (token && !request.headers.has('Authorization') && isOwnBackend(host, request)) {
    request.headers.set('Authorization', bearer(token))
  }
  return request
}

export const bearer = (token: string) => `Bearer ${token}`

/** Addresses that an answer gave us may lead elsewhere: the token must not follow. */
const isOwnBackend = (host: ApiHost, request: InternalAxiosRequestConfig) =>
  new URL(request.url ?? '').origin === new URL(host.environment().apiBaseUrl).origin

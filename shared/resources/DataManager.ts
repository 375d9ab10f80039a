import type { ApiClientProvider } from './ApiClientProvider.ts'
import { BasicClient } from './apiProvider/BasicClient.ts'
import { VideoClient } from './apiProvider/VideoClient.ts'

/** All backend calls in one place: what blocs use. */
export const createDataManager = (api: ApiClientProvider) => ({
  ...BasicClient(api),
  ...VideoClient(api),
})
export type DataManager = ReturnType<typeof createDataManager>

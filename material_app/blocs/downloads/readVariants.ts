import type { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { loadPlaylist } from './load.ts'
import { type Variant, variantsOf } from './playlists.ts'

/** None where the address is no playlist: asking would bring the whole film. */
export async function readVariants(
  address: string,
  request: Parameters<typeof loadPlaylist>[1],
  chosen?: HlsQuality,
): Promise<readonly Variant[]> {
  return /\.m3u8/i.test(address) ? variantsOf(...(await loadPlaylist(address, request)), chosen) : []
}

import { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { estimateSize } from './estimateSize.ts'
import { loadPlaylist, MissingFile } from './load.ts'
import { cutOf, type Variant } from './playlists.ts'
import { readVariants } from './readVariants.ts'

interface Reader {
  /** Hears of them at once, and again with each size: one that is not enabled has none yet. */
  readonly show?: (qualities: readonly HlsQuality[]) => void
  /** Hears when the server doesn't have the film. */
  readonly onNotFound?: () => void
}

/**
 * The qualities in which a film can be had, lowest first. One that can't be read is left out; it fails when that is
 * true of all. None: the film is not made for it.
 */
export async function readQualities(
  address: string,
  signal: AbortSignal,
  { show, onNotFound }: Reader = {},
): Promise<readonly HlsQuality[]> {
  const variants = await readVariants(address, { signal, isUrgent: true }).catch(error => {
    if (error instanceof MissingFile && error.cause === 404) onNotFound?.()
    throw error
  })
  let shown = variants.map(({ quality, address }) => HlsQuality.create({ quality, url: address }))
  show?.(shown)
  const read = await Promise.allSettled(
    variants.map(async variant => {
      const known = await readQuality(variant, signal)
      shown = shown.map(each => (each.quality === known.quality ? known : each))
      show?.(shown)
      return known
    }),
  )
  const qualities = read.flatMap(each => (each.status === 'fulfilled' ? each.value : []))
  const failed = read.find(each => each.status === 'rejected')
  if (failed && !qualities.length) throw failed.reason
  return qualities
}

async function readQuality({ quality, address, sound }: Variant, signal: AbortSignal): Promise<HlsQuality> {
  const sizes = await Promise.all(
    [address, sound].map(async (place, isSound) => {
      if (!place) return 0
      return estimateSize(
        cutOf(...(await loadPlaylist(place, { signal, isUrgent: true })), '').files,
        isSound ? '' : quality,
        signal,
      )
    }),
  )
  const estimatedBytes = sizes.reduce((sum, size) => sum + size, 0)
  return HlsQuality.create({ quality, url: address, estimatedBytes, isEnabled: true })
}

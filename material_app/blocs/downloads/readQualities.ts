import { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { estimateSize } from './estimateSize.ts'
import { loadText } from './load.ts'
import { cutOf, type Variant, variantsOf } from './playlists.ts'

/** The qualities in which a film can be had, lowest first. One that can't be read is left out. */
export async function readQualities(address: string, signal: AbortSignal): Promise<readonly HlsQuality[]> {
  const variants = variantsOf(await loadText(address, signal, true), address)
  const read = variants.map(variant => readQuality(variant, signal).catch(() => undefined))
  return (await Promise.all(read)).filter(quality => quality !== undefined)
}

async function readQuality({ quality, address, sound }: Variant, signal: AbortSignal): Promise<HlsQuality> {
  const sizes = await Promise.all(
    [address, sound].map(async (place, isSound) => {
      if (!place) return 0
      return estimateSize(cutOf(await loadText(place, signal, true), place, '').files, isSound ? '' : quality)
    }),
  )
  const estimatedBytes = sizes.reduce((sum, size) => sum + size, 0)
  return HlsQuality.create({ quality, url: address, estimatedBytes, isEnabled: true })
}

const heightOf = (quality: string): number | undefined => Number(/(\d{3,4})\s*p?/i.exec(quality)?.[1]) || undefined

/** A device that is short of memory. Few browsers tell how much there is, in gibibytes. */
export const isWeakDevice = (memory = (globalThis.navigator as { deviceMemory?: number }).deviceMemory): boolean =>
  memory !== undefined && memory > 0 && memory * 1024 < 3000

/** Few browsers tell. They compare with mobile networks: "4g" is all that is good enough for films. */
export const isSlowLine = ({ effectiveType = '4g' } = (globalThis.navigator as Connected).connection ?? {}): boolean =>
  effectiveType !== '4g'

interface Connected {
  readonly connection?: { readonly effectiveType?: string }
}

interface BatchSizes {
  readonly first: number
  readonly most: number
}

/**
 * How many files are fetched at once: at first, and at most. Whoever closes the app loses what is not whole: on a slow
 * line, many at once would take longer than some ever have it open.
 */
export function batchSizesFor(quality: string, isWeak: boolean, isSlow = false): BatchSizes {
  if (isWeak) return { first: 2, most: 2 }
  const { first, most } = usualSizesFor(heightOf(quality) ?? 720)
  return { first: isSlow ? 2 : first, most }
}

function usualSizesFor(height: number): BatchSizes {
  if (height <= 480) return { first: 8, most: 12 }
  if (height <= 720) return { first: 6, most: 10 }
  return height <= 1080 ? { first: 4, most: 8 } : { first: 3, most: 6 }
}

/** The size of the next batch: one less after a slow or troubled batch, one more after a fast one. Times in milliseconds. */
export function nextBatchSize(
  size: number,
  most: number,
  batch: { readonly count: number; readonly time: number; readonly wasRetried: boolean },
): number {
  const { count, time, wasRetried } = batch
  if (count <= 0) return size
  if (wasRetried || time >= 90_000) return Math.max(size - 1, 2)
  return time <= 15_000 || Math.floor(time / count) <= 4000 ? Math.min(size + 1, most) : size
}

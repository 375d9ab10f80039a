const heightOf = (quality: string): number | undefined => Number(/(\d{3,4})\s*p?/i.exec(quality)?.[1]) || undefined

/** A device that is short of memory. Few browsers tell how much there is, in gibibytes. */
export const isWeakDevice = (memory = (globalThis.navigator as { deviceMemory?: number }).deviceMemory): boolean =>
  memory !== undefined && memory > 0 && memory * 1024 < 3000

/** How many files are fetched at once: at first, and at most. */
export function batchSizesFor(quality: string, isWeak: boolean): { readonly first: number; readonly most: number } {
  if (isWeak) return { first: 2, most: 2 }
  const height = heightOf(quality) ?? 720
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
